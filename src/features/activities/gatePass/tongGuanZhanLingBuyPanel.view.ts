import {
  awardStrip, box, closeButton, gemHeap, img, letters, object, packButton, photo, section, showWindow, txt, view,
} from '#view'

const stage = showWindow(620, 370, 'crest', ['#fff0a8', '#3f7fe0', '#17226c'], 450,
  () => photo(20119, 'full', 290, 44, 350, 312) + object('laurel-crown', 'gold', 110, 196, 130) + gemHeap(290, 350, 2, 50) +
    letters('进阶战令', 184, 160, 72, 'gold'))

export default view('tongGuanZhanLingBuyPanel',
  box('', 720, 960,
    img('stage', stage).at(50, 0),
    img('card', 'frame', 652, 500).at(34, 336),
    section('', '购买后立即可领', 130).cx().top(378),
    img('', 'hollow', 600, 144).cx().top(420),
    awardStrip('itemList1', 588, 0.8, 132).cx().top(433),
    txt('emptyLabel', '通过更多关卡即可领取', 'body', 500).font({ size: 24 }).cx().top(476),
    section('', '本期累计可得', 140).cx().top(590),
    img('', 'hollow', 600, 144).cx().top(632),
    awardStrip('itemList2', 588, 0.8, 132).cx().top(645),
    packButton(320, true).cx().top(852),
    closeButton().at(634, 0),
  ).through())
