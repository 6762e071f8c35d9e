import {
  awardCells, box, holder, INK, img, linear, list, picture, rankMedal, rect, series, silhouette, stroke, txt, view,
} from '#view'

const rangePlate = picture(130, 56, () =>
  rect(2, 3, 126, 50, 25, '#1b58ad', stroke(INK, 3)) + rect(3.5, 3.5, 123, 44, 22, linear('#7cd6ff #2f8df0@0.55 #2f8df0')) +
    rect(20, 8, 90, 12, 6, '#fff', { opacity: 0.35 }))

const item = box('', 669, 130,
  img('bg', 'card_white', 661, 124).at(4, 2),
  img('', silhouette('trophy-cup', 88, '#efd9b0')).as('trophy').at(556, 20),
  img('plate', rangePlate).at(46, 38),
  series(1, 3, place => img(`paiming${place}`, rankMedal(place)).at(73, 26).hide()),
  txt('rankLabel', '', 'num', 120).font({ size: 26 }).at(51, 46),
  awardCells('awardList', 420).cells({ gap: [12, 0] }).at(222, 20))

export default view('previewTabView',
  box('', 720, 1280,
    list('itemList', 669, 700).at(25, 374),
    holder('myRankItem', 669, 130).at(25, 1090),
  ).through(),
  { rows: { item } })
