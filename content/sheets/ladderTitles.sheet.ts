import type { Picture } from '../paint/svg'
import { STEPS, TITLES } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** The title dialogs show a plaque at this size. */
const [WIDTH, HEIGHT] = [360, 108]

const enlarged = (plaque: Picture): Picture => ({
  w: WIDTH,
  h: HEIGHT,
  svg: () => plaque.svg().replace(/width="[^"]*" height="[^"]*"/, `width="${WIDTH}" height="${HEIGHT}"`),
})

/** Titles of the ladder as pictures; the steps of one differ in their stars. */
export default {
  pictures: () =>
    Object.fromEntries(
      TITLES.flatMap((name, grade) =>
        Array.from({ length: STEPS }, (_, i) => [
          `title${grade * STEPS + i + 1}`,
          enlarged(namePlaque(name, grade + 1, false, i + 1)),
        ]),
      ),
    ),
} satisfies SharedSheet
