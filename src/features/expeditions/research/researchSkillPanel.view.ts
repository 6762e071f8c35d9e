/*
 * Draws the research page and the three row layouts its tree is built from: a skill, a row of
 * three skill places, and the lines leading into a row. The line layout holds a hidden dim and lit
 * node for each pair of columns, named by the two column numbers. The panel's code shows the ones
 * it needs, so these names must stay in step with it.
 */
import {
  box, circle, faded, foot, holder, INK, img, linear, list, money, object, page, path, picture, radial, rect, repeat, series,
  stroke, symbol, titleInfo, txt, view,
} from '#view'

/** Distance between the middles of two columns. */
const STEP = 176

const SKETCHES = ['sickle', 'gears', 'bubbling-flask', 'ore', 'sprout', 'microscope', 'potion-ball', 'mine-wagon']
/**
 * Grid lines stand 60 apart both ways. The sketches alternate between the left and right edge, 150
 * further down each time.
 */
const blueprint = picture(720, 1600, () =>
  rect(0, 0, 720, 1600, 0, radial('#2f8f96 #175566@0.6 #0d2c44', 0.5, 0.45, 0.7)) +
    repeat(12, i => rect(i * 60 + 29, 0, 2, 1600, 0, '#d2fff3', { opacity: 0.08 })) +
    repeat(27, i => rect(0, i * 60, 720, 2, 0, '#d2fff3', { opacity: 0.08 })) +
    faded(0.16, SKETCHES.map((glyph, i) => object(glyph, 'teal', i % 2 ? 596 : -6, 230 + i * 150, 130)).join('')), { scale: 1 })

const ring = (fill: () => string) => picture(118, 118, () => circle(59, 59, 53, 'none', { stroke: fill(), 'stroke-width': 8 }))
const socket = picture(130, 130, () =>
  circle(65, 66, 64, INK) + circle(65, 65, 61, linear('#e9c890 #9a6a30')) + circle(65, 65, 58, '#1c2438'))

/**
 * Socket, icon and ring share the centre 85, 65: 20 + 65, 37 + 48 and 26 + 59 across. Moving one
 * means moving all three.
 */
const skillItem = box('', 170, 168,
  img('bg', socket).at(20, 0),
  img('skillImg', 'toumingtuceng', 96, 96).at(37, 17),
  img('progressBar', ring(() => linear('#fff06a #5cff7a'))).at(26, 6),
  img('', 'level_plate', 84, 28).cx().top(106),
  txt('levelLabel', '', 'num', 80).font({ size: 19 }).cx().top(107),
  img('', 'plate', 160, 36).cx().top(132),
  txt('titleLabel', '', 'hud', 150).font({ size: 22 }).cx().top(135),
  img('maxImg', symbol.tag('满级', 'red')).at(6, -2),
  img('red', 'icon_tishi', 30, 30).at(120, 2))

/**
 * Places start at 149, 325 and 501. The middle one is centred in the 820.
 */
const skillLayerItem = box('', 820, 168,
  series(1, 3, i => holder(`skillpot${i}`, 170, 168).at(325 + (i - 2) * STEP, 0).through())).through()

/** A line from a column to the one `across` columns to its right. */
const wire = (across: number, isLit: boolean) =>
  picture(across * STEP + 24, 232, () => {
    // The 12 units at both ends leave room for the widest stroke of 16. Across two columns the
    // line runs from 12 to 364 in a picture of 376.
    const d = `M12 12 C12 130 ${12 + across * STEP} 100 ${12 + across * STEP} 220`
    // Drawn from the widest stroke to the narrowest. The dim line repeats its second colour, so it
    // shows no bright core.
    const colours = isLit ? ['#7c4a08', '#ffd23a', '#fffbd0'] : ['#0a2030', '#3d6676', '#3d6676']
    return colours.map((colour, i) => path(d, 'none', stroke(colour, [16, 10, 3][i]))).join('')
  })
const WIRES = [0, 1, 2].map(across => ({ lineBg: wire(across, false), line: wire(across, true) }))

function connector<Kind extends 'lineBg' | 'line', From extends number, To extends number>(kind: Kind, d: From, c: To) {
  // Wires are drawn from left to right. A line from column 3 to 1 uses the wire for two columns,
  // placed at column 1 and flipped.
  const across = Math.abs(d - c)
  const node = img(`${kind}${d}${c}`, WIRES[across][kind]).as(`${kind}Across${across}`)
  // Column 1 gets -2, so its wire starts at 10. With the 372 wide layer centred on 720 that is
  // 184, the middle of the first skill: -50 + 149 + 85.
  node.at((Math.min(d, c) - 1) * STEP - 2, 16).hide()
  return d > c ? node.flip() : node
}
/**
 * All dim lines come before the lit ones, so that no dim line covers a lit one where they cross.
 */
const lineLayerItem = box('', 372, 208,
  series(1, 3, d => series(1, 3, c => connector('lineBg', d, c))),
  series(1, 3, d => series(1, 3, c => connector('line', d, c)))).through()

export default view('researchSkillPanel',
  page('花园研究', { paper: false, scene: 'resources/ui/researchSkillPanel/researchSkillPanel-blueprint.jpg' },
    money('moneyItem').at(530, 20),
    titleInfo('tipsBtn', '花园研究'),
    list('skillList', 720, 1026).top(130),
    foot(txt('xialan', '研究永久生效，提高花园的收获', 'hud', 520, 'right').font({ size: 24 }).at(176, 50))),
  { rows: { skillItem, skillLayerItem, lineLayerItem }, loose: { 'blueprint.jpg': blueprint } })
