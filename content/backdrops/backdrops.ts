import { arena } from './arena'
import { castle } from './castle'
import { cave } from './cave'
import { desert } from './desert'
import { forest, maples } from './forest'
import type { Backdrop } from './plane'
import { sea } from './sea'
import { snow } from './snow'

/** Painters by the names of the pictures; the planes are numbered from 0, the nearest. */
export const BACKDROPS: Record<string, () => Backdrop> = { forest, maples, castle, desert, snow, arena, sea, cave }
