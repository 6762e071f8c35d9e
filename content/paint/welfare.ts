import { type LandName, meadowScene } from './landscapes'
import { fullScreen, group, linear, type Picture, picture, rect, stroke } from './svg'
import { GOLD, INK } from './theme'
import { letters } from './words'

// Scenes of the welfare pages. Unlike those of the timed activities they show a land.

/** How far a centred page is seen above the design height on the tallest screen. */
const ABOVE = 160

const titled = (title: string) => letters(title, 204, 152, 82, 'gold')

/** The head of a list page, 720 x 340. */
export const landBanner = (title: string, land: LandName, seed: number, front: () => string): Picture =>
  picture(
    720,
    340,
    () =>
      meadowScene(land, seed, 720, 680, 236) +
      front() +
      titled(title) +
      rect(-4, 326, 728, 16, 0, linear(GOLD.join(' ')), stroke(INK, 3)),
  )

/** What lies behind a whole page, 720 x 1600. `front` paints in the coordinates of the page. */
export const landBackdrop = (title: string, land: LandName, seed: number, front: () => string): Picture =>
  fullScreen(() => meadowScene(land, seed, 720, 1600, ABOVE + 236) + group(`translate(0 ${ABOVE})`, front(), titled(title)))
