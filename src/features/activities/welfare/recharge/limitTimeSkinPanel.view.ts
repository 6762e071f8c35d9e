import {
  box, btn, button, circle, closeButton, group, holder, img, medal, podium, repeat, rich, showWindow, timePlate, txt, view, word,
} from '#view'

const NIGHT = ['#9aa4ff', '#4a48c8', '#1c1858'] as const

const firework = (x: number, y: number, r: number, colour: string) =>
  repeat(14, i => group(`translate(${x} ${y}) rotate(${i * 360 / 14})`,
    repeat(4, j => circle(r * (0.4 + j * 0.2), 0, 1.5 + j * 0.9, colour))))

const festival = () =>
  firework(130, 230, 78, '#ffd65c') + firework(540, 200, 64, '#ff8ab8') + firework(566, 380, 44, '#7ce8ff') +
  firework(100, 440, 56, '#9dffb0') +
  podium(330, 600, 176, NIGHT)

export default view('limitTimeSkinPanel',
  box('', 680, 1090,
    img('bg', { ...showWindow(660, 740, 'arch', NIGHT, 330, festival), scale: 1 }).at(10, 20),
    holder('rolePos', 1).at(340, 626),
    img('', word('限定皮肤', 92)).as('title').cx().top(-6),
    timePlate('timeLabel', 320).cx().top(140),
    btn('chakan', 110, 122,
      img('btn', medal('magnifying-glass', 'gold', 'pink', 96)).as('lookMedal').cx(),
      txt('lookBtn', '', 'heading', 110).font({ size: 23 }).top(86)).at(534, 560),
    img('card', 'frame', 680, 360).top(720),
    holder('gridPos', 111).at(50, 768),
    rich('tipsLabel', '', 456, 'name', 36).font({ size: 24 }).at(182, 762),
    img('', 'chip', 456, 44).at(178, 848),
    txt('rechargeLabel', '', 'name', 430).font({ size: 24 }).at(191, 853),
    button('btn', 'yellow', '', 320, 'large').cx().top(934),
    closeButton().right(6).top(40),
  ).through())
