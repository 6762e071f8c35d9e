import { HONOURS, TITLES } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** Titles as pictures: those of the ladder, and honorific ones. */
export default {
  pictures: () => ({
    ...Object.fromEntries(TITLES.map((name, i) => [`title${i + 1}`, namePlaque(name, i + 1)])),
    ...Object.fromEntries(HONOURS.map(([name, , quality], i) => [`honour${i + 1}`, namePlaque(name, quality, true)])),
  }),
} satisfies SharedSheet
