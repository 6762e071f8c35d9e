/*
 * Lays out the gear panel and draws its pictures in code. The tab list stands on the left, seven
 * card holders fill the right, and the buttons follow the bottom edge. The cards themselves are
 * row templates, one narrow and one wide, built by the same function. Node names are the contract
 * with the panel classes, which reach nodes by paths such as slots/slot7 or up/hint.
 */
import {
  blur, box, btn, button, cellSkin, circle, ellipse, frames, holder, INK, img, linear, list, medal, money, object, path, picture,
  radial, rect, repeat, series, silhouette, stroke, surface, tabPage, txt, view,
} from '#view'

/**
 * Indexed by quality - 1 for qualities 1 to 8, so the list needs eight entries; the last two
 * qualities share a material.
 */
const SUIT_MATERIALS = ['leaf', 'sky', 'violet', 'fire', 'ruby', 'gold', 'pink', 'pink'] as const

/** A smithy's brick wall in the light of its fire. */
const forge = picture(720, 1600, () =>
  rect(0, 0, 720, 1600, 0, '#24141e') +
  repeat(27 * 7, i => {
    // 27 rows of 7 bricks, with every second row shifted left by half a brick. Brick 23 is row 3,
    // column 2: it lies at x 2 * 124 - 62 = 186, y 180, and takes colour (15 + 14) % 3 = 2. The
    // rows reach down to 1614, enough for the height of 1600.
    const [row, column] = [Math.floor(i / 7), i % 7]
    const colour = ['#4a3040', '#553544', '#432b3c'][(row * 5 + column * 7) % 3]
    return rect(column * 124 - (row % 2) * 62, row * 60, 118, 54, 7, colour)
  }) +
  rect(0, 0, 720, 1600, 0, linear('#140a24/.6 #140a24/0@0.45 #ff6a1a/.3')) +
  ellipse(430, 1330, 460, 330, radial('#ffd060/.8 #ff7a1f/.45@0.45 #ff5a10/0')) +
  repeat(46, i => circle((i * 197) % 720, 1400 - ((i * 331) % 1200), 2 + (i % 3), '#ffc860', { opacity: 0.7, filter: blur(1) })),
  { scale: 1 })

/**
 * EquipMainHeroItem shows bg1 or bg2 depending on selection, so bg2 starts hidden. The width of
 * 146 is repeated as TAB_WIDTH in the panel and has to change with it.
 */
const heroItem = btn('', 146, 139,
  img('bg1', 'plate', 134, 130).at(4, 2),
  img('bg2', 'card_gold', 146, 134).hide(),
  img('icon', 'toumingtuceng', 116, 116).at(14, 8),
  img('', picture(130, 32, () => rect(0, 0, 130, 32, 12, '#24141e', { opacity: 0.9 }))).as('nameGround').at(7, 98),
  txt('label', '', 'hud', 130).font({ size: 21 }).at(7, 99))

/** One card for all seven slots; the artifact's is wider. */
const slot = (w: number, glyph: string) => {
  const isWide = w > 300
  const [side, margin, column, textWidth] = isWide ? [182, 18, 214, 246] : [108, 12, 122, 140]
  // Places a square that takes a share of the frame: centred across, and 1% of the side above the
  // centre. For the narrow card a share of 0.7 gives x 12 + 108 * 0.3 / 2 = 28.2 and y 12 + 108 *
  // 0.28 / 2 = 27.12.
  const inFrame = (share: number) => [margin + (side * (1 - share)) / 2, margin + (side * (0.98 - share)) / 2] as const
  return box('', w, 222,
    img('bg', 'equipQualityBg/zhuangbeixinxi05', w, 222),
    img('emptyBg', 'card_paper', w, 222).hide(),
    img('frame', cellSkin(5), side, side).at(margin, margin),
    img('shadow', silhouette(glyph, Math.round(side * 0.7))).as(glyph).at(...inFrame(0.7)).hide(),
    img('icon', 'gear/weapon5', side * 0.85, side * 0.85).at(...inFrame(0.85)),
    txt('nameLabel', '', 'name', textWidth).font({ size: isWide ? 30 : 24 }).at(column, isWide ? 20 : 14),
    txt('levelLabel', '', 'name', 140).font({ size: 22 }).at(column, 50),
    box('suit', 100, 34,
      img('icon', 'toumingtuceng', 34, 34),
      txt('label', '', 'name', 60, 'left').font({ size: 22 }).at(40, 2),
    ).at(column + 28, 84).hide(),
    box('marks', 140, 28,
      series(1, 5, i => img(`mark${i}`, 'xingxing01', 28, 28).left(i * 28 - 28).hide()),
    ).at(column + (textWidth - 140) / 2, 64),
    box('property', 246, 34,
      img('', 'chip', 246, 34),
      img('icon', 'gongji', 30, 30).at(10, 1),
      txt('label', '', 'name', 190, 'left').font({ size: 21 }).at(46, 3),
    ).at(isWide ? column : margin, isWide ? 104 : 122).hide(),
    txt('emptyLabel', '尚未穿戴', 'small', textWidth).font({ size: 21 }).at(column, isWide ? 68 : 60).hide(),
    box('cost', 116, 40,
      img('icon', 'toumingtuceng', 38, 38),
      txt('label', '', 'name', 78, 'left').font({ size: 20 }).at(38, 6),
    ).at(10, 165).hide(),
    txt('topLabel', '已满级', 'small', 246).font({ size: 21 }).at(margin, 174).hide(),
    button('btn', 'green', '', 132, 'small').at(isWide ? 398 : 128, 158))
}

