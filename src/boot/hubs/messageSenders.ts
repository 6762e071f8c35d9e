import { VideoMessageSender } from '#battle/replay/videoMessageSender'
import { activityTabs } from '#features/activities/activityTabs'
import { ProgressAwardMessageSender } from '#features/activities/pass/progressAwardMessageSender'
import { ActivityMessageSender } from '#features/activities/week/activityMessageSender'
import { WonderActivityMessageSender } from '#features/activities/welfare/wonderActivityMessageSender'
import { CopyMessageSender } from '#features/dungeons/copyMessageSender'
import { GemCopyMessageSender } from '#features/dungeons/gemCopy/gemCopyMessageSender'
import { ShiKongMiJingMessageSender } from '#features/dungeons/secretRealm/shiKongMiJingMessageSender'
import { BossMessageSender } from '#features/expeditions/boss/bossMessageSender'
import { GardenActivityMessageSender } from '#features/expeditions/mine/gardenActivityMessageSender'
import { ResearchMessageSender } from '#features/expeditions/research/researchMessageSender'
import { SailCopyMessageSender } from '#features/expeditions/sail/sailCopyMessageSender'
import { BagMessageSender } from '#features/gear/bag/bagMessageSender'
import { EquipMessageSender } from '#features/gear/equip/equipMessageSender'
import { RingMessageSender } from '#features/gear/ring/ringMessageSender'
import { StarPatternMessageSender } from '#features/gear/starPattern/starPatternMessageSender'
import { FetterSystemMessageSender } from '#features/growth/bonds/fetterSystemMessageSender'
import { saleTabs } from '#features/growth/outfit/sale/saleTabs'
import { TalentMessageSender } from '#features/growth/talent/talentMessageSender'
import { HandBookMessageSender } from '#features/heroes/handBook/handBookMessageSender'
import { OnHookMessageSender } from '#features/home/onHook/onHookMessageSender'
import { ArenaMessageSender } from '#features/ladders/arena/arenaMessageSender'
import { ChosenEmperorMessageSender } from '#features/ladders/emperor/chosenEmperorMessageSender'
import { FarmMessageSender } from '#features/ladders/farm/farmMessageSender'
import { IslandwarMessageSender } from '#features/ladders/islandWar/islandwarMessageSender'
import { ValorBattleMessageSender } from '#features/ladders/valor/valorBattleMessageSender'
import { ElfMessageSender } from '#features/leader/elf/elfMessageSender'
import { MountMessageSender } from '#features/leader/wardrobe/mountMessageSender'
import { AdMessageSender } from '#features/payments/ads/adMessageSender'
import { HeadMessageSender } from '#features/profile/head/headMessageSender'
import { MissionMessageSender } from '#features/profile/mission/missionMessageSender'
import { DailyDealMessageSender } from '#features/shops/deals/dailyDealMessageSender'
import { BlindBoxMessageSender } from '#features/shops/draw/blindBoxMessageSender'
import { CustomTenDrawMessageSender } from '#features/shops/draw/customTenDrawMessageSender'
import { EggHouseMessageSender } from '#features/shops/draw/eggHouseMessageSender'
import { TreasureLotteryMessageSender } from '#features/shops/draw/treasureLotteryMessageSender'
import { WishBoxMessageSender } from '#features/shops/draw/wishBoxMessageSender'
import { ChaozhiGiftMessageSender } from '#features/shops/gifts/chaozhiGiftMessageSender'
import { GetGoldMessageSender } from '#features/shops/gold/getGoldMessageSender'
import { GourmetSupplyMessageSender } from '#features/shops/gourmet/gourmetSupplyMessageSender'
import { LimitStoreMessageSender } from '#features/shops/limitStore/limitStoreMessageSender'
import { MadeGiftMessageSender } from '#features/shops/offers/madeGiftMessageSender'
import { TimeLimitGiftMessageSender } from '#features/shops/offers/timeLimitGiftMessageSender'
import { XinshouTehuiMessageSender } from '#features/shops/offers/xinshouTehuiMessageSender'
import { ShopMessageSender } from '#features/shops/shop/shopMessageSender'
import { shopTabs } from '#features/shops/shopTabs'
import { CatHouseMessageSender } from '#features/social/catHouse/catHouseMessageSender'
import { ChatMessageSender } from '#features/social/chat/chatMessageSender'
import { ClubMessageSender } from '#features/social/club/clubMessageSender'
import { ClubSkillMessageSender } from '#features/social/club/skill/clubSkillMessageSender'
import { FriendMessageSender } from '#features/social/friends/friendMessageSender'
import { EmailMessageSender } from '#features/social/mail/emailMessageSender'
import { RankMessageSender } from '#features/social/rank/rankMessageSender'
import { RedDotManager } from '#state/redDotManager'
import { CommonMessageSender } from '#state/sender/commonMessageSender'
import type { Managers } from './managers'
import { redDotRules } from './redDotRules'

