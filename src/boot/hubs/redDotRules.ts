import { ActivityRedDotTester } from '#features/activities/activityRedDotTester'
import { SystemFirstOpenTester } from '#features/activities/systemFirstOpenTester'
import { ActivityTaskRedDotTester } from '#features/activities/week/activityTaskRedDotTester'
import { WeekActivityRedDotTester } from '#features/activities/week/weekActivityRedDotTester'
import { WonderActivityRedDotTester } from '#features/activities/welfare/wonderActivityRedDotTester'
import { CopyRedDotTester } from '#features/dungeons/copyRedDotTester'
import { MaterialCopyRedDotTester } from '#features/dungeons/material/materialCopyRedDotTester'
import { AdvancePrisonRedDotTester } from '#features/dungeons/tower/advancePrisonRedDotTester'
import { BossRedDotTester } from '#features/expeditions/boss/bossRedDotTester'
import { MineRedDotTester } from '#features/expeditions/mine/mineRedDotTester'
import { BagRedDotTester } from '#features/gear/bag/bagRedDotTester'
import { EquipRedDotTester } from '#features/gear/equip/equipRedDotTester'
import { StarPatternRedDotTester } from '#features/gear/starPattern/starPatternRedDotTester'
import { FetterSystemRedDotTester } from '#features/growth/bonds/fetterSystemRedDotTester'
import { TalentRedDotTester } from '#features/growth/talent/talentRedDotTester'
import { ChenghaoRedDotTester } from '#features/growth/title/chenghaoRedDotTester'
import { HandBookRedDotTester } from '#features/heroes/handBook/handBookRedDotTester'
import { HeroRedDotTester } from '#features/heroes/main/heroRedDotTester'
import { OnHookRedDotTester } from '#features/home/onHook/onHookRedDotTester'
import { ArenaRedDotTester } from '#features/ladders/arena/arenaRedDotTester'
import { ChosenEmperorRedDotTester } from '#features/ladders/emperor/chosenEmperorRedDotTester'
import { FarmRedDotTester } from '#features/ladders/farm/farmRedDotTester'
import { ValorBattleRedDotTester } from '#features/ladders/valor/valorBattleRedDotTester'
import { MissionRedDotTester } from '#features/profile/mission/missionRedDotTester'
import { BlindBoxRedDotTester, EggHouseRedDotTester } from '#features/shops/draw/drawRedDots'
import { GiftRedDotTester } from '#features/shops/giftRedDotTester'
import { GourmetSupplyRedDotTester } from '#features/shops/gourmet/gourmetSupplyRedDotTester'
import { FirstRechargeRedDotTester } from '#features/shops/offers/firstRechargeRedDotTester'
import { MadeGiftRedDotTester } from '#features/shops/offers/madeGiftRedDotTester'
import { BalanceShopRedDotTester, VipRedDotTester } from '#features/shops/vip/vipRedDotTester'
import { RobCatFoodRedDotTester } from '#features/social/catHouse/robCatFoodRedDotTester'
import { ChatRedDotTester } from '#features/social/chat/chatRedDotTester'
import { ClubRedDotTester } from '#features/social/club/clubRedDotTester'
import { EmailRedDotTester } from '#features/social/mail/emailRedDotTester'
import { RankAwardRedDotTester } from '#features/social/rank/rankAwardRedDotTester'
import type { RedDotRule } from '#state/redDotManager'

/**
 * Everything that lights a red dot by itself. Where several listen to the same event, they look in this order.
 */
export const redDotRules: readonly RedDotRule[] = [
  TalentRedDotTester,
  ActivityRedDotTester,
  EquipRedDotTester,
  GourmetSupplyRedDotTester,
  ClubRedDotTester,
  BossRedDotTester,
  WeekActivityRedDotTester,
  EmailRedDotTester,
  WonderActivityRedDotTester,
  EggHouseRedDotTester,
  HeroRedDotTester,
  FirstRechargeRedDotTester,
  SystemFirstOpenTester,
  BlindBoxRedDotTester,
  HandBookRedDotTester,
  GiftRedDotTester,
  MissionRedDotTester,
  BagRedDotTester,
  OnHookRedDotTester,
  CopyRedDotTester,
  RobCatFoodRedDotTester,
  VipRedDotTester,
  AdvancePrisonRedDotTester,
  MaterialCopyRedDotTester,
  ArenaRedDotTester,
  BalanceShopRedDotTester,
  ChatRedDotTester,
  RankAwardRedDotTester,
  FetterSystemRedDotTester,
  MadeGiftRedDotTester,
  ValorBattleRedDotTester,
  StarPatternRedDotTester,
  ActivityTaskRedDotTester,
  ChosenEmperorRedDotTester,
  MineRedDotTester,
  ChenghaoRedDotTester,
  FarmRedDotTester,
]
