/*
 * Puts sets of constants on the hub object, each field pointing at the imported value itself and
 * not at a copy. Hub's constructor runs before these fields are set, and the fields of the
 * subclass ConfigHub come after them, so its initializers could already read them.
 */
import { VideoConst } from '#battle/replay/videoConst.table'
import { NumType } from '#config/battle/numType'
import { SceneConst } from '#config/battle/sceneConst.table'
import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import { GuideType } from '#config/guide/guideType'
import { RoleType } from '#config/heroes/roleType'
import { AwardGetType } from '#config/items/awardGetType.table'
import { ItemStateType } from '#config/items/itemStateType'
import { AlertType } from '#config/panels/alertType'
import { TriggerType } from '#config/panels/triggerType.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyType } from '#config/properties/propertyType'
import { ActivityTempType } from '#features/activities/week/activityTempType'
import { SailType } from '#features/expeditions/sail/sailType.table'
import { IconId } from '#features/home/icons/iconId.table'
import { AdType } from '#features/payments/ads/adType.table'
import { SettingType } from '#features/profile/settings/settingType'
import { ShopType } from '#features/shops/shop/shopType'
import { ChannelType } from '#features/social/chat/channelType'
import { MessageType } from '#net/messageType.table'
import { UpBattleType } from '#state/upBattleType.table'
import { Hub } from './hubBase'

/** The constants among the configuration. Code imports them where it needs them, and `configHub` does not offer them. */
export class Constants extends Hub {
  readonly upBattleType = UpBattleType
  readonly triggerType = TriggerType
  /**
   * The only one of these tables that comes from #net, so loading this class loads that module
   * too.
   */
  readonly messageType = MessageType
  readonly eventType = EventType
  readonly guideType = GuideType
  readonly uiConst = UIConst
  readonly numType = NumType
  readonly itemStateType = ItemStateType
  /**
   * ConfigHub builds conditionTemplateList from a class in the same folder.
   */
  readonly conditionType = ConditionType
  readonly alertType = AlertType
  readonly sceneConst = SceneConst
  readonly propertyType = PropertyType
  readonly videoConst = VideoConst
  readonly iconId = IconId
  readonly roleType = RoleType
  readonly awardGetType = AwardGetType
  readonly settingType = SettingType
  readonly channelType = ChannelType
  /**
   * Comes from the payments features, as adInfo in the data hub does.
   */
  readonly adType = AdType
  readonly shopType = ShopType
  readonly sailType = SailType
  /**
   * These fields are readonly for the compiler only; at run time nothing here freezes them.
   */
  readonly activityTempType = ActivityTempType
}
