import { EventType } from '../config/eventType.table'
import { MapTemplateList } from '../config/mapTemplateList'
import { MessageType } from '../net/messageType.table'
import { Hub } from './hub'

/**
 * The configuration hub: one line per constant table and template list, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class ConfigHub extends Hub {
  readonly gameConfig = this.driver.gameConfig
  // core
  readonly messageType = MessageType
  readonly eventType = EventType
  // battle and scenes
  readonly mapTemplateList = new MapTemplateList()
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
