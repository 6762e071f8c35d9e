/*
 * Gathers the game's constant tables and template lists in one object, so that other code reaches
 * them through a single hub. Constant tables are passed on as imported, while template lists and
 * the audio types are created once for each hub. The base class is constructed first, then the
 * fields below are filled from top to bottom. `init` is a separate step for the one member that
 * needs more than its constructor.
 */
import { AlertType } from '../config/alertType'
import { AwardTemplateList } from '../config/awardTemplateList'
import { AoeTemplateList } from '../config/battle/aoeTemplateList'
import { BuffStateTemplateList } from '../config/battle/buffStateTemplateList'
import { BuffTemplateList } from '../config/battle/buffTemplateList'
import { FigureTemplateList } from '../config/battle/figureTemplateList'
import { SkillEffectTemplateList } from '../config/battle/skillEffectTemplateList'
import { SkillTemplateList } from '../config/battle/skillTemplateList'
import { ConditionTemplateList } from '../config/conditionTemplateList'
import { ConditionType } from '../config/conditionType.table'
import { EventType } from '../config/eventType.table'
import { GateCopperTemplateList } from '../config/gates/gateCopperTemplateList'
import { GateTemplateList } from '../config/gates/gateTemplateList'
import { MainBattleTemplateList } from '../config/gates/mainBattleTemplateList'
import { MonsterTemplateList } from '../config/gates/monsterTemplateList'
import { PreLoadTemplateList } from '../config/gates/preLoadTemplateList'
import { GuideTemplateList } from '../config/guideTemplateList'
import { HeroLevelTemplateList, HeroPropTemplateList, LeadLevelTemplateList } from '../config/heroes/levelTemplateLists'
import { RoleStarUpTemplateList } from '../config/heroes/roleStarUpTemplateList'
import { RoleTemplateList } from '../config/heroes/roleTemplateList'
import { RoleType } from '../config/heroes/roleType'
import { StageTemplateList } from '../config/heroes/stageTemplateList'
import { ItemStateType } from '../config/itemStateType'
import { ItemTemplateList } from '../config/itemTemplateList'
import { MapTemplateList } from '../config/mapTemplateList'
import { NumType } from '../config/numType'
import { PanelTemplateList } from '../config/panelTemplateList'
import { PropertyTemplateList } from '../config/propertyTemplateList'
import { PropertyType } from '../config/propertyType'
import { SceneConst } from '../config/sceneConst.table'
import { ScriptItemTemplateList } from '../config/scriptItemTemplateList'
import { SystemOpenTemplateList } from '../config/systemOpenTemplateList'
import { UIConst } from '../config/uiConst'
import { AudioType } from '../core/audioType'
import { FilterTemplateList } from '../core/filterTemplateList'
import { ActivityTempType } from '../features/activities/week/activityTempType'
import { WeekActivityAwardTemplateList } from '../features/activities/week/weekActivityAwardTemplateList'
import { WeekActivityGiftTemplateList } from '../features/activities/week/weekActivityGiftTemplateList'
import { WeekActivityOpenTemplateList } from '../features/activities/week/weekActivityOpenTemplateList'
import { WeekActivityTargetTemplateList } from '../features/activities/week/weekActivityTargetTemplateList'
import { AccRechargeGiftTemplateList } from '../features/activities/welfare/accRechargeGiftTemplateList'
import { DailyAttendanceTemplateList } from '../features/activities/welfare/dailyAttendanceTemplateList'
import { GateTokenTemplateList } from '../features/activities/welfare/gateTokenTemplateList'
import { RechargeActivityTemplateList } from '../features/activities/welfare/rechargeActivityTemplateList'
import { SevenLoginTemplateList } from '../features/activities/welfare/sevenLoginTemplateList'
import { ArtifactTemplateList } from '../features/gear/artifact/artifactTemplateList'
import { EquipPlaceTemplateList } from '../features/gear/equip/equipPlaceTemplateList'
import { EquipSuitTemplateList } from '../features/gear/equip/equipSuitTemplateList'
import { EquipTemplateList } from '../features/gear/equip/equipTemplateList'
import { GemTemplateList } from '../features/gear/gem/gemTemplateList'
import { RingPropertyTemplateList } from '../features/gear/ring/ringPropertyTemplateList'
import { RingTemplateList } from '../features/gear/ring/ringTemplateList'
import { StarPatternTemplateList } from '../features/gear/starPattern/starPatternTemplateList'
import { OnHookTemplateList } from '../features/home/onHook/onHookTemplateList'
import { FunctionPreviewTemplateList } from '../features/home/preview/functionPreviewTemplateList'
import { TaskActiveTemplateList } from '../features/profile/mission/taskActiveTemplateList'
import { TaskTemplateList } from '../features/profile/mission/taskTemplateList'
import { SettingType } from '../features/profile/settings/settingType'
import { PrivilegeCardTemplateList } from '../features/shops/card/privilegeCardTemplateList'
import { FindTemplateList } from '../features/shops/draw/findTemplateList'
import { ScoreTemplateList } from '../features/shops/draw/scoreTemplateList'
import { PayGiftTemplateList } from '../features/shops/pack/payGiftTemplateList'
import { RechargeTemplateList } from '../features/shops/recharge/rechargeTemplateList'
import { ShopConditionTemplateList } from '../features/shops/shop/shopConditionTemplateList'
import { ShopTemplateList } from '../features/shops/shop/shopTemplateList'
import { ShopType } from '../features/shops/shop/shopType'
import { PrivilegeTemplateList } from '../features/shops/vip/privilegeTemplateList'
import { VipTemplateList } from '../features/shops/vip/vipTemplateList'
import { GuildSkillTemplateList } from '../features/social/club/guildSkillTemplateList'
import { MessageType } from '../net/messageType.table'
import { UpBattleType } from '../state/upBattleType.table'
import { LaterLists } from './later'

