/*
 * Builds the state of the single features, which joins the data hub after the start. addFeatures
 * creates one Infos and passes it to setFields together with dataHub, so this object mainly
 * carries fields, and other code reads them through the hub. Each info is built without arguments
 * and without a reference to another, in the order written. The DataHub type at the end joins
 * these fields with the core state. That type holds from the beginning, so the compiler will not
 * warn about code that reads an info before addFeatures has run.
 */
import { VideoList } from '#battle/replay/videoList'
import { EasterEggInfo } from '#features/activities/pages/easterEggInfo'
import { ProgressAwardInfo } from '#features/activities/pass/progressAwardInfo'
import { GrowthTrainInfo } from '#features/activities/train/growthTrainInfo'
import { AdventureTripInfo } from '#features/activities/trip/adventureTripInfo'
import { ActivityInfo } from '#features/activities/week/activityInfo'
import { WonderActivityInfo } from '#features/activities/welfare/wonderActivityInfo'
import { CommonCopyInfo } from '#features/dungeons/commonCopy/commonCopyInfo'
import { GemCopyInfo } from '#features/dungeons/gemCopy/gemCopyInfo'
import { LeaderCopyInfo } from '#features/dungeons/leaderCopy/leaderCopyInfo'
import { MaterialCopyInfo } from '#features/dungeons/material/materialCopyInfo'
import { ShiKongMiJingInfo } from '#features/dungeons/secretRealm/shiKongMiJingInfo'
import { AdvancePrisonInfo } from '#features/dungeons/tower/advancePrisonInfo'
import { BossInfo } from '#features/expeditions/boss/bossInfo'
import { GardenActivityInfo } from '#features/expeditions/mine/gardenActivityInfo'
import { MineInfo } from '#features/expeditions/mine/mineInfo'
import { ResearchInfo } from '#features/expeditions/research/researchInfo'
import { SailInfo } from '#features/expeditions/sail/sailInfo'
import { GemInfoList } from '#features/gear/gem/gemInfoList'
import { RingInfo } from '#features/gear/ring/ringInfo'
import { StarPatternInfo } from '#features/gear/starPattern/starPatternInfo'
import { FetterSystemInfo } from '#features/growth/bonds/fetterSystemInfo'
import { CollectionInfo } from '#features/growth/collection/collectionInfo'
import { RoleShapeInfo } from '#features/growth/outfit/roleShapeInfo'
import { GongMingInfo } from '#features/growth/resonance/gongMingInfo'
import { TalentInfo } from '#features/growth/talent/talentInfo'
import { ChenghaoInfo } from '#features/growth/title/chenghaoInfo'
import { TitleInfo } from '#features/growth/title/titleInfo'
import { HandBookInfo } from '#features/heroes/handBook/handBookInfo'
import { IconInfo } from '#features/home/icons/iconInfo'
import { OnHookInfo } from '#features/home/onHook/onHookInfo'
import { ArenaInfo } from '#features/ladders/arena/arenaInfo'
import { ChosenEmperorInfoList } from '#features/ladders/emperor/chosenEmperorInfoList'
import { FarmInfo } from '#features/ladders/farm/farmInfo'
import { IslandwarInfo } from '#features/ladders/islandWar/islandwarInfo'
import { ValorBattleInfo } from '#features/ladders/valor/valorBattleInfo'
import { ElfInfo } from '#features/leader/elf/elfInfo'
import { MountInfo } from '#features/leader/wardrobe/mountInfo'
import { AdInfo } from '#features/payments/ads/adInfo'
import { MissionInfoList } from '#features/profile/mission/missionInfoList'
import { DailyDealInfo } from '#features/shops/deals/dailyDealInfo'
import { BlindBoxInfo } from '#features/shops/draw/blindBoxInfo'
import { CustomTenDrawInfo } from '#features/shops/draw/customTenDrawInfo'
import { EggHouseInfo } from '#features/shops/draw/eggHouseInfo'
import { TreasureLotteryInfo } from '#features/shops/draw/treasureLotteryInfo'
import { WishBoxInfo } from '#features/shops/draw/wishBoxInfo'
import { ChaozhiGiftInfo } from '#features/shops/gifts/chaozhiGiftInfo'
import { GetGoldInfo } from '#features/shops/gold/getGoldInfo'
import { GourmetSupplyInfo } from '#features/shops/gourmet/gourmetSupplyInfo'
import { LimitStoreInfo } from '#features/shops/limitStore/limitStoreInfo'
import { MadeGiftInfo } from '#features/shops/offers/madeGiftInfo'
import { TimeLimitGiftInfo } from '#features/shops/offers/timeLimitGiftInfo'
import { XinshouTehuiInfo } from '#features/shops/offers/xinshouTehuiInfo'
import { ShopInfo } from '#features/shops/shop/shopInfo'
import { VipInfo } from '#features/shops/vip/vipInfo'
import { CatHourseInfo } from '#features/social/catHouse/catHourseInfo'
import { ChatInfo } from '#features/social/chat/chatInfo'
import { ClubInfo } from '#features/social/club/clubInfo'
import { ClubSkillInfo } from '#features/social/club/skill/clubSkillInfo'
import { FriendInfo } from '#features/social/friends/friendInfo'
import { EmailInfo } from '#features/social/mail/emailInfo'
import { RankInfo } from '#features/social/rank/rankInfo'
import { EquipInfoList } from '#state/equipInfoList'
import { Gains } from '#state/gains'
import { HeroInfoList } from '#state/heroInfoList'
import { ItemInfoList } from '#state/itemInfoList'
import { LostAnswers } from '#state/lostAnswers'
import type { CoreData } from './startInfos'

/**
 * The state hub: one line per info, grouped by the feature that owns it. They come while the player looks at the log-in
 * view. Nothing built here may use a hub in its constructor.
 */
