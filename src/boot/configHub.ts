import { AlertType } from '../config/alertType'
import { AwardTemplateList } from '../config/awardTemplateList'
import { ConditionTemplateList } from '../config/conditionTemplateList'
import { ConditionType } from '../config/conditionType.table'
import { EventType } from '../config/eventType.table'
import { GateCopperTemplateList } from '../config/gates/gateCopperTemplateList'
import { GateTemplateList } from '../config/gates/gateTemplateList'
import { MainBattleTemplateList } from '../config/gates/mainBattleTemplateList'
import { MonsterTemplateList } from '../config/gates/monsterTemplateList'
import { PreLoadTemplateList } from '../config/gates/preLoadTemplateList'
import { HeroLevelTemplateList, HeroPropTemplateList, LeadLevelTemplateList } from '../config/heroes/levelTemplateLists'
import { RoleStarUpTemplateList } from '../config/heroes/roleStarUpTemplateList'
import { RoleTemplateList } from '../config/heroes/roleTemplateList'
import { RoleType } from '../config/heroes/roleType'
import { StageTemplateList } from '../config/heroes/stageTemplateList'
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
import { OnHookTemplateList } from '../features/home/onHook/onHookTemplateList'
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
  readonly gateTemplateList = new GateTemplateList()
  readonly monsterTemplateList = new MonsterTemplateList()
  readonly gateCopperTemplateList = new GateCopperTemplateList()
  readonly preLoadTemplateList = new PreLoadTemplateList()
  readonly mainBattleTemplateList = new MainBattleTemplateList()
  // home
  readonly onHookTemplateList = new OnHookTemplateList()
  // heroes
  readonly roleType = RoleType
  readonly roleTemplateList = new RoleTemplateList()
  readonly leadLevelTeamplateList = new LeadLevelTemplateList()
  readonly heroLevelTeamplateList = new HeroLevelTemplateList()
  readonly heroPropTeamplateList = new HeroPropTemplateList()
  readonly roleStarUpTemplateList = new RoleStarUpTemplateList()
  readonly stageTemplateList = new StageTemplateList()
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
