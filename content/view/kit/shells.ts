import type { Kid, Skin } from '../node'
import { box, img, txt } from '../nodes'
import { closeButton, infoButton, pictureButton } from './buttons'
import { fullHeight } from './tallScreens'

// Root nodes of views. Example: `view('emailPanel', page('邮件', {}, ...))`.

interface DialogParts<Bg extends string, Title extends string, Close extends string> {
  /** Node names that the panel's code uses. */
  bg?: Bg
  title?: Title
  close?: Close
  ribbon?: Skin
}

/**
 * A window: wooden frame, ribbon with the title, close button at the upper right corner. Content has room from x 40
 * to w - 40 and y 64 to h - 40. The darkened page behind it is not part of the view.
 */
export function dialog<
  Kids extends Kid[],
  const Bg extends string = 'bg',
  const Title extends string = 'titleLabel',
  const Close extends string = 'closeBtn',
>(title: string, w: number, h: number, parts: DialogParts<Bg, Title, Close>, ...kids: Kids) {
  const { bg = 'bg' as Bg, title: titleName = 'titleLabel' as Title, close = 'closeBtn' as Close, ribbon = 'ribbon' } = parts
  return box(
    '',
    720,
    h + 66,
    box(
      '',
      w,
      h,
      img(bg, 'frame', w, h),
      img('', ribbon, Math.min(w - 60, 440), 92)
        .cx()
        .top(-46),
      txt(titleName, title, 'title', 300)
        .font({ size: 36, ...(ribbon === 'ribbon_red' && { out: '#6b1410' }) })
        .cx()
        .top(-31),
      // The close button stands out of the corner, but not up to the edge of the screen.
      closeButton(close)
        .right(Math.max(-14, (w - 720) / 2 + 4))
        .top(-20),
      ...kids,
    )
      .cx()
      .top(46)
      // Keeps its position in panels that are stretched to the screen.
      .follow('middle'),
  ).through()
}

/** A frame without title and buttons, for tips and windows that are closed by a tap outside. Content starts at y 36. */
export const tip = <Kids extends Kid[], const Bg extends string = 'bg'>(w: number, h: number, bg = 'bg' as Bg, ...kids: Kids) =>
  box('', w, h, img(bg, 'frame', w, h), ...kids)

/**
 * A tip that grows with its texts: the children are placed below one another by their real heights, without gaps for hidden
 * ones. Each needs a name of its own. The tip is centred on the screen.
 */
export const growingTip = <Kids extends Kid[], const Bg extends string = 'bg'>(w: number, bg = 'bg' as Bg, ...kids: Kids) =>
  box('', w, 600, img(bg, 'frame', w, 600), ...kids).stack(14, 44)

interface PageParts<Bg extends string, Title extends string, Close extends string> {
  /** Node names that the panel's code uses. */
  bg?: Bg
  title?: Title
  close?: Close
  /** Leaves room for a row of tabs above the paper. */
  tabs?: boolean
  /** False removes the paper, so that the hall behind it is visible. */
  paper?: boolean
  /** A loose picture as background, 720 x 1600. */
  scene?: `resources/${string}`
  /** Keeps the scene where it is on a short screen, below figures that stand in it. Whatever covers its lower part must grow. */
  fixedScene?: boolean
  /** The y at which a tall screen gets its extra height; see `fullHeight`. */
  seam?: number
}

type Scene = Pick<PageParts<string, string, string>, 'scene' | 'fixedScene'>

/** How far pages extend beyond the design height, for tall screens. */
const BEYOND = 160
/** Height of the wooden foot. */
const FOOT = 114

const hall = <const Bg extends string>(bg: Bg, { scene = 'resources/ui/outPic/hall.jpg', fixedScene }: Scene) =>
  img(bg, scene, 720, 1280 + 2 * BEYOND)
    .top(-BEYOND)
    .pin(fixedScene ? { top: -BEYOND } : { centerY: 0 })
const paper = (top: number, bottom: number, skin: Skin) => img('', skin, 704, bottom - top).at(8, top)
/** The beam of the head, for a page with its own layers. */
export const pageHead = () => img('', 'head', 720, 112 + BEYOND).at(0, -8 - BEYOND)
const plateWidth = (title: string) => 90 + title.length * 40
export const titlePlate = <const Name extends string>(name: Name, title: string) => [
  img('', 'name_plate', plateWidth(title), 100).at(0, -8),
  txt(name, title, 'title', 260, 'left').font({ out: '#6b1410' }).at(24, 10),
]
/** The button with the rules, beside the title of a page. */
export const titleInfo = <const Name extends string>(name: Name, title: string) => infoButton(name).at(plateWidth(title) + 12, 16)
export const pageFoot = () => img('', 'foot', 720, FOOT + BEYOND)

/**
 * A full-screen page: hall, head with the title on a hanging plate, paper, wooden foot with the back button.
 * Content goes from x 40 to 680 and from y 144, with tabs 212, to 1150; money to the head, buttons into `foot`.
 */
export function page<
  Kids extends Kid[],
  const Bg extends string = 'panelBg',
  const Title extends string = 'titleLabel',
  const Close extends string = 'closeBtn',
>(title: string, parts: PageParts<Bg, Title, Close>, ...kids: Kids) {
  const { bg = 'panelBg' as Bg, title: titleName = 'titleLabel' as Title, close = 'closeBtn' as Close } = parts
  const scene = hall(bg, parts)
  const sheet = parts.paper !== false && paper(parts.tabs ? 168 : 118, 1188, parts.tabs ? 'frame_plain' : 'frame')
  const root = box(
    '',
    720,
    1280,
    scene,
    sheet,
    pageHead(),
    titlePlate(titleName, title),
    pageFoot()
      .top(1280 - FOOT)
      .pin({ bottom: -BEYOND }),
    foot(pictureButton(close, 'back', 84, 80).at(20, 26)),
    ...kids,
  )
  return fullHeight(root, { seam: parts.seam, hall: scene, paper: sheet })
}

/** Nodes on the wooden foot of a page, which stays at the lower edge of tall screens. Buttons are centred in its height. */
export const foot = <Kids extends Kid[]>(...kids: Kids) => {
  const node = box('', 720, FOOT, ...kids)
    .top(1280 - FOOT)
    .follow('bottom')
  for (const kid of node.kids) if (kid.place.top === undefined && kid.place.bottom === undefined) kid.top(30)
  return node
}

/**
 * The page of a tab whose host covers the lowest 130 pixels with its own bar. Like `page`, but without foot and back button.
 * Content has room from x 40 to 680 and y 144 to 1110.
 */
export function tabPage<Kids extends Kid[], const Bg extends string = 'panelBg', const Title extends string = 'titleLabel'>(
  title: string,
  parts: Omit<PageParts<Bg, Title, never>, 'close' | 'tabs'>,
  ...kids: Kids
) {
  const { bg = 'panelBg' as Bg, title: titleName = 'titleLabel' as Title } = parts
  const scene = hall(bg, parts)
  const sheet = parts.paper !== false && paper(118, 1140, 'frame')
  const root = box('', 720, 1280, scene, sheet, pageHead(), titlePlate(titleName, title), ...kids)
  return fullHeight(root, { seam: parts.seam, hall: scene, paper: sheet })
}
