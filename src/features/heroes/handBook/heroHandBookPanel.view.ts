/*
 * Lays out the hero book: a row of filter buttons, a list of cards in four columns, and a lower
 * strip with the switch and claim buttons. It also defines the card template and the two lock
 * covers. The boxes careers and capacities share one spot, and the panel code shows one of them at
 * a time. That code reaches nodes by the names given here, so a renamed node has to be renamed
 * there too.
 */
import {
  bar, box, btn, button, fiveStars, img, letters, list, medal, object, oneKeyButton, picture, rect, scoreIcon, scoreLayer, series,
  stroke, txt, view,
} from '#view'

const shade = (opacity: number) => rect(5, 4, 136, 170, 14, '#150a20', { opacity })
const locked = picture(146, 292, () => shade(0.3) + object('padlock', 'steel', 102, 12, 32, { ink: 2 }))
/**
 * No node below uses this cover at first; it is registered under pictures because drawLock
 * switches to it by name when a hero can be activated.
 */
const unlockable = picture(146, 292, () =>
  shade(0.4) + rect(5, 4, 136, 279, 15, 'none', stroke('#ffe25e', 4)) + object('padlock-open', 'gold', 45, 50, 56) +
    letters('可激活', 73, 146, 28, 'gold'))

/**
 * The frame is 292 high and the button starts at 284, so its 54 overlap the frame by 8 and end at
 * the card's height of 338. The twinkle star starts 2 right of and 2 below the star row, the
 * offset that drawStars adds again.
 */
const listItem = box('', 146, 338,
  img('lowerFrame', 'toumingtuceng', 146, 292),
  box('lightPos', 0, 0),
  img('icon', 'toumingtuceng', 128, 166).at(9, 14),
  img('upperFrame', 'toumingtuceng', 146, 292),
  img('linkBoard', 'toumingtuceng', 152, 299).at(-3, -5),
  txt('nameLabel', '', 'num', 120).at(13, 178),
  fiveStars('stars', 25, -2).at(14, 216),
  img('twinkle', 'xingxing01', 21, 21).at(16, 218).hide(),
  box('lockLayer', 146, 292,
    img('cover', locked).as('handbookzhezhao'),
    box('fragments', 124, 26,
      img('', 'bar', 112, 24).at(12, 1),
      bar('bar', 'fill_blue', 104, 17).at(16, 4),
      img('', 'mark_fragment', 30, 30).at(-2, -3),
      txt('countLabel', '', 'num', 96).font({ size: 18 }).at(24, 1),
    ).at(10, 246),
  ).through(),
  img('careerIcon', 'icon_zhanshi', 38, 38).at(8, 8),
  btn('getBtn', 130, 54,
    img('btn', 'btn_yellow_s', 130, 54),
    scoreIcon('scoreIcon').at(8, 2),
    txt('scoreLabel', '', 'num', 60, 'left').font({ size: 24 }).at(62, 8),
    txt('label', '', 'num', 120).font({ size: 20 }).at(5, 11),
  ).at(8, 284))

/**
 * Index 0 is the button for all heroes at x 45, where the marker also starts. Index 6 lands at 591
 * and ends at 675, which leaves 45 on the right too.
 */
const option = <const Name extends string>(name: Name, index: number, label = '') =>
  btn(name, 84, 88,
    img('icon', 'icon_all', 54, 54).at(15, 4),
    txt('label', label, 'name', 80).font({ size: 20 }).at(2, 57),
  ).left(45 + index * 91)

export default view('heroHandBookPanel',
  box('', 720, 1280,
    box('middle', 720, 1160,
      img('marker', 'card_gold', 84, 90).at(45, 258),
      option('allBtn', 0, '全部').top(258),
      box('careers', 720, 88,
        series(1, 6, i => option(`btn${i}`, i)),
      ).top(258).through(),
      box('capacities', 720, 88,
        series(1, 3, i => option(`btn${i}`, i)),
      ).top(258).through().hide(),
      img('', 'ruler', 640, 6).at(40, 350),
      list('itemList', 597, 730).cells({ cols: 4, gap: [1, 5] }).at(61, 356),
      box('cover', 648, 72,
        img('', 'ruler', 640, 6).left(4),
        button('switchBtn', 'blue', '按类型', 150, 'small').at(26, 12),
        oneKeyButton('green', '一键领取').at(450, 12),
      ).at(36, 1086),
      scoreLayer().top(142),
    ).through(),
  ).through(),
  {
    rows: { listItem },
    pictures: {
      kejiesuozhezhao: unlockable,
      icon_minjie: medal('wingfoot', 'bone', 'leaf', 54),
      icon_liliang: medal('biceps', 'bone', 'ruby', 54),
      icon_zhihui: medal('spell-book', 'bone', 'sky', 54),
    },
  })
