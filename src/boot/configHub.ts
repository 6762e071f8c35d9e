import { AlertType } from '../config/alertType'
import { AwardTemplateList } from '../config/awardTemplateList'
import { ConditionTemplateList } from '../config/conditionTemplateList'
import { ConditionType } from '../config/conditionType.table'
import { EventType } from '../config/eventType.table'
import { ItemStateType } from '../config/itemStateType'
import { ItemTemplateList } from '../config/itemTemplateList'
import { MapTemplateList } from '../config/mapTemplateList'
import { NumType } from '../config/numType'
import { PropertyTemplateList } from '../config/propertyTemplateList'
import { PropertyType } from '../config/propertyType'
import { SceneConst } from '../config/sceneConst.table'
import { ScriptItemTemplateList } from '../config/scriptItemTemplateList'
import { SystemOpenTemplateList } from '../config/systemOpenTemplateList'
import { UIConst } from '../config/uiConst'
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
  readonly uiConst = UIConst
  readonly numType = NumType
  readonly itemStateType = ItemStateType
  readonly conditionType = ConditionType
  readonly alertType = AlertType
  readonly sceneConst = SceneConst
  readonly propertyType = PropertyType
  readonly propertyTemplateList = new PropertyTemplateList()
  readonly itemtemplateList = new ItemTemplateList()
  readonly awardTemplateList = new AwardTemplateList()
  readonly scriptItemTemplateList = new ScriptItemTemplateList()
  readonly conditionTemplateList = new ConditionTemplateList()
  readonly systemOpenTemplateList = new SystemOpenTemplateList()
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
