import { SystemDateInfo } from '#core/time/systemDateInfo'
import { SettingInfo } from '#features/profile/settings/settingInfo'
import { StartInfo } from '#net/startInfo'
import { SelfPlayerInfo } from '#state/selfPlayerInfo'
import { Session } from './session'

/** What the state hub holds from the start; all that the game itself needs comes with `Infos`. */
export class CoreData extends Session {
  readonly systemDateInfo = new SystemDateInfo()
  readonly startInfo = new StartInfo()
  readonly selfPlayerInfo = new SelfPlayerInfo()
  readonly settingInfo = new SettingInfo()
}
