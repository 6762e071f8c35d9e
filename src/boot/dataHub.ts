import { SystemDateInfo } from '../core/systemDateInfo'
import { Session } from './session'

/**
 * The state hub: one line per info, grouped by the feature that owns it. Fields that belong to none are in `Session`.
 * Nothing built here may use a hub in its constructor.
 */
export class DataHub extends Session {
  // core
  readonly systemDateInfo = new SystemDateInfo()
  // battle and scenes
  // heroes
  // gear
  // profile
  // social
  // shops
  // dungeons
  // ladders
  // expeditions
  // growth
  // leader
  // activities
}
