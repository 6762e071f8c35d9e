/*
 * Describes the fight screen on a ground of 720 by 1280: small picture builders come first, then a
 * tree of named boxes that places them, a row for chat lines and a set of digit pictures for the
 * gate number. The names form the paths by which other code finds the nodes: `ChatTicker` uses
 * `down/chatList` and `down/chatBg2`, and the samples tap `iconGroup1/ZDJMTBYDshensuo`. Renaming
 * or moving a node therefore breaks its users. Positions are relative to the enclosing box.
 */
import {
  box, btn, coin, frames, holder, INK, img, linear, list, medalBody, object, path, picture, rect, rich, series, stroke, surface,
  txt, view,
} from '#view'

/** Letters of the gate's title, gold on brown. */
const letter = (text: string, w: number, baseline: number) =>
  picture(w, 40, () => {
    // Draws the text once, centred in the picture by `w / 2` and the middle anchor. The test `text
    // > '9'` compares strings: the digits 0 to 9 are not greater than '9' and get size 30, while
    // the two Chinese characters sort after it and get 24. The digits are 24 wide with their
    // baseline at 29, the characters 27 wide with it at 31.
    const text_ = (fill: string, line: string, width: number) =>
      `<text x="${w / 2}" y="${baseline}" text-anchor="middle" font-family="Noto Sans SC" font-weight="900" ` +
        `font-size="${text > '9' ? 24 : 30}" fill="${fill}" stroke="${line}" ` +
        `stroke-width="${width}" stroke-linejoin="round">${text}</text>`
    // SVG paints later elements on top, so the brown copy has to come first. Its stroke of 7 is
    // centred on the outline of the letter, which leaves a rim of about 3.5 around the gold copy.
    // The gold copy has no stroke of its own.
    return text_('#4a1c08', '#4a1c08', 7) + text_(linear('#fffbd0 #ffe25e@0.45 #ffab1f'), 'none', 0)
  })

/** Opaque, since an open group covers the task bar and the chat. */
const drawer = picture(48, 48, () =>
  rect(1.5, 1.5, 45, 45, 17, linear('#8a5634 #6a4026@0.46 #6a4026@0.54 #4a2a18'), stroke(INK, 3)) +
  rect(4.5, 4.5, 39, 39, 14, 'none', stroke(linear('#fff0a8 #e0a04a@0.5 #b0701f'), 3)) +
  rect(8.5, 8.5, 31, 31, 11, 'none', stroke('#2e1508', 1.5)),
  { slice: [22, 22, 22, 22] })
/**
 * The button that folds a group. Its width of 56 is what the places below count on: in
 * `iconGroup1` the ground runs from x 8 to 96 and the button from 24 to 80, in `iconGroup2` from 0
 * to 88 and from 16 to 72, so 16 stay free on both sides. A new width needs new positions there
 * and in `hanging`.
 */
const fold = picture(56, 58, () => surface.slab(2, 2, 52, 53, 18, ['#ffe9a8', '#e0a04a', '#8a5228'], { lip: 5 }))
/**
 * Two crossing lines, so the picture is a plus. The same path is drawn twice, first 10 wide in ink
 * and then 5 wide in cream, which leaves a dark rim of 2.5. At 32 wide and 12 from the left of the
 * 56 wide button, it sits in the middle: 12 + 32 + 12 = 56.
 */
const arrow = picture(32, 32, () =>
  path('M16 5 V27 M5 16 H27', 'none', stroke(INK, 10)) + path('M16 5 V27 M5 16 H27', 'none', stroke('#fff8e0', 5)))
/** Groups 1 and 2 unfold upwards from their button, 4 and 5 downwards. The game places the icons and sizes the ground. */
const folding = (x: number, y: number) => [
  img('ZDJMTBYDshensuo', fold).as('fold').at(x, y),
  img('ZDJMTBYDsuo', arrow).as('arrow').at(x + 12, y + 10)] as const
/**
 * Shared by `iconGroup4` and `iconGroup5`, so a change here shows in both. The ground has the size
 * of those boxes, 190 by 96. The button is at 128, 2 and the plus at 140, 12, the same offset of
 * 12 and 10 that `folding` uses.
 */
const hanging = [
  img('bg', 'plate_plain', 190, 96),
  img('ZDJMTBYDshensuo', fold).as('fold').at(128, 2),
  img('ZDJMTBYDsuo', arrow).as('arrow').at(140, 12),
  img('fontImg', 'toumingtuceng', 80, 30).at(250, 10),
  txt('label', '', 'hud', 120).at(0, 10)] as const

/**
 * The height has to fit the step of `ChatTicker`: its second line starts at 35 and ends at 35 + 34
 * = 69, just inside the 70 of `chatList`. A taller row would overlap the next one or leave the
 * list.
 */
const chatItem = box('', 460, 34,
  rich('label', '', 460, 'body', 30).font({ size: 20, wrap: false }).top(3).allow('cut', 'the chat shows the whole line'))

/** Coins that appear beside the cat, one after the other. */
const COINS = [[116, 62], [96, 64], [134, 60], [106, 46], [126, 44], [98, 30], [132, 28], [114, 18]] as const

