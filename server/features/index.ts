import type { Feature } from '../game/feature'
import { account } from './account'
import { bag } from './bag'
import { gates } from './gates'
import { idle } from './idle'
import { playerFeature } from './player'

/** Within a step of the log-in burst, features send in this order. */
export const features: Feature[] = [account, playerFeature, bag, gates, idle]
