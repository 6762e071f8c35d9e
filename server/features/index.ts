import type { Feature } from '../game/feature'
import { account } from './account'
import { bag } from './bag'
import { gates } from './gates'
import { heroes } from './heroes'
import { idle } from './idle'
import { lineUps } from './lineUps'
import { payments } from './payments'
import { playerFeature } from './player'
import { preview } from './preview'
import { start } from './start'

/** Within a step of the log-in burst, features send in this order. */
export const features: Feature[] = [account, playerFeature, payments, bag, heroes, lineUps, gates, idle, preview, start]
