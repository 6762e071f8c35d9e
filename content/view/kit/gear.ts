import { silhouette } from '../../paint/objects'
import { blur, circle, ellipse, type Picture, picture, radial, rect, stroke } from '../../paint/svg'
import { INK } from '../../paint/theme'
import { box, holder, img, rich, txt } from '../nodes'

// Common parts of the gear screens. Their code is in `src/features/gear/widgets`.

/** The coloured head "layer1" of a `growingTip` that is 570 wide. For `drawTipHead`. */
export const tipHeader = () =>
  box(
    'layer1',
    570,
    150,
    img('qualityBg', 'resources/ui/outPic/qualityTipsBg6.png', 530, 158).at(20, -14),
    holder('cell', 130).at(40, 0),
    img('', 'plate', 362, 46).at(176, 1),
    txt('name', '', 'heading', 330, 'left').at(192, 4),
    txt('typeLabel', '', 'hud', 200, 'left').font({ size: 22 }).at(188, 52),
    txt('level', '', 'gold', 220, 'left').font({ size: 25 }).at(188, 88),
    box('equipRole', 80, 96, holder('cell', 73).left(3), txt('', '穿戴中', 'hud', 80).font({ size: 19 }).top(68))
      .at(456, 46)
      .hide(),
  )

/** The heading of a block in such a tip; its text is "title". */
export const tipHeading = (caption: string, w = 490) => [
  img('', 'chip', w, 42).left(40),
  txt('title', caption, 'name', w - 36, 'left')
    .font({ size: 24, color: '#9a5a22' })
    .at(58, 4),
]

/** The lines below such a heading. */
export const tipLines = <const Name extends string>(name: Name) =>
  rich(name, '', 456, 'body', 35).font({ size: 24, bold: true }).left(58)

/** An item cell with its name below. For `ChoiceCell`. */
export const choiceCell = (size: number) =>
  box(
    '',
    size,
    size + 32,
    holder('cell', size),
    txt('name', '', 'small', size + 12)
      .font({ size: size > 120 ? 21 : 18, bold: true })
      .at(-6, size + 2),
  )

/** What an empty list shows: a faded picture and the line "noneLabel". */
export const emptyLayer = (subject: string | Picture, line: string) =>
  box(
    'noneLayer',
    500,
    190,
    img('emptyPicture', typeof subject === 'string' ? silhouette(subject, 130, '#b98d58') : subject)
      .cx()
      .bottom(60),
    txt('noneLabel', line, 'name', 500).font({ size: 24, color: '#a0703f' }).top(146),
  ).hide()

/** One value now and at the next level, 520 x 50. For `PropertyChangeRow`. */
export const propertyChangeRow = () =>
  box(
    '',
    520,
    50,
    img('bg', 'chip', 520, 48),
    txt('name', '', 'name', 160, 'left').font({ size: 23, color: '#8a5a30' }).at(24, 9),
    txt('value1', '', 'name', 120, 'right').font({ size: 24 }).at(186, 8),
    img('arrow', 'arrow', 24, 32).at(328, 8).flip(),
    txt('value2', '', 'good', 136, 'left').font({ size: 24 }).at(374, 8),
  )

/** A property with its value, for lists of two columns. For `PropertyRow`. */
export const propertyRow = (w: number) =>
  box(
    '',
    w,
    44,
    img('', 'chip', w, 42),
    txt('propName', '', 'name', w / 2, 'left')
      .font({ size: 21, color: '#8a5a30' })
      .at(16, 7),
    txt('value', '', 'good', w / 2 - 32, 'right')
      .right(16)
      .top(6),
  )

const socketRing = picture(
  170,
  170,
  () =>
    circle(85, 85, 76, 'none', { ...stroke('#ffe25e', 16), opacity: 0.35 }) + circle(85, 85, 73, 'none', stroke('#fff6b8', 7)),
)

/** The socket of a gem or soul stone, 146 x 146. For `HeroGemItem`. */
export const gemCell = () =>
  box(
    '',
    146,
    146,
    img('selected', socketRing).at(-12, -13).hide(),
    img('bg1', 'gemBg/q0', 146, 146),
    img('bg2', 'gemBg/BSJMjianying01', 84, 84).at(31, 31),
    img('bg3', 'gemBg/qb1', 146, 146),
    img('icon', 'toumingtuceng', 100, 98).at(23, 23),
    txt('levelLabel', '', 'num', 110).font({ size: 26 }).at(18, 112),
  )

/** A velvet cushion with a gold seam, on which gear is displayed. */
export const cushion = (w: number, h: number, light: string, dark: string) =>
  picture(
    w,
    h,
    () =>
      rect(0, 0, w, h, 22, INK) +
      rect(3, 3, w - 6, h - 6, 19, radial(`${light} ${dark}`, 0.5, 0.45, 0.75)) +
      ellipse(w / 2, h - 30, w * 0.42, 16, '#0a0620', { opacity: 0.25, filter: blur(8) }) +
      rect(10, 10, w - 20, h - 20, 14, 'none', { ...stroke('#ffd65c', 2), 'stroke-dasharray': '9 7', opacity: 0.75 }),
    { scale: 1 },
  )
