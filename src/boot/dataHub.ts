/**
 * The state hub: session fields, then one line per info, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class DataHub {
  // core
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
