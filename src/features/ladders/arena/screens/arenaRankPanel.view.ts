import { box, dialog, holder, img, list, ownRankPlate, plainObject, rankMedals, rankPlate, txt, view } from '#view'

const laurel = plainObject('laurels-trophy', 'gold', 44)
const player = () => [
  holder('headCell', 96).at(106, 18),
  holder('titlePos', 0).at(282, 27),
  txt('nameLabel', '', 'name', 220, 'left').font({ size: 24 }).at(214, 49),
  txt('fightLabel', '', 'body', 220, 'left').font({ color: '#e0761a', bold: true }).at(214, 86),
  img('jingjijifen', laurel).at(470, 22),
  img('star', 'xingxing01', 44, 44).at(470, 22),
  txt('scoreLabel', '', 'name', 112).at(436, 70),
]

const itemView = box('', 564, 135,
  img('bg', 'card_white', 564, 127),
  rankPlate('rankLabel').at(6, 26),
  player())

export default view('arenaRankPanel',
  dialog('排行榜', 640, 1010, {},
    list('listView', 564, 764).at(38, 64),
    box('wodepaiming', 564, 135,
      img('bg', 'card_gold', 564, 135),
      img('wsbd', 'level_plate', 96, 40).at(8, 43),
      ownRankPlate('noRankLabel').at(6, 26),
      player(),
    ).at(38, 836)),
  { rows: { itemView }, pictures: rankMedals() })
