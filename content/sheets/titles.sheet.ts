import { HONOURS } from '../tables/growth/honours'
import { namePlaque } from './frames'
import type { SharedSheet } from './sheet'

/** Honorific titles as pictures. */
export default {
  pictures: () => Object.fromEntries(HONOURS.map(([id, name, , quality]) => [`honour${id}`, namePlaque(name, quality, true)])),
} satisfies SharedSheet
