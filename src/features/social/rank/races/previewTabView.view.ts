import { awardCells, box, holder, INK, img, list, picture, rankMedal, rect, rowsOf, series, stroke, txt, view } from '#view'

const item = box('', 669, 130,
  img('bg', 'card_white', 661, 124).at(4, 2),
  img('plate', picture(130, 56, () => rect(2, 2, 126, 48, 24, '#3d8fe0', stroke(INK, 3)))).at(46, 38),
  series(1, 3, place => img(`paiming${place}`, rankMedal(place)).at(73, 26).hide()),
  txt('rankLabel', '', 'num', 120).font({ size: 26 }).at(51, 46).sample('4-10'),
  txt('caption', '排名奖励', 'name', 130, 'left').font({ size: 24, color: '#9a5a22' }).at(205, 48),
  awardCells('awardList', 310).cells({ gap: [12, 0] }).at(344, 20))

export default view('previewTabView',
  box('', 720, 1280,
    list('itemList', 669, 790, rowsOf('previewTabView', 'item', [{}, {}, {}], { gap: [0, 0] })).at(25, 246),
    holder('myRankItem', 669, 130).at(25, 1046),
  ).through(),
  { rows: { item } })
