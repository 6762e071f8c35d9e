import { TemplateParser } from '../config/templateParser'

/**
 * The service hub: one line per manager and message sender, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class ManagerHub {
  // core
  readonly templateParser = new TemplateParser()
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
