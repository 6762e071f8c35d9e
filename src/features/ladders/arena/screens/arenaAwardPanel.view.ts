import { awardCells, box, img, rankAwardPage, rankMedals, rankPlate, rowsOf, txt, view } from '#view'

const itemView = box('', 565, 125,
  img('bg', 'card_white', 565, 120),
  rankPlate('rankLabel').at(32, 20),
  txt('rangeLabel', '', 'name', 144).at(10, 42).sample('11-50'),
  awardCells('itemList', 390).at(164, 15))

export default view('arenaAwardPanel',
  rankAwardPage(rowsOf('arenaAwardPanel', 'itemView', [{}, {}, {}]),
    rankPlate('rankLabel').at(32, 56),
    txt('noRankLabel', '未上榜', 'name', 144).at(10, 76),
    txt('noAwardLabel', '参加一场决斗即可获得排名奖励', 'body', 380).at(164, 80)),
  { rows: { itemView }, pictures: rankMedals() })
