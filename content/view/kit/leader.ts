import { medal } from '../../paint/objects'
import { blur, circle, ellipse, linear, path, picture, radial, repeat, stroke } from '../../paint/svg'
import { INK, lighter, MATERIALS, type Material } from '../../paint/theme'
import type { Kid } from '../node'
import { box, btn, holder, img, rich, series, strip, txt } from '../nodes'
import { amountChooser, button } from './buttons'
import { cushion } from './gear'
import { dialog } from './shells'
import { section } from './widgets'

// Common parts of the screens for leader, mount, wing and outfits. Their code is in `src/features/leader`.

export const WARDROBE_SHEET = '31206401zhujuezhuangbeipinzhi'

const dais = (of: Material) =>
  picture(480, 170, () => {
    const [light, mid, dark] = MATERIALS[of]
    const stud = (i: number) => {
      const angle = (Math.PI * (i + 1)) / 10
      return circle(240 + 216 * Math.cos(angle), 82 + 58 * Math.sin(angle), 6, light, stroke(INK, 2))
    }
    return (
      ellipse(240, 110, 226, 48, '#0a0620', { opacity: 0.45, filter: blur(6) }) +
      path('M18 66 V96 A222 58 0 0 0 462 96 V66Z', linear('#8a4a12 #e8a532@0.3 #c97b17@0.6 #6b3408', 0), stroke(INK, 5)) +
      repeat(9, stud) +
      ellipse(240, 66, 222, 58, linear('#fff6c0 #ffc63a'), stroke(INK, 5)) +
      ellipse(240, 65, 198, 47, radial(`${lighter(light, 0.2)} ${mid}@0.55 ${dark}`), stroke('#a8620f', 3)) +
      ellipse(240, 65, 156, 34, 'none', { ...stroke('#fff6c0', 3), 'stroke-dasharray': '4 12', opacity: 0.8 })
    )
  })

/** Light and a platform for one look, 720 x 620. The figure's feet must be at (360, 515). For `LookFigure`. */
export const lookStage = (of: Material) =>
  box(
    '',
    720,
    620,
    img('', 'rays', 600, 600).at(60, -10).set({ alpha: 0.55 }),
    img('', 'glow', 480, 480).at(120, 50).set({ alpha: 0.5 }),
    img('dais', dais(of)).at(120, 450),
  )

/** A medal with its caption, 76 x 96 unless larger. */
export const medalButton = <const Name extends string>(
  name: Name,
  caption: string,
  [glyph, of, disc]: readonly [glyph: string, of: Material, disc: Material],
  size = 76,
) =>
  btn(
    name,
    size,
    size + 20,
    img('btn', medal(glyph, of, disc, size)).as(name),
    txt('label', caption, 'hud', size)
      .font({ size: 23 })
      .top(size - 12),
  )

/** The name of the look on the stage, with its upgrade stage on a badge. Both labels are centred. */
export const lookTitle = <const Stage extends string>(stageName: Stage) =>
  box(
    '',
    420,
    64,
    img('', 'plate', 390, 56).at(30, 4),
    img('', 'btn_purple_s', 92, 54).top(6),
    txt(stageName, '', 'gold', 80).font({ size: 25 }).at(6, 13),
    txt('nameLabel', '', 'heading', 300).at(102, 11),
  )

/** The middle of an equipment page. The left edge of the core above is 65 to the left of `centre`. For `EquipPage`. */
export const suitCentre = (centre: number, coreTop: number) => [
  img('', 'rays', 380, 380)
    .at(centre - 190, coreTop - 125)
    .set({ alpha: 0.6 }),
  img('taiIcon', `${WARDROBE_SHEET}/0`, 320, 135).at(centre - 160, coreTop + 110),
  img('equipIcon', `${WARDROBE_SHEET}/hexin07`, 130, 130).at(centre - 65, coreTop),
  img('', 'plate', 256, 46).at(centre - 128, 392),
  txt('nameLabel', '', 'heading', 150, 'left')
    .font({ size: 26 })
    .at(centre - 116, 397),
  txt('suitLabel', '', 'heading', 80, 'left')
    .font({ size: 26 })
    .at(centre + 42, 397),
  button('onekeyBtn', 'green', '一键穿戴', 280, 'large').at(centre - 140, 476),
]

export const placeHolder = <const Name extends string>(name: Name, [x, y]: readonly number[]) => holder(name, 132).at(x, y)

const TOTAL_ICONS = ['gongji', 'fangyu', 'shengming'] as const

/** The paper of an equipment page with the suit skills and the totals, 720 x 330. For `EquipPage`. */
export const suitPaper = <const Name extends string>(name: Name) =>
  box(
    name,
    720,
    330,
    img('', 'frame', 704, 330).left(8),
    section('heading', '套装加成').cx().top(28),
    strip('skillScorll', 636, 128).at(42, 74),
    series(0, 2, i =>
      box(
        '',
        208,
        84,
        img('', 'hollow', 208, 84),
        img('', TOTAL_ICONS[i], 36, 36).at(58, 6),
        txt(`proLabel${i}`, '', 'name', 90, 'left').font({ size: 22, color: '#8a5a30' }).at(98, 9),
        rich(`propNameLabel${i}`, '', 204, 'name', 32).font({ size: 22, align: 'center' }).at(2, 43),
      ).at(42 + i * 214, 210),
    ),
  )

const suitArrow = (fill: string, line: string) =>
  picture(47, 52, () => path('M5 18 H21 V6 L42 26 L21 46 V34 H5Z', linear(fill), stroke(line, 4)))

/** The lit and the dim arrow between suit skills, for the sheet of a view with a `suitPaper`. */
export const suitArrows = { ZJJMjnjt01: suitArrow('#fff3a0 #ffab1f', INK), ZJJMjnjt02: suitArrow('#e6d8bf #c4ae8a', '#a08a68') }

/** A piece in a list with its name below, 106 x 141. */
export const pieceCell = <Kids extends Kid[]>(...kids: Kids) =>
  box('', 106, 141, holder('cell', 106), txt('label', '', 'small', 124).font({ size: 20, bold: true }).at(-9, 110), ...kids)

/** One recipe of the synthesis dialogs: source, result and the amount chooser, 580 x 270. */
export const recipeBlock = <const Source extends string, const Result extends string, const Chooser extends string>(
  source: Source,
  result: Result,
  chooser: Chooser,
) =>
  box(
    '',
    580,
    270,
    img('cushion', cushion(580, 186, '#3aa8a0', '#123c50')),
    img('', 'rays', 180, 180).at(330, 3).set({ alpha: 0.7 }),
    holder(source, 124).at(98, 30),
    img('', 'arrow', 45, 60).at(268, 62).flip(),
    holder(result, 124).at(358, 30),
    amountChooser(chooser).at(20, 194),
  )

/** A dialog around `recipeBlock`s. The first is at y 66; each further one is 284 lower. */
export const synthesisDialog = <Kids extends Kid[]>(recipes: number, ...blocks: Kids) =>
  dialog(
    '材料合成',
    660,
    246 + recipes * 284,
    {},
    ...blocks,
    txt('tipsLabel', '自动消耗背包5个相同道具进行升级合成材料', 'small', 580).font({ size: 22 }).cx().bottom(150),
    button('cancelBtn', 'blue', '取消', 220, 'large').left(70).bottom(42),
    button('sureBtn', 'green', '合成', 280, 'large').left(310).bottom(42),
  )
