import { awardCells, box, holder, img, list, rankMedal, rowsOf, series, txt, view } from '#view'

const item = box('', 669, 130,
  img('bg', 'card_white', 661, 124).at(4, 2),
  img('plate', 'level_plate', 130, 48).at(46, 40),
  series(1, 3, place => img(`paiming${place}`, rankMedal(place)).at(73, 26).hide()),
  txt('rankLabel', '', 'num', 120).font({ size: 26 }).at(51, 46).sample('4-10'),
  awardCells('awardList', 420).cells({ gap: [12, 0] }).at(230, 20))

export default view('previewTabView',
  box('', 720, 1280,
    list('itemList', 669, 790, rowsOf('previewTabView', 'item', [{}, {}, {}], { gap: [0, 0] })).at(25, 246),
    holder('myRankItem', 669, 130).at(25, 1046),
  ).through(),
  { rows: { item } })
