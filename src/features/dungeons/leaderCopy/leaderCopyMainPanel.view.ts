/*
 * Lays out the run screen on a 720 by 1280 design: boss or shop in the middle, and below them the
 * board with potions, skill items, squad and buttons. The helpers build one numbered cell each and
 * work out its name and place from the number. The panel code finds nodes by these names, so a
 * rename has to be made on both sides.
 */
import { smallItem } from '#content/sheets/items.table'
import {
  box, btn, bubble, button, circle, duelRing, holder, INK, img, infoButton, linear, medal, picture, pictureButton, plainObject,
  rect, rich, series, stroke, symbol, timePlate, txt, view,
} from '#view'

/** The potions that are in force, in the order of their places below. */
const BUFFS = [
  medal('round-potion', 'ruby', 'pink', 76), medal('standing-potion', 'violet', 'ruby', 76),
  medal('round-potion', 'sky', 'night', 76), medal('round-potion', 'leaf', 'teal', 76),
]
const SKILLS = [['勇气印记', 'markSword'], ['守护印记', 'markShield'], ['生机印记', 'markHeart']] as const

/**
 * The slice of 12 covers the gold edge, 7 high, which thus keeps its thickness when the picture is
 * stretched to 720 by 460.
 */
const board = picture(120, 120, () =>
  rect(-10, 3, 140, 130, 0, linear('#3c2444 #24142e')) + rect(0, 0, 120, 7, 0, linear('#fff0a8 #c97b17')),
{ slice: [12, 4, 4, 4] })
/**
 * One strip serves both hero bars, drawn 11 high for HP and 3 high for energy.
 */
const line = (colours: string) => picture(98, 8, () => rect(0, 0, 98, 8, 3, linear(colours)))
const disc = (fill: () => string) => picture(58, 58, () => circle(29, 29, 28, fill(), stroke(INK, 2)))

/**
 * Places are 157 apart: the fourth starts at 66 + 471 = 537 and ends at 654, leaving the same 66
 * on the right as on the left.
 */
const potion = <const N extends 1 | 2 | 3 | 4>(n: N) =>
  box(`potion${n}`, 117, 148,
    holder('cellPos', 117),
    txt('label', '', 'hud', 100).font({ size: 21 }).at(8, 118),
  ).at(66 + (n - 1) * 157, 18)

/**
 * The progress disc lies exactly over the dark track, which shows wherever progress is not drawn.
 */
const skill = <const N extends 1 | 2 | 3>(n: N) => {
  const [name, mark] = SKILLS[n - 1]
  return box(`skill${n}`, 214, 74,
    img('', 'plate', 214, 74),
    img('', disc(() => '#150a20')).as('track').at(10, 8),
    img('progress', disc(() => linear('#fff0a8 #ffa21f'))).at(10, 8),
    img('', smallItem(mark, 46)).as(`skill${n}`).at(16, 14),
    txt('', name, 'gold', 124, 'left').font({ size: 22 }).at(80, 6),
    img('', 'card_white', 100, 32).at(76, 37),
    txt('countLabel', '', 'name', 92).font({ size: 22, out: '#ffffff', ow: 2 }).at(80, 37),
  ).at(27 + (n - 1) * 226, 104)
}

/**
 * The first cell sits at 27, 204. selectImg, 137 wide against 117, starts at 17, 194 to stand out
 * by 10 on each side, so moving the cells means moving it too.
 */
const hero = <const N extends 1 | 2 | 3 | 4 | 5>(n: N) =>
  box(`hero${n}`, 117, 146,
    holder('cellPos', 117),
    box('bars', 106, 26,
      img('', picture(106, 26, () => rect(0, 0, 106, 26, 7, '#0f0818'))).as('barGround'),
      img('hpBar', line('#b4ee56 #3fa524'), 98, 11).at(4, 4),
      img('energyBar', line('#9fe4ff #2f8df0'), 98, 3).at(4, 18),
    ).at(5, 124),
  ).at(27 + (n - 1) * 137, 204)

/**
 * fightBtn shares its space with shopHint, so the two must not be visible together. The backdrop
 * is 1600 high, and a top of -160 spreads the surplus evenly above and below.
 */
export default view('leaderCopyMainPanel',
  box('', 720, 1280,
    img('bg', 'resources/ui/leaderCopyMainPanel/leaderCopyMainPanel-ring.jpg', 720, 1600).top(-160).pin({ centerY: 0 }),
    holder('bossPos', 360, 400).at(180, 320).follow('middle'),
    box('shopLayer', 460, 520,
      img('', 'ground_shadow', 300, 70).at(80, 456),
      img('merchant', 'resources/ui/outPic/leaderCopyShopBg.png', 448, 364).at(6, 150),
      img('', plainObject('swap-bag', 'leather', 130)).as('sack').at(320, 390),
      img('', plainObject('potion-ball', 'ruby', 90)).as('flask').at(40, 424),
      img('bubble', bubble(380, 140)).at(-24, 20),
      rich('label', '', 340, 'body', 34).font({ size: 24, align: 'center' }).at(-4, 44),
    ).at(130, 170).follow('middle').hide(),
    img('', 'ribbon_red', 500, 92).cx().top(6),
    txt('titleLabel', '一战到底', 'title', 300).font({ size: 32, out: '#7c1a10' }).cx().top(23),
    infoButton('tipsBtn').at(646, 20),
    timePlate('timeLabel', 300).cx().top(88),
    series(1, 4, n => img(`buff${n}`, BUFFS[n - 1]).at(18, 70 + (n - 1) * 88).hide()),
    img('', board, 720, 460).as('board').top(718).follow('bottom'),
    box('downLayer', 720, 480,
      series(1, 3, skill),
      series(1, 5, hero),
      img('selectImg', 'jindutiaoxuanzhong', 137, 137).at(17, 194).hide(),
      img('fightMark', symbol.tag('出战', 'red')).at(35, 180).hide(),
      img('', 'foot', 720, 114).top(366),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 392),
      btn('shopBtn', 96, 100,
        img('btn', medal('shop', 'gold', 'violet', 84)).as('shop').cx(),
        txt('label', '商店', 'hud', 96).font({ size: 22 }).top(68),
      ).at(122, 376),
      button('fightBtn', 'green', '挑战', 260, 'large').at(230, 384),
      txt('shopHint', '购物完毕后继续闯关', 'hud', 290).font({ size: 24 }).at(226, 412).hide(),
      button('jumpBtn', 'green', '继续前进', 184).at(524, 394).hide(),
    ).top(800).follow('bottom').through(),
    box('midLayer', 720, 170, series(1, 4, potion)).top(724).follow('bottom').through()),
  { loose: { 'ring.jpg': duelRing() } })