/**
 * The configuration hub: one line per constant table and template list, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class ConfigHub extends LaterLists {
  /**
   * Read while the fields are being filled, so the base class must have set `driver` by the time
   * its constructor returns. The hub keeps the value found then: a different `gameConfig` put on
   * the driver later would not show up here.
   */
  readonly gameConfig = this.driver.gameConfig
  // core
  readonly upBattleType = UpBattleType
  readonly messageType = MessageType
  /**
   * The stage loop imports its event names directly instead of asking the hub. Keeping the
   * imported table here, and not a copy, lets both ways lead to the same values.
   */
  readonly eventType = EventType
  /**
   * Unlike the tables around it this is an instance, and constructing it is only half the work:
   * `init` below completes it.
   */
  readonly audioType = new AudioType()
  readonly filterTemplateList = new FilterTemplateList()
  /**
   * This field and the constants after it, up to `propertyType`, hold the imported value itself.
   * `readonly` stops the field from being replaced but does not freeze what it refers to, so a
   * change inside would be seen by every user of that module.
   */
  readonly uiConst = UIConst
  readonly numType = NumType
  readonly itemStateType = ItemStateType
  readonly conditionType = ConditionType
  readonly alertType = AlertType
  readonly sceneConst = SceneConst
  readonly propertyType = PropertyType
  readonly propertyTemplateList = new PropertyTemplateList()
  /**
   * The small t in the middle is part of the name, so callers have to write it the same way.
   */
  readonly itemtemplateList = new ItemTemplateList()
  readonly awardTemplateList = new AwardTemplateList()
  readonly scriptItemTemplateList = new ScriptItemTemplateList()
  /**
   * The stage loop takes the rates for a weak team from here. They are percentages: a `hurtRate`
   * of 150 becomes an `enemyHurtAddRate` of 1.5, and without the rule the rate is 1.
   */
  readonly conditionTemplateList = new ConditionTemplateList()
  readonly systemOpenTemplateList = new SystemOpenTemplateList()
  readonly panelTemplateList = new PanelTemplateList()
  readonly guideTemplateList = new GuideTemplateList()
  // battle and scenes
  readonly mapTemplateList = new MapTemplateList()
  /**
   * Holds one row for each wave, and the waves of a gate share its id. The stage loop also
   * compares the gate with `Max_GateId`: the rule for weak teams applies only to gates above it.
   */
  readonly gateTemplateList = new GateTemplateList()
  /**
   * Besides the monsters this supplies the power threshold of a gate. A team at or below it counts
   * as weak, except that a power of 0, as with a trial hero, is left out of the comparison.
   */
  readonly monsterTemplateList = new MonsterTemplateList()
  /**
   * The stage loop looks up the base amount once for each chapter, by the gate id of the first
   * row, and derives the coins of each walk from it. A base of 250 shows 25 coins on the way to
   * wave 2 and 75 on the way to wave 3.
   */
  readonly gateCopperTemplateList = new GateCopperTemplateList()
  readonly preLoadTemplateList = new PreLoadTemplateList()
  readonly mainBattleTemplateList = new MainBattleTemplateList()
  readonly skillTemplateList = new SkillTemplateList()
  readonly skillEffectTemplateList = new SkillEffectTemplateList()
  readonly buffTemplateList = new BuffTemplateList()
  readonly buffStateTemplateList = new BuffStateTemplateList()
  readonly aoeTemplateList = new AoeTemplateList()
  readonly figureTemplateList = new FigureTemplateList()
  // home
  readonly onHookTemplateList = new OnHookTemplateList()
  readonly functionPreviewTemplateList = new FunctionPreviewTemplateList()
  // heroes
  readonly roleType = RoleType
  readonly roleTemplateList = new RoleTemplateList()
  /**
   * This name and the next two are spelled with `Teamplate`, while their classes have `Template`.
   * Access through the hub follows the field, so a search for the class name alone misses the
   * users.
   */
  readonly leadLevelTeamplateList = new LeadLevelTemplateList()
  readonly heroLevelTeamplateList = new HeroLevelTemplateList()
  readonly heroPropTeamplateList = new HeroPropTemplateList()
  readonly roleStarUpTemplateList = new RoleStarUpTemplateList()
  /**
   * Belongs to the hero tables. The battle's `StageLoop` does not read it: its waves are rows of
   * the gate templates.
   */
  readonly stageTemplateList = new StageTemplateList()
  // gear
  readonly equipTemplateList = new EquipTemplateList()
  readonly equipPlaceTemplateList = new EquipPlaceTemplateList()
  readonly equipSuitTemplateList = new EquipSuitTemplateList()
  readonly artifactTemplateList = new ArtifactTemplateList()
  readonly ringTemplateList = new RingTemplateList()
  readonly ringPropertyTemplateList = new RingPropertyTemplateList()
  readonly gemTemplateList = new GemTemplateList()
  readonly starPatternTemplateList = new StarPatternTemplateList()
  // profile
  readonly settingType = SettingType
  readonly taskTemplateList = new TaskTemplateList()
  readonly taskActiveTemplateList = new TaskActiveTemplateList()
  // social
  readonly guildSkillTemplateList = new GuildSkillTemplateList()
  // shops
  readonly shopType = ShopType
  readonly shopTemplateList = new ShopTemplateList()
  readonly vipTemplateList = new VipTemplateList()
  readonly shopConditionTemplateList = new ShopConditionTemplateList()
  readonly rechargeTemplateList = new RechargeTemplateList()
  readonly payGiftTemplateList = new PayGiftTemplateList()
  readonly scoreTemplateList = new ScoreTemplateList()
  readonly privilegeTemplateList = new PrivilegeTemplateList()
  /**
   * Not to be confused with the list above it: this one comes from the card shop, the other from
   * the VIP feature.
   */
  readonly privilegeCardTemplateList = new PrivilegeCardTemplateList()
  readonly findTemplateList = new FindTemplateList()
  // dungeons
  // ladders
  // expeditions
  // growth
  // leader
  // activities
  readonly activityTempType = ActivityTempType
  readonly weekActivityAwardTemplateList = new WeekActivityAwardTemplateList()
  readonly weekActivityGiftTemplateList = new WeekActivityGiftTemplateList()
  readonly weekActivityOpenTemplateList = new WeekActivityOpenTemplateList()
  readonly weekActivityTargetTemplateList = new WeekActivityTargetTemplateList()
  readonly accRechargeGiftTemplateList = new AccRechargeGiftTemplateList()
  readonly dailyAttendanceTemplateList = new DailyAttendanceTemplateList()
  readonly gateTokenTemplateList = new GateTokenTemplateList()
  readonly sevenLoginTemplateList = new SevenLoginTemplateList()
  /**
   * Like the other lists it is built without arguments and so receives neither the hub nor the
   * driver. A list that needs one of them has to look it up later, when one of its methods is
   * called.
   */
  readonly rechargeActivityTemplateList = new RechargeActivityTemplateList()

  /**
   * The constructor does not call this, so whoever creates the hub must do so before the audio
   * types are used. Being a step of its own, it can run once the hub is in place, which the field
   * initializers above cannot count on.
   */
  init(): void {
    this.audioType.init()
  }
}
