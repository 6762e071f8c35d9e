import {
  awardStrip, box, button, circle, closeButton, frames, holder, INK, img, letters, object, picture, pictureButton, podium,
  rect, rich, type Shades, showWindow, strip, stroke, timePlate, txt, view, word,
} from '#view'

const dot = (colour: string) => picture(23, 23, () => circle(11.5, 11.5, 9, colour, stroke(INK, 3)))
const pointNode = box('', 23, 23,
  img('XSQDQHAN02', dot('#8a7fa8')),
  img('XSQDQHAN01', dot('#ffd65c')))

const DUSK: Shades = ['#f0c8ff', '#7a3ad8', '#26125c']
const stage = showWindow(640, 590, 'plaque', DUSK, 220,
  () => podium(220, 425, 150, DUSK) + object('hourglass', 'gold', 450, 280, 140, { rotate: 12 }))
const sign = (text: string, w: number) => picture(w, 120, () => letters(text, w / 2, 90, 84, 'gold'))

export default view('timeLimitedGiftPanel',
  box('', 720, 1280,
    img('XSQDDT', picture(16, 16, () => rect(-4, -4, 24, 24, 0, '#0c0618', { opacity: 0.94 })), 720, 1280).as('night'),
    img('XSQDJMDT03', stage).at(40, 120),
    holder('spinePos', 0),
    img('', word('限时礼包', 58)).as('title').at(392, 180),
    img('', 'card_white', 228, 100).at(420, 276),
    rich('talkLabel', '', 192, 'name', 32).font({ size: 22 }).at(438, 294),
    img('', word('超值返利', 46)).as('rebate').at(70, 572),
    holder('rebateLayer', 0).at(280, 600),
    img('percent', sign('%', 100)).as('XSLBJMMSZ%').top(540),
    img('plus', sign('+', 70)).as('XSLBJMMSZ+').top(540),
    img('card', 'frame', 672, 240).at(24, 668),
    awardStrip('itemList', 590, 0.8, 122).cx().top(704),
    timePlate('timeLabel', 230).at(110, 832),
    txt('countLabel', '', 'name', 230).font({ size: 24 }).at(380, 835),
    button('buyBtn', 'yellow', '', 270, 'large').at(226, 925),
    strip('pointList', 650, 23).cells({ gap: [14, 0] }).at(30, 1046),
    pictureButton('arrow1', 'arrow', 56, 72).at(100, 936),
    pictureButton('arrow2', 'arrow', 56, 72).flip().right(100).top(936),
    closeButton().at(640, 96)),
  { rows: { pointNode }, pictures: frames('XSLBJMMSZ', 0, 9, digit => sign(String(digit), 76)) })
