import { masonry, torch } from './dungeons'
import { gladeScene } from './glade'
import { cloudSeaScene } from './highSky'
import { floatingIsland } from './islands'
import { meadowScene } from './landscapes'
import { objects } from './objects'
import { podium } from './offers'
import { circle, fullScreen, linear, radial, rect, repeat, stroke } from './svg'
import { HUES, INK, type Shades, WOOD } from './theme'

// Where the daily sales show their gear, 720 x 1600. What is sold stands on (360, 812); a dialog and buttons lie below.

const [X, FEET] = [360, 812]
const light = (colour: string) => circle(X, FEET - 190, 330, radial(`${colour}/.9 ${colour}/.35@0.5 ${colour}/0`))

const showroom = (of: Shades, place: () => string) => fullScreen(() => place() + podium(X, FEET, 230, of))

const rack = (x: number, y: number, w: number) => rect(x, y, w, 14, 5, linear(WOOD.join(' ')), stroke(INK, 3))

/** Arms on the wall of a guard room. */
export const armoury = () =>
  showroom(
    HUES.red,
    () =>
      masonry(720, 860, 5, ['#d99a78', '#a8604a', '#54241e']) +
      rect(0, 0, 720, 860, 0, linear('#3a1010/.5 #3a1010/.1@0.5 #3a1010/.35')) +
      light('#ffe0a0') +
      objects(96, [
        ['broadsword', 'steel', 10, 470],
        ['checked-shield', 'ruby', 112, 480],
        ['visored-helm', 'steel', 512, 478],
        ['battle-axe', 'gold', 610, 470],
        ['bow-arrow', 'wood', 12, 660],
        ['checked-shield', 'sky', 610, 664],
      ]) +
      [582, 770].map(y => rack(-8, y, 228) + rack(500, y, 228)).join('') +
      torch(60, 400) +
      torch(660, 400) +
      rect(0, 850, 720, 750, 0, linear('#8a4a34 #3a1814')) +
      repeat(9, i => rect(i * 84, 850, 3, 750, 0, INK, { opacity: 0.3 })),
  )

/** A meadow for mounts. */
export const paddock = () =>
  showroom(HUES.green, () => {
    const fence = (x: number) =>
      [x, x + 96, x + 192].map(at => rect(at, 690, 16, 96, 4, linear(WOOD.join(' '), 0), stroke(INK, 3))).join('') +
      rack(x - 14, 708, 236) +
      rack(x - 14, 748, 236)
    return meadowScene('spring', 17, 720, 1600, 640) + light('#fff6c8') + fence(-40) + fence(560)
  })

/** An island above the clouds, for wings. */
export const airyIsland = () => showroom(HUES.blue, () => cloudSeaScene() + light('#ffffff') + floatingIsland(X, FEET + 20, 300))

/** A clearing at night, for elves. */
export const moonlitGlade = () => showroom(HUES.purple, () => gladeScene('night', 720, 1600, 730, 330) + light('#c8b4ff'))
