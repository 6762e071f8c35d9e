import { HONOURS, STEPS, TITLES } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** Titles as pictures: those of the ladder, whose steps differ in their stars, and honorific ones. */
export default {
  pictures: () => ({
    ...Object.fromEntries(
      TITLES.flatMap((name, grade) =>
        Array.from({ length: STEPS }, (_, i) => [`title${grade * STEPS + i + 1}`, namePlaque(name, grade + 1, false, i + 1)]),
      ),
    ),
    ...Object.fromEntries(HONOURS.map(([name, , quality], i) => [`honour${i + 1}`, namePlaque(name, quality, true)])),
  }),
} satisfies SharedSheet
