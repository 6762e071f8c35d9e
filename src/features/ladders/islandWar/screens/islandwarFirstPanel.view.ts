import {
  archipelago, box, button, captionedMedal, closeButton, img, pictureButton, showWindow, timePlate, txt, view, word,
} from '#view'

export default view('islandwarFirstPanel',
  box('', 660, 880,
    img('huodongtu', showWindow(660, 860, 'arch', ['#e8f8ff', '#6fb8f4', '#2f62d8'], 330, archipelago)),
    img('title', word('浮岛争霸', 92)).cx().top(70),
    txt('sloganLabel', '跨服对战，登顶成为苍穹之主！', 'heading', 560).cx().top(636),
    timePlate('timeLabel', 340).cx().top(686),
    button('btn', 'green', '加入争霸', 280, 'large').cx().top(742),
    pictureButton('btn1', captionedMedal('奖励', 'trophy-cup', 'gold', 'sky', 110)).at(506, 726),
    closeButton().right(10).top(40)).through())
