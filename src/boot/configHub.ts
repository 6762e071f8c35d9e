import { MapTemplateList } from '../config/mapTemplateList'

/**
 * The configuration hub: one line per constant table and template list, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class ConfigHub {
  // core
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
