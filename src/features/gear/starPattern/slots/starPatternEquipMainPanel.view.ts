import {
  box, btn, button, circle, fiveStars, heroHeader, holder, INK, img, linear, nightPlate, object, patternSign, picture, radial,
  series, txt, view, zodiacWheel,
} from '#view'

const socket = picture(138, 138, () =>
  circle(69, 70, 66, INK) + circle(69, 69, 63, linear('#e6ecff #8f9cf5@0.5 #4a4ab0')) +
  circle(69, 69, 56, radial('#0e1040 #2c2f8c')))
const ring = picture(150, 150, () => circle(75, 75, 69, 'none', { stroke: linear('#f0ffd0 #7be040'), 'stroke-width': 10 }))

const starItem = btn('', 138, 164,
  img('bg', socket),
  img('select', ring).at(-6, -6).hide(),
  patternSign('icon', 144).at(-3, -2),
  img('suo', 'YXJNzhezhaoWJS', 50, 58).at(44, 38),
  img('jia', 'jiahao', 70, 73).at(34, 33),
  fiveStars('stars', 28, -4).cx().top(102),
  img('nameBg', 'plate_plain', 138, 36).top(128),
  txt('nameLabel', '', 'hud', 130).font({ size: 24 }).at(4, 130))

/** Middles of the sockets on the host's star chart, clockwise from the top. */
const SOCKETS = [[360, 165], [525, 223], [525, 443], [360, 491], [195, 443], [195, 223]]

const door = <const Name extends string>(name: Name, title: string, line: string, seed: number, front: () => string) =>
  btn(name, 314, 196,
    img('btn', nightPlate(314, 196, seed, front)).as(name),
    txt('label', title, 'heading', 140, 'left').at(20, 48),
    txt('line', line, 'hud', 140, 'left').font({ color: '#d8dcff' }).at(20, 98))

/** Lies over the star chart and the paper of the hero's frame. */
export default view('starPatternEquipMainPanel',
  box('', 720, 1280,
    series(1, 6, place => holder(`starItem${place}`, 110, 131).at(SOCKETS[place - 1][0] - 55, SOCKETS[place - 1][1] - 55)),
    holder('heroPos', 116).at(302, 278),
    box('upView', 704, 460,
      heroHeader(),
      door('getBtn', '召唤星纹', '获取星纹碎片', 21,
        () => zodiacWheel(250, 98, 90) + object('crystal-ball', 'violet', 204, 50, 92)).at(30, 118),
      door('tujianBtn', '星纹图鉴', '激活与升星', 22,
        () => zodiacWheel(250, 98, 90) + object('spell-book', 'sky', 204, 50, 92)).at(360, 118),
      button('downBtn', 'blue', '一键卸下', 210).at(82, 344),
      button('wearBtn', 'green', '一键佩戴', 290, 'large').at(372, 334),
    ).at(8, 708).through(),
  ).through(),
  { rows: { starItem } })
