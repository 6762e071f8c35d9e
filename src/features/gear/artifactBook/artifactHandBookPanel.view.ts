import {
  box, btn, circle, darker, ellipse, fiveStars, frames, gem, INK, img, linear, list, medal, mix, object, oneKeyButton, picture,
  QUALITIES, radial, rect, scoreIcon, scoreLayer, series, stroke, txt, view,
} from '#view'

const FILTERS = ['sky', 'violet', 'fire', 'ruby', 'gold', 'pink'] as const

/** A lit niche with a pedestal, in the colours of a quality. */
const niche = (quality: number) => {
  const [light, mid, dark] = QUALITIES[Math.min(quality, QUALITIES.length - 1)]
  return picture(146, 226, () =>
    rect(2, 2, 142, 222, 18, INK) +
    rect(5, 5, 136, 216, 15, linear(`${light} ${mid}@0.45 ${dark}`)) +
    rect(11, 11, 124, 204, 10, radial(`${mix(light, mid, 0.4)} ${mid}@0.4 ${darker(dark, 0.4)}`, 0.5, 0.3, 0.75)) +
    circle(73, 74, 56, radial('#fff/.6 #fff/0')) +
    ellipse(73, 134, 48, 12, INK) +
    ellipse(73, 131, 45, 10, linear('#fff6c8 #f0b848')) +
    rect(11, 148, 124, 67, 10, darker(dark, 0.6), { opacity: 0.8 }), { scale: 1 })
}
const shade = (opacity: number) => rect(5, 5, 136, 142, 14, '#150a20', { opacity })
const locked = picture(146, 226, () => shade(0.5) + object('padlock', 'steel', 98, 12, 36, { ink: 2 }))
const unlockable = picture(146, 226, () =>
  shade(0.15) + rect(5, 5, 136, 216, 15, 'none', stroke('#ffe25e', 4)) + object('padlock-open', 'gold', 98, 12, 36, { ink: 2 }))

const listItem = box('', 146, 280,
  img('qualityBg', niche(2)).as('qb2'),
  img('icon', 'toumingtuceng', 122, 120).at(12, 12),
  img('lock1', locked).hide(),
  img('lock2', unlockable).hide(),
  txt('nameLabel', '', 'num', 124).font({ size: 21 }).at(11, 151),
  img('blinkGround', 'xingxingkong1', 25, 25).at(14, 183).hide(),
  fiveStars('stars', 25, -2).at(14, 183),
  btn('getBtn', 130, 54,
    img('btn', 'btn_yellow_s', 130, 54),
    scoreIcon('scoreIcon').at(8, 2),
    txt('scoreLabel', '', 'num', 60, 'left').font({ size: 24 }).at(62, 8),
    txt('label', '', 'num', 120).font({ size: 20 }).at(5, 11),
  ).at(8, 224))

/** Button of a quality; 0 means all qualities. */
const filterSign = (index: number) =>
  index ? picture(54, 54, () => gem(0, 0, 54, FILTERS[index - 1])) : medal('winged-scepter', 'gold', 'night', 54)

const option = <const Name extends string>(name: Name, index: number) =>
  btn(name, 84, 88,
    img('icon', filterSign(index)).as(name).at(15, 4),
    txt('label', index ? '' : '全部', 'name', 80).font({ size: 20 }).at(2, 57),
  ).at(45 + index * 91, 258)

/** Lies over the paper of the handbook. */
export default view('artifactHandBookPanel',
  box('', 720, 1280,
    box('middle', 720, 1160,
      img('marker', 'card_gold', 84, 90).at(45, 258),
      option('allBtn', 0),
      series(2, 7, quality => option(`q${quality}`, quality - 1)),
      img('', 'ruler', 640, 6).at(40, 350),
      list('itemList', 606, 726).cells({ cols: 4, gap: [6, 8] }).at(58, 358),
      box('cover', 648, 72,
        img('', 'ruler', 640, 6).left(4),
        txt('', '神器每升一星都可领取积分', 'small', 400, 'left').font({ size: 21 }).at(28, 22),
        oneKeyButton('green', '一键领取').at(450, 12),
      ).at(36, 1086),
      scoreLayer().top(142),
    ).through(),
  ).through(),
  { rows: { listItem }, pictures: frames('qb', 3, 8, niche) })
