import {
  box, button, captionedMedal, closeButton, coin, GOLD, img, infoButton, list, picture, pictureButton, podium, rich, series,
  showWindow, throneRoom, timePlate, txt, view, word,
} from '#view'

const throne = showWindow(690, 1120, 'dome', ['#ffd9a0', '#c8384a', '#4a1038'], 345, () =>
  throneRoom(690, 1120, 345, 545) + podium(345, 540, 150, GOLD))

export default view('chosenEmperorPanel',
  box('', 690, 1130,
    img('bg', throne),
    img('title', word('天选之王', 88)).cx().top(66),
    timePlate('timeLabel', 230).cx().top(184),
    img('light', 'glow', 340, 340).cx().top(236),
    img('maxImg', 'toumingtuceng', 200, 196).cx().top(304),
    img('ribbon', 'ribbon', 400, 80).cx().top(566),
    txt('prizeLabel', '', 'heading', 270).font({ size: 25 }).cx().top(583),
    infoButton('tipsBtn').at(38, 222),
    pictureButton('maxAwardBtn', captionedMedal('得主', 'queen-crown', 'gold', 'violet', 104)).at(560, 212),
    img('stagePlate', 'plate', 620, 50).cx().top(654),
    txt('stageLabel', '', 'gold', 120).at(44, 662),
    txt('surplusTimesLabel', '', 'num', 250).at(170, 664),
    txt('selfCountLabel', '', 'num', 220).at(424, 664),
    img('stripPlate', 'plate', 620, 126).cx().top(714),
    list('listView', 596, 104).cx().top(725).allow('cut', 'the awards run through the strip'),
    series(1, 3, i => rich(`tipsLabel${i}`, '', 600, 'hud', 32).font({ size: 22, align: 'center' }).cx().top(820 + i * 34)),
    button('lotteryBtn', 'yellow', '参与抽奖', 280, 'large').cx().top(984),
    img('countPlate', 'plate', 130, 42).at(520, 1008),
    img('coin', picture(56, 56, () => coin(2, 2, 52, 'ruby', 'queen-crown'))).at(502, 1001),
    txt('countLabel', '', 'num', 86).font({ size: 24 }).at(558, 1012),
    closeButton().right(6).top(70)).through())
