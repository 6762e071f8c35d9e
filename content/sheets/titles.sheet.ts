import { HONOURS } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** Honorific titles as pictures. */
export default {
  pictures: () => Object.fromEntries(HONOURS.map(([name, , quality], i) => [`honour${i + 1}`, namePlaque(name, quality, true)])),
} satisfies SharedSheet