/**
 * The service hub: one line per message sender, grouped by the feature that owns it. They come with the infos, and
 * register their handlers with the socket of the published hub.
 */
export class MessageSenders {
  /** Its rules listen to the infos. */
  readonly redDotManager = new RedDotManager(redDotRules)
  /** Whether a panel has a picture tab now, by its id. One that is missing here needs only its open system. */
  readonly hasTab: Readonly<Record<number, () => boolean>> = { ...activityTabs, ...saleTabs, ...shopTabs }
  // core
  readonly commonMessageSender = new CommonMessageSender()
  // battle and scenes
  readonly videoMessageSender = new VideoMessageSender()
  // home
  readonly onHookMessageSender = new OnHookMessageSender()
  // heroes
  readonly handBookMessageSender = new HandBookMessageSender()
  // gear
  readonly bagMessageSender = new BagMessageSender()
  readonly equipMessageSender = new EquipMessageSender()
  readonly ringMessageSender = new RingMessageSender()
  readonly starPatternMessageSender = new StarPatternMessageSender()
  // profile
  readonly missionMessageSender = new MissionMessageSender()
  readonly headMessageSender = new HeadMessageSender()
  // social
  readonly clubMessageSender = new ClubMessageSender()
  readonly clubSkillMessageSender = new ClubSkillMessageSender()
  readonly friendMessageSender = new FriendMessageSender()
  readonly chatMessageSender = new ChatMessageSender()
  readonly catHouseMessageSender = new CatHouseMessageSender()
  readonly emailMessageSender = new EmailMessageSender()
  readonly rankMessageSender = new RankMessageSender()
  // shops
  readonly shopMessageSender = new ShopMessageSender()
  readonly limitStoreMessageSender = new LimitStoreMessageSender()
  readonly dailyDealMessageSender = new DailyDealMessageSender()
  readonly eggHouseMessageSender = new EggHouseMessageSender()
  readonly blindBoxMessageSender = new BlindBoxMessageSender()
  readonly chaozhiGiftMessageSender = new ChaozhiGiftMessageSender()
  readonly wishBoxMessageSender = new WishBoxMessageSender()
  readonly treasureLotteryMessageSender = new TreasureLotteryMessageSender()
  readonly gourmetSupplyMessageSender = new GourmetSupplyMessageSender()
  readonly adMessageSender = new AdMessageSender()
  readonly getGoldMessageSender = new GetGoldMessageSender()
  readonly timeLimitGiftMessageSender = new TimeLimitGiftMessageSender()
  readonly customTenDrawMessageSender = new CustomTenDrawMessageSender()
  readonly xinshouTehuiMessageSender = new XinshouTehuiMessageSender()
  readonly madeGiftMessageSender = new MadeGiftMessageSender()
  // dungeons
  readonly copyMessageSender = new CopyMessageSender()
  readonly shiKongMiJingMessageSender = new ShiKongMiJingMessageSender()
  readonly gemCopyMessageSender = new GemCopyMessageSender()
  // ladders
  readonly arenaMessageSender = new ArenaMessageSender()
  readonly islandwarMessageSender = new IslandwarMessageSender()
  readonly farmMessageSender = new FarmMessageSender()
  readonly valorBattleMessageSender = new ValorBattleMessageSender()
  readonly chosenEmperorMessageSender = new ChosenEmperorMessageSender()
  // expeditions
  readonly bossMessageSender = new BossMessageSender()
  readonly sailCopyMessageSender = new SailCopyMessageSender()
  readonly researchMessageSender = new ResearchMessageSender()
  readonly gardenActivityMessageSender = new GardenActivityMessageSender()
  // growth
  readonly talentMessageSender = new TalentMessageSender()
  readonly fetterSystemMessageSender = new FetterSystemMessageSender()
  // leader
  readonly mountMessageSender = new MountMessageSender()
  readonly elfMessageSender = new ElfMessageSender()
  // activities
  readonly wonderActivityMessageSender = new WonderActivityMessageSender()
  readonly activityMessageSender = new ActivityMessageSender()
  readonly progressAwardMessageSender = new ProgressAwardMessageSender()
}

export type ManagerHub = Managers & MessageSenders
