import { STEPS, TITLES } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** Titles of the ladder as pictures; the steps of one differ in their stars. */
export default {
  pictures: () =>
    Object.fromEntries(
      TITLES.flatMap((name, grade) =>
        Array.from({ length: STEPS }, (_, i) => [`title${grade * STEPS + i + 1}`, namePlaque(name, grade + 1, false, i + 1)]),
      ),
    ),
} satisfies SharedSheet
