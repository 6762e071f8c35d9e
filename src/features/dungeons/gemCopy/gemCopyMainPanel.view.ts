import {
  bar, box, btn, button, caveDoor, chest, circle, foot, gem, gemCave, INK, img, linear, medal, page, path, picture,
  plainObject, radial, rect, rich, type Shades, silhouette, stroke, surface, symbol, titleInfo, txt, view,
} from '#view'

const CELL = 122
const tile = (shades: Shades, mark = '') => picture(CELL, CELL, () => surface.slab(1, 1, 120, 118, 20, shades, { lip: 8 }) + mark)
const socket = (colour: string) => picture(CELL, CELL, () => rect(2, 6, 118, 114, 20, colour, stroke('#120a2c', 3)))
const RUNE = path('M61 30 L84 52 L61 84 L38 52Z M38 52 H84 M52 52 L61 84 L70 52 L61 30Z', 'none',
  { ...stroke('#e4dcff', 3.5), opacity: 0.55 })
const digit = <const Name extends string>(name: Name, color: string, top: number) =>
  txt(name, '', 'name', 100).font({ size: 58, color }).cx().top(top).allow('overlap', 'one digit is the relief of the other')

const girdItem = box('', CELL, CELL,
  img('openDi', socket('#2a1c5c')).as('gezishuzi1d').hide(),
  img('open', tile(['#fffaf0', '#eadcc4', '#a8927a'])).as('gezishuzi2').top(-8).hide(),
  img('difault', tile(['#a99cf0', '#6a58c8', '#3a2c88'], RUNE)),
  img('grayIcon', silhouette('locked-chest', 84, '#8a5a1c')).at(19, 4).hide(),
  img('icon', picture(100, 100, () => chest(0, 0, 100, { open: true }))).at(11, -4).hide(),
  img('flag', symbol.tick(), 40, 36).at(80, 68).hide(),
  digit('numDi', '#ffffff', 10),
  digit('num', '#5a3fb8', 7))

const ring = (colour: string) => picture(104, 104, () => circle(52, 52, 45, 'none', stroke(colour, 11)))
const board = picture(120, 120, () =>
  rect(2, 2, 116, 116, 30, linear('#8f80d8 #4a3a98'), stroke('#120a2c', 4)) + rect(10, 10, 100, 100, 23, '#1a1040'),
{ slice: [40, 40, 40, 40] })
const leadLine = picture(16, 170, () =>
  path('M8 0 V160', 'none', { ...stroke('#fff4dc', 4), 'stroke-dasharray': '2 10' }) + circle(8, 162, 6, '#fff4dc'))

const counter = <const Icon extends string, const Label extends string>(icon: Icon, label: Label, skin: typeof board) =>
  box('', 196, 52,
    img('', 'plate', 180, 44).at(16, 4),
    img(icon, skin, 56, 56).top(-3),
    txt(label, '', 'num', 126).font({ size: 26 }).at(58, 8))

const autoButton = <const Name extends string>(name: Name, caption: string, glyph: string, disc: 'sky' | 'ruby') =>
  btn(name, 120, 128,
    img('btn', medal(glyph, 'gold', disc, 100)).as(name).cx(),
    txt('label', caption, 'hud', 120).font({ size: 23 }).top(94),
  ).at(578, 296)

export default view('gemCopyMainPanel',
  page('宝石秘境', { bg: 'gemCopyditu', paper: false, scene: 'resources/ui/gemCopyMainPanel/gemCopyMainPanel-cave.jpg' },
    titleInfo('tipsBtn', '宝石秘境'),
    box('center', 720, 1600,
      box('boss', 140, 190).at(290, 350),
      btn('door', 200, 230, img('btn', caveDoor()).as('door')).at(260, 296).hide(),
      box('baoshi', 128, 140,
        img('', picture(116, 116, () => circle(58, 58, 56, radial('#5a3fb8 #1a1040'), stroke(INK, 3)))).as('dial').at(6, 0),
        img('', ring('#0f0826')).as('track').at(12, 6),
        img('jdt1', ring('#ffd24a')).at(12, 6),
        img('', picture(68, 68, () => gem(0, 0, 68, 'pink'))).as('gem').at(30, 25),
        img('', 'level_plate', 128, 32).top(108),
        txt('scoreLabel', '', 'num', 120).at(4, 109),
      ).at(20, 290),
      autoButton('zidongtanbaoicon2', '自动探宝', 'mining', 'sky'),
      autoButton('tanbaozhongicon1', '探宝中', 'pause-button', 'ruby').hide(),
      img('barBg', 'bar', 340, 32).at(190, 541),
      bar('greenBar', 'fill_green', 332, 24).at(194, 544),
      bar('orangeBar', 'fill_yellow', 332, 24).at(194, 544).hide(),
      txt('barLabel', '', 'num', 320).at(200, 541),
      txt('descLabel', '', 'gold', 560).at(80, 541),
      counter('tubiao1', 'boxLabel', picture(64, 64, () => chest(0, 0, 64))).at(58, 578),
      counter('tubiao2', 'countLabel', plainObject('daemon-skull', 'bone', 64)).at(262, 578),
      img('defeated', 'icon_gou', 44, 40).at(360, 582).hide(),
      counter('tubiao3', 'hpLabel', plainObject('hearts', 'ruby', 64)).at(466, 578),
      img('', board, 662, 672).as('board').at(29, 635),
      box('cellLayer', 720, 1600).through(),
      box('tipLayer', 296, 110,
        img('tail', leadLine).at(70, 110),
        img('bg', 'card_white', 296, 110),
        rich('label', '', 256, 'body', 30).at(20, 20),
      ).hide().allow('overlap', 'the bubble lies over the scene'),
    ).top(-160).follow('middle').through(),
    foot(
      txt('hintLabel', '翻开石板寻找宝箱，数字表示周围的宝箱数', 'hud', 560).font({ size: 24 }).at(126, 48),
      button('fightBtn', 'green', '挑战首领', 280).cx().hide(),
      button('twoBtn', 'blue', '感化首领', 230).left(160).hide(),
      button('oneBtn', 'green', '再次挑战', 230).left(420).hide())),
  {
    rows: { girdItem },
    pictures: {
      gezibaoxiang1d: socket('#7a4a10'),
      gezibaoxiang2: tile(['#fff6b8', '#ffcf4a', '#c9801a']),
      baoshisuipian: plainObject('crystal-shine', 'pink', 56),
    },
    loose: { 'cave.jpg': gemCave() },
  })