export class Infos {
  // core
  readonly itemInfoList = new ItemInfoList()
  readonly heroInfoList = new HeroInfoList()
  readonly equipInfoList = new EquipInfoList()
  /**
   * The five fields of this group come from #state; the groups below take their classes mostly
   * from #features.
   */
  readonly gains = new Gains()
  readonly lostAnswers = new LostAnswers()
  // battle and scenes
  readonly videoList = new VideoList()
  // home
  readonly iconInfo = new IconInfo()
  /**
   * Its template list is onHookTemplateList in the configuration hub, from the same folder.
   */
  readonly onHookInfo = new OnHookInfo()
  // heroes
  readonly handBookInfo = new HandBookInfo()
  // gear
  readonly ringInfo = new RingInfo()
  /**
   * Comes from the gear features; the state of the gem dungeon is gemCopyInfo further down.
   */
  readonly gemInfoList = new GemInfoList()
  readonly starPatternInfo = new StarPatternInfo()
  // profile
  readonly missionInfoList = new MissionInfoList()
  // social
  readonly clubInfo = new ClubInfo()
  /**
   * The configuration calls the same feature a guild: guildSkillTemplateList comes from the club
   * folder too.
   */
  readonly clubSkillInfo = new ClubSkillInfo()
  readonly friendInfo = new FriendInfo()
  readonly chatInfo = new ChatInfo()
  readonly emailInfo = new EmailInfo()
  readonly rankInfo = new RankInfo()
  /**
   * Spelled Hourse in both field and class, although the folder is catHouse. Readers must use this
   * spelling.
   */
  readonly catHourseInfo = new CatHourseInfo()
  // shops
  readonly shopInfo = new ShopInfo()
  readonly limitStoreInfo = new LimitStoreInfo()
  readonly dailyDealInfo = new DailyDealInfo()
  readonly eggHouseInfo = new EggHouseInfo()
  readonly blindBoxInfo = new BlindBoxInfo()
  readonly chaozhiGiftInfo = new ChaozhiGiftInfo()
  readonly wishBoxInfo = new WishBoxInfo()
  readonly treasureLotteryInfo = new TreasureLotteryInfo()
  readonly gourmetSupplyInfo = new GourmetSupplyInfo()
  readonly getGoldInfo = new GetGoldInfo()
  /**
   * Comes from the payments features and is grouped with the shops here.
   */
  readonly adInfo = new AdInfo()
  readonly vipInfo = new VipInfo()
  readonly timeLimitGiftInfo = new TimeLimitGiftInfo()
  /**
   * Comes from the activities folder, not from the draw folder of eggHouseInfo, so the two egg
   * names belong to different features.
   */
  readonly easterEggInfo = new EasterEggInfo()
  readonly customTenDrawInfo = new CustomTenDrawInfo()
  readonly xinshouTehuiInfo = new XinshouTehuiInfo()
  readonly madeGiftInfo = new MadeGiftInfo()
  // dungeons
  readonly advancePrisonInfo = new AdvancePrisonInfo()
  /**
   * Spelled MiJing, while the template list of the same folder is shiKongMingJingTemplateList.
   */
  readonly shiKongMiJingInfo = new ShiKongMiJingInfo()
  readonly materialCopyInfo = new MaterialCopyInfo()
  readonly gemCopyInfo = new GemCopyInfo()
  readonly commonCopyInfo = new CommonCopyInfo()
  readonly leaderCopyInfo = new LeaderCopyInfo()
  // ladders
  readonly arenaInfo = new ArenaInfo()
  /**
   * Written with a small w, unlike the islandWar lists of the configuration hub.
   */
  readonly islandwarInfo = new IslandwarInfo()
  readonly farmInfo = new FarmInfo()
  /**
   * Goes by folder with txohTemplateList, which shares no word with it.
   */
  readonly chosenEmperorInfoList = new ChosenEmperorInfoList()
  readonly valorBattleInfo = new ValorBattleInfo()
  // expeditions
  readonly bossInfo = new BossInfo()
  readonly sailInfo = new SailInfo()
  readonly researchInfo = new ResearchInfo()
  readonly mineInfo = new MineInfo()
  /**
   * Comes from the mine folder, so changes to the mine may concern both this field and mineInfo.
   */
  readonly gardenActivityInfo = new GardenActivityInfo()
  // growth
  readonly talentInfo = new TalentInfo()
  readonly roleShapeInfo = new RoleShapeInfo()
  readonly fetterSystemInfo = new FetterSystemInfo()
  readonly titleInfo = new TitleInfo()
  /**
   * Shares the title folder with titleInfo, yet is a separate object with a separate template
   * list, chenghaoTemplateList.
   */
  readonly chenghaoInfo = new ChenghaoInfo()
  readonly gongMingInfo = new GongMingInfo()
  /**
   * The lists from the same folder are named treasure in the configuration hub.
   */
  readonly collectionInfo = new CollectionInfo()
  // leader
  readonly mountInfo = new MountInfo()
  readonly elfInfo = new ElfInfo()
  // activities
  readonly wonderActivityInfo = new WonderActivityInfo()
  readonly activityInfo = new ActivityInfo()
  /**
   * Called award here and reward in progressRewardTemplateList, though both come from the pass
   * folder.
   */
  readonly progressAwardInfo = new ProgressAwardInfo()
  readonly growthTrainInfo = new GrowthTrainInfo()
  readonly adventureTripInfo = new AdventureTripInfo()
}

/**
 * A field name found in both parts would have to satisfy both types at once, so names should stay
 * unique across them. CoreData is imported as a type only, so this module does not load startInfos
 * at run time. A new field in Infos appears in DataHub without a change here.
 */
export type DataHub = CoreData & Infos