// The fighters are between y 570 and 920 of the design height. Only a group that the player unfolds may cover this area.
export default view('fightMenu',
  box('', 720, 1280,
    box('taskLayer', 390, 306,
      img('', 'plate', 390, 88),
      img('RWTSheidixuanzhong', 'jindutiaoxuanzhong', 400, 98).at(-5, -5).hide(),
      img('', picture(56, 56, () => object('scroll-unfurled', 'paper', 2, 2, 52))).as('task').at(10, 16),
      rich('titleLabel', '', 236, 'hud', 30).font({ size: 21, wrap: false }).at(70, 14),
      txt('countLabel', '', 'hud', 236, 'left').font({ size: 20, color: '#ffe25e' }).at(70, 46),
      img('RWTSheidi', 'toumingtuceng', 390, 88),
      holder('awardPot', 73).at(307, 8),
    ).at(57, 974).pin({ bottom: 0 }).through().allow('overlap', 'icon groups unfold over it'),
    box('top', 360, 500,
      img('', 'plate', 230, 44).at(65, 156),
      box('GKWZ', 360, 40,
        img('', letter('第', 27, 31)).as('gate'),
        img('ZDJMGKMSZguan', letter('关', 27, 31)).at(98, 0),
      ).at(118, 156),
      img('CZFLJMSZTBhei', picture(34, 34, () => object('pocket-watch', 'steel', 2, 2, 30, { ink: 2 }))).at(302, 160).hide(),
      txt('timeLabel', '', 'name', 90, 'left').font({ size: 24, color: '#5a2a12', out: '#feffdb', ow: 3 }).at(338, 162),
      box('yubeiLayer', 398, 74,
        img('', 'plate', 362, 76).at(0, -1),
        txt('label', '', 'num', 28).font({ size: 19, wrap: true, lead: 22 }).size(28, 66).at(2, 4),
        series(0, 4, i => box(`cell${i}`, 66, 66).at(30 + i * 66, 4)),
        btn('change', 36, 74,
          img('btn', 'plate', 34, 48).at(0, 13),
        ).left(360),
        img('shuaxintubiao', picture(30, 30, () => object('cycle', 'gold', 1, 1, 28, { ink: 2 }))).at(362, 22),
      ).at(-178, 404).hide(),
      btn('rukouqipao', 84, 84,
        img('btn', picture(84, 84, () => medalBody(84, 'leaf', object('meat', 'fire', 15, 13, 54)))).as('food'),
      ).at(-162, 120).hide(),
      txt('rukouqipaoLbl', '', 'hud', 110).font({ size: 19, color: '#62ff13', out: '#092309', ow: 4 }).at(-178, 192).hide(),
      box('iconGroup3', 360, 96,
        img('bg', 'plate_plain', 360, 96),
      ).at(0, 250).hide(),
      box('iconGroup4', 190, 96,
        ...hanging,
      ).at(330, 250).hide(),
      box('iconGroup5', 190, 96,
        ...hanging,
      ).at(330, 360).hide(),
      box('iconGroup6', 78, 83).at(455, 276),
    ).left(180).through(),
    box('iconGroup0', 311, 76).at(204, 208),
    btn('ohMaxAwardIcon', 84, 84,
      img('btn', picture(84, 84, () => medalBody(84, 'ruby', object('queen-crown', 'gold', 15, 13, 54)))).as('emperor'),
      txt('label', '已开奖', 'hud', 84).font({ size: 20 }).top(62),
    ).at(618, 120).hide(),
    box('down', 790, 356,
      img('chatBg1', 'chat_paper', 520, 76).at(172, 146),
      list('chatList', 460, 70).at(180, 148).allow('overlap', 'the offers unfold over it on a solid ground'),
      img('', picture(46, 42, () => object('conversation', 'sky', 2, 0, 42))).as('chat').at(641, 162),
      img('chatBg2', 'toumingtuceng', 520, 76).at(172, 146),
      box('jinbilayer', 166, 96,
        series(1, 8, i =>
          img(`jinbi${i}`, picture(32, 32, () => coin(0, 0, 32, 'gold', 'crown'))).as('coin')
            .at(COINS[i - 1][0], COINS[i - 1][1])),
      ).at(530, 24),
      btn('dialogBtn', 132, 142,
        img('btn', 'toumingtuceng', 132, 142),
        img('', 'plate', 128, 32).at(2, 110),
        txt('label', '', 'hud', 124).font({ size: 21, color: '#fff3b0' }).size(124, 32).at(4, 110),
      ).at(562, 2).allow('covered', 'the offers unfold over it'),
    ).at(-70, 924).pin({ bottom: 0 }).through(),
    box('iconGroup1', 104, 548,
      img('bg', drawer, 88, 90).as('drawer').at(8, 458),
      folding(24, 476),
    ).at(0, 598).pin({ bottom: 134 }),
    box('iconGroup2', 88, 548,
      img('bg', drawer, 88, 203).as('drawer').at(0, 345),
      folding(16, 486),
    ).at(627, 598).pin({ bottom: 134 }),
  ).through(),
  { rows: { chatItem }, pictures: frames('ZDJMGKMSZ', 0, 9, i => letter(String(i), 24, 29)) })
