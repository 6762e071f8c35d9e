import type { Feature } from '../game/feature'
import { account } from './account'

/** Within a step of the log-in burst, features send in this order. */
export const features: Feature[] = [account]