/**
 * The line is drawn twice, 11 wide in ink and then 6 wide in yellow, which leaves an outline of
 * 2.5 on either side.
 */
const hint = <const Name extends string>(name: Name, line: string) =>
  box(name, 146, 26,
    img('arrow', picture(42, 26, () => path(line, 'none', stroke(INK, 11)) + path(line, 'none', stroke('#ffe25e', 6))))
      .as(name).cx(),
    img('hint', 'icon_tishi', 24, 24).at(98, 0).hide())

/** On a tall screen the rows of cards move apart. */
const driftOf = (row: number) => ({ drift: (row + 0.5) / 4 })
/**
 * Two columns 278 apart and rows 229 apart. Index 3 lands at 278, 229. Index 6 starts the fourth
 * row at y 687, and its width of 548 spans both columns, 278 + 270.
 */
const place = <const Name extends string>(name: Name, index: number, w = 270) =>
  holder(name, w, 222).at((index % 2) * 278, Math.floor(index / 2) * 229).set(driftOf(Math.floor(index / 2)))

const TOOLS = ['flat-hammer', 'pincers', 'horseshoe', 'chisel', 'claw-hammer', 'wrench', 'horseshoe', 'hand-saw'] as const

/** Tools on rails below the two cards of a row. They are only visible when a tall screen moves the rows apart. */
const toolRail = (row: number) => {
  // Four tools hang below each of the two cards, and each row starts three tools further on in the
  // list. In row 1, i = 6 picks entry 9 % 8 = 1, the pincers, in steel at x 12 + 278 + 122 = 412.
  const hung = (i: number) => {
    const [tool, x] = [TOOLS[(i + row * 3) % TOOLS.length], 12 + Math.floor(i / 4) * 278 + (i % 4) * 61]
    return path(`M${x + 27} 8 v14`, 'none', stroke(INK, 4)) + object(tool, i % 2 ? 'copper' : 'steel', x, 20, 52, { ink: 2.4 })
  }
  const rail = (x: number) =>
    rect(x, 2, 240, 14, 6, linear('#c98a5a #7a4a30@0.5 #4a2618'), stroke(INK, 3)) +
    rect(x + 6, 5, 228, 3, 1.5, '#ffd9a0', { opacity: 0.5 })
  // The rail begins 231 below the top of its row, while the next row of cards begins at 229 and so
  // lies over it at normal height. It shares the drift of its own row, to stay with those cards as
  // the gap opens.
  return img('', picture(548, 78, () => repeat(TOOLS.length, hung) + rail(15) + rail(293)))
    .as(`tools${row}`).top(row * 229 + 231).set(driftOf(row))
}

/**
 * At a height of 1280 the pinned margins agree with position and size: 1280 - 130 - 980 = 170 for
 * the list and 1280 - 116 - 910 = 254 for the slots. Change them together.
 */
export default view('equipMainPanel',
  tabPage('装备', { paper: false, scene: 'resources/ui/equipMainPanel/equipMainPanel-forge.jpg' },
    money('moneyPos1').right(210).top(20),
    money('moneyPos2').right(20).top(20),
    list('heroList', 148, 980).at(6, 130).pin({ top: 130, bottom: 170 }),
    hint('up', 'M7 20 L21 7 L35 20').at(4, 104),
    hint('down', 'M7 6 L21 19 L35 6').at(4, 1112).follow('bottom'),
    box('slots', 548, 910,
      [0, 1, 2].map(toolRail),
      series(1, 6, i => place(`slot${i}`, i - 1)),
      place('slot7', 6, 548),
    ).at(162, 116).pin({ top: 116, bottom: 254 }),
    button('resetBtn', 'wood', '重置', 140).at(162, 1048).follow('bottom'),
    button('upgradeBtn', 'green', '一键升级', 340, 'large').at(346, 1038).follow('bottom')),
  {
    rows: { heroItem, equipItem: slot(270, 'diamond-ring'), artifactItem: slot(548, 'winged-scepter') },
    pictures: {
      btn_btn0001: surface.button('green', 50, 90),
      btn_btn0002: surface.button('blue', 50, 90),
      ...frames('zhuangbeixiaotubiao0', 1, 8, quality => medal('armor-vest', 'bone', SUIT_MATERIALS[quality - 1], 48)),
    },
    loose: { 'forge.jpg': forge },
  })
