import { SystemDateInfo } from '../core/systemDateInfo'
import { GemInfoList } from '../features/gear/gem/gemInfoList'
import { RingInfo } from '../features/gear/ring/ringInfo'
import { StarPatternInfo } from '../features/gear/starPattern/starPatternInfo'
import { SettingInfo } from '../features/profile/settings/settingInfo'
import { StartInfo } from '../net/startInfo'
import { EquipInfoList } from '../state/equipInfoList'
import { HeroInfoList } from '../state/heroInfoList'
import { ItemInfoList } from '../state/itemInfoList'
import { SelfPlayerInfo } from '../state/selfPlayerInfo'
import { Session } from './session'

/**
 * The state hub: one line per info, grouped by the feature that owns it. Fields that belong to none are in `Session`.
 * Nothing built here may use a hub in its constructor.
 */
export class DataHub extends Session {
  // core
  readonly systemDateInfo = new SystemDateInfo()
  readonly startInfo = new StartInfo()
  readonly selfPlayerInfo = new SelfPlayerInfo()
  readonly itemInfoList = new ItemInfoList()
  readonly heroInfoList = new HeroInfoList()
  readonly equipInfoList = new EquipInfoList()
  // battle and scenes
  // heroes
  // gear
  readonly ringInfo = new RingInfo()
  readonly gemInfoList = new GemInfoList()
  readonly starPatternInfo = new StarPatternInfo()
  // profile
  readonly settingInfo = new SettingInfo()
  // social
  // shops
  // dungeons
  // ladders
  // expeditions
  // growth
  // leader
  // activities
}
