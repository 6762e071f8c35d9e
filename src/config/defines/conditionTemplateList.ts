/*
 * Turns the define table's raw constants into numbers, rows, small objects and computed costs. A
 * getter passes a key to a reader inherited from `DefineTable` and then picks cells by position,
 * so the order of the cells in a row is a contract between the data and this code. The answer for
 * a missing row differs by getter (null, 0, -1 or 1), and some getters test for that very value.
 * Results that take more work are kept through `once` under a name of their own, while checks
 * against the server day are made anew on each call. The level formulas build on one another: a
 * value per level goes into `sum`, and the hero's cost is taken from the leader's total.
 */
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { PropertyId } from '../properties/propertyId.table'
import { ConditionType as K } from './conditionType.table'
import { DefineTable, type Row } from './defineTable'

// Keys that have no name.
const QUALITY_FIGHT = 58
const ACTIVITY_REFRESH = 171
const ACTIVITY_ROUNDS = 173
const ACTIVITY_END_WEEKDAY = 184
const UNIVERSAL_FRAGMENTS = 10001

/** Type of stage rows that belong to equipment. */
const EQUIP_STAGE = 3

/** The tunable constants of the game, each by a getter that knows the form of its value. */
export class ConditionTemplateList extends DefineTable {
  // One number
  getMaterialCopyMaxTicket = () => this.getValueNumber(K.materialTicketMax)
  /**
   * These getters are arrow functions held in fields, so they keep their `this` when passed on as
   * callbacks, but a subclass cannot reach them through `super`.
   */
  getHookMaxTime = () => this.getValueNumber(K.HookMaxTime)
  getHookOpenGate = () => this.getValueNumber(K.HookOpenGate)
  getHookAdvAddTime = () => this.getValueNumber(K.HookAdvAddTime)
  getDiChengBaoDianOpenLevel = () => this.getValueNumber(K.DiChengBaoDian_OpenLevel)
  getShiKongBaoDianOpenLevel = () => this.getValueNumber(K.ShiKongBaoDian_OpenLevel)
  getRenameCost = () => this.getValueNumber(K.RenameCost)
  getRenameMaxChars = () => this.getValueNumber(K.RenameMaxChars)
  getTalentResetCost = () => this.getValueNumber(K.TalentResetCost)
  getTalentOpenGate = () => this.getValueNumber(K.TalentOpenGate)
  getRingKeepSkillQuality = () => this.getValueNumber(K.Ring_Keep_Quality)
  getClubCreateCost = () => this.getValueNumber(K.Club_Create_Cost)
  getClubRenameCost = () => this.getValueNumber(K.Club_Rename_Cost)
  getClubLeaveCd = () => this.getValueNumber(K.Club_Leave_Cd)
  getFriendHelpAddTime = () => this.getValueNumber(K.FriendHelp_AddTime)
  getNoShowNewHeroGate = () => this.getValueNumber(K.noShowNewHeroGate)
  getStarPatternMaxSysLevel = () => this.getValueNumber(K.StarPattern_MaxSysLevel)
  getValorBattleTicketMaxCount = () => this.getValueNumber(K.ValorBattle_TicketMaxCount)
  getTempParamsLeadLevelHurt = () => this.getValueNumber(K.TempParams_LeadLevel_Hurt)
  getLeadHeroEquipMaxLevel = () => this.getValueNumber(K.MaxLevel_Lead_Hero_Equip)
  getHeroAwakeningOpenLevel = () => this.getValueNumber(K.HeroAwakening_OpenLv)
  getLeadAwakenProportion = () => this.getValueNumber(K.Lead_Awaken_Proportion)
  GetGardenRebateMultiple = () => this.getValueNumber(K.Garden_Rebate_Multiple)
  getDaiBiBeiLv = () => this.getValueNumber(K.DaiBi_BeiLv)
  /**
   * The table holds a percentage and callers get a fraction: 80 becomes 0.8, which
   * getHeroUpgradeCostGold uses directly as a factor.
   */
  getTempParamsHeroUpRoleNeedGoldPercent = () => this.getValueNumber(K.TempParams_HeroUp_RoleNeedGoldPercent) * 0.01

  /** The fragment that stands for those of any hero of a quality. */
  getUniversalFragment(quality: number): number | null {
    // The first row of the quality wins, and its second cell is the result; null means that the
    // quality has no such fragment.
    return this.getValueList2(UNIVERSAL_FRAGMENTS).find(([value]) => value === quality)?.[1] ?? null
  }

  /** A line-up with no more than this share of a gate's power, in thousandths, is hit at this rate, in percent. */
  getWeakTeamRates(): { powerShare: number; hurtRate: number } {
    const [powerShare, hurtRate] = this.getValueList(K.EenmeyHurtRate, '|')
    return { powerShare, hurtRate }
  }

  // Lists
  getRobCatFoodInfos = () => this.list(K.Rob_Cat_Food)
  getGemCopyData = () => this.list(K.Gem_Copy_Data)
  getHookQuickWatchParam = () => this.list(K.HookQuickWatch)
  /**
   * The numbers of this text stand between "|" rather than commas, so the separator has to be
   * passed along.
   */
  getAdvancePrisonTicketInfos = () => this.list(K.AdvanceTicketType, '|')
  getAdvanceFightParams = () => this.list(K.advanceFight_Params)
  getSettingEfficiencyTimes = () => this.list(K.SettingEfficiencyTime)
  getGateMonsterLevels = () => this.list(K.GateMonsterLevel)
  getCatLimitGetParams = () => this.list(K.CatHouse_Limit)
  getCatLimitPlayCatParams = () => this.list(K.CatHouse_PlayCat_Limit)
  getClubBuildLimit = () => this.list(K.Club_Build_Limit)
  getClubSkillReset = () => this.table(K.Club_Skill_Reset)
  getClubLimitWords = () => this.list(K.Club_Limit_Words)
  getShiKongMiJingFightParams = () => this.list(K.shiKongMiJingFight_Params)
  getFetterSysHeroOffsetPos = () => this.list(K.FetterSysHeroOffsetPos)

  // Rows
  getGoldEggItemGaiLv = () => this.table(K.GoldEggItemGaiLvData)
  getGoldEggDesGaiLv = () => this.table(K.GoldEggDesGaiLvData)
  getSilverEggItemGaiLv = () => this.table(K.SilverEggItemGaiLvData)
  getSilverEggDesGaiLv = () => this.table(K.SilverEggDesGaiLvData)
  getArenaChatArray = () => this.table(K.ArenaChatType)
  getMainBattleParams = () => this.table(K.Main_Battle_Params)
  getShiKongMiJingMax = () => this.table(K.ShiKongMiJingMax)
  GetGardenItemData = () => this.table(K.Garden_Item_Data)
  getActivityLoopInfoAll = () => this.table(K.Activity_Loop_Info)
  getMountDanComposeData = () => this.table(K.Mount_Compose_Data)

  // One number out of a list
  getMadeGiftDay = () => this.list(K.MakeGift_Day)[0] ?? 0
  /**
   * Also the price that getValorBattleTicketBuyPrice falls back on when no range covers the
   * purchase.
   */
  getValorBattleTicketPrice = () => this.list(K.ValorBattle_TicketFree)[1] ?? 0
  getFarmEnegyMaxLimit = () => this.list(K.Farm_Enegy_Param)[0] ?? 0
  getFarmEnegyRecoverTime = () => this.list(K.Farm_Enegy_Param)[1] ?? 0
  /**
   * The index follows the order attack, defence, hp that getRoleUpgradeRoleProps relies on; an
   * index past the end gives 0.
   */
  getTempParamsLeadLevelRoleProps = (index: number) => this.list(K.TempParams_LeadLevel_RoleProps)[index] ?? 0
  getTempParamsRoleUpNeedGold = (index: number) => this.list(K.TempParams_RoleUp_NeedGold)[index] ?? 0
  getTempParamsHeroUpFight = (index: number) => this.list(K.TempParams_HeroUp_Fight)[index] ?? 0
  getTempParamsEquipUpNeedGold = (index: number) => this.list(K.TempParams_EquipUp_NeedGold)[index] ?? 0
  getTempParamsEquipUpFight = (index: number) => this.list(K.TempParams_EquipUp_Fight)[index] ?? 0
  /** Hero stars that open a star-pattern slot. */
  getStarPatternOpenCount = (place: number) => this.table(K.StarPattern_OpenCaoCount)[place - 1]?.[0] ?? 0
  /**
   * The first row holds only the level step, by which getStartPatternExPropList divides.
   */
  getStartPatternExPropLevelFactor = () => this.table(K.StarPattern_LevelExProp)[0]?.[0] ?? 0

  // Rows by their first cell
  getDrawCardFreeTimes = (type: number) => this.last(K.DrawCardFreeTimes, type)?.slice(1) ?? null
  getGiftItemCheckRedDotNum = (categoryId: number) => this.last(K.GiftItem_Num_RedDot, categoryId)?.[1] ?? null
  getArtifactHandBookScore = (quality: number) => this.last(K.Artifact_HandBook_Score, quality)?.[1] ?? null
  getFetterLevelNeedStar = (level: number) => this.last(K.FetterSys_MaxLvs, level)?.[1] ?? null
  getFarmClubAddRate = (count: number) => this.last(K.Farm_Club_Percent, count)?.[1] ?? null
  getFightCoeByQuality = (quality: number) => this.last(QUALITY_FIGHT, quality)?.[1] ?? null
  getActivityPeriodsRound = (type: number) => this.last(ACTIVITY_ROUNDS, type)?.[1] ?? 0
  /** The weekday, 0 to 6, on which activities of the type end at the latest. */
  getActivityEndByTypeMap = (type: number) => this.last(ACTIVITY_END_WEEKDAY, type)?.[1] ?? -1
  getChatNeedLevel = (channel: number) => this.first(K.Chat_Level_Limit, channel)?.[1] ?? -1
  /**
   * The whole row comes back with the activity type still in cell 0, so the further numbers start
   * at index 1. getDrawCardFreeTimes, in contrast, cuts its key off.
   */
  getProgressAwardCost = (activityType: number) => this.first(K.ProgressAward_AddCost, activityType) ?? null
  getActivityLoopInfoBytype = (type: number) => this.first(K.Activity_Loop_Info, type) ?? null
  getMountUpExpData = (type: number) => this.first(K.Mount_UpExp_Data, type) ?? null
  getMountMaxExpByType = (type: number) => this.first(K.Mount_MaxTotalExp, type)?.[1] ?? null
  getLeaderEquipStarByType = (type: number) => this.first(K.Leader_Equip_Property_Add, type) ?? null
  /**
   * A quality without a row counts as factor 0, so the converted level is 0 rather than an error.
   */
  getStarPatternConvertLevel = (quality: number, level: number) =>
    (this.first(K.StarPattern_LevelFactor, quality)?.[1] ?? 0) * level
  getStarPatternMaxLevel = (quality: number) => this.first(K.StarPattern_LevelFactor, quality)?.[2] ?? 0

  // Shop pages
  getShopRefreshTime = (shopId: number, pageType: number) => this.last(K.ShopRefreshTime, shopId, pageType)?.[2] ?? 0
  /**
   * -1 stands for a page without auto-buy. It must stay below 0, because VIP level 0 is a valid
   * setting that hasShopAutoBuy accepts.
   */
  getShopAutoBuyVipLv = (shopId: number, pageType: number) => this.last(K.ShopAutoBuy, shopId, pageType)?.[2] ?? -1
  hasShopAutoBuy = (shopId: number, pageType: number) => this.getShopAutoBuyVipLv(shopId, pageType) >= 0
  getShopDialogLangId = (shopId: number, pageType: number) => this.last(K.ShopDialog, shopId, pageType)?.[2] ?? 0
  /** Whether the page shows the goods that the server sent rather than those of the shop table. */
  isSendRefreshShop = (shopId: number, pageType: number) => this.last(K.ShopSendRefresh, shopId, pageType) !== undefined

  // Rows by a range or a threshold
  getValorBattleTicketBuyPrice = (n: number) => this.range(K.ValorBattle_TicketBuy, n)?.[2] ?? this.getValorBattleTicketPrice()
  getIslandwarTicketPrice = (n: number) => this.range(K.Island_Tickets_Price, n)?.[2] ?? -1
  /**
   * Takes the last row whose threshold is not above the value, so thresholds have to rise. With
   * thresholds 0, 100 and 500, a value of 120 gives the third cell of the row for 100; a value
   * below the first threshold gives 0.
   */
  getHookCoinParamsState = (value: number) => this.table(K.HookCoinParams).findLast(([least]) => least <= value)?.[2] ?? 0

  /**
   * Only channels 1 and 2 have an interval; null tells the caller that the channel has none, which
   * differs from an interval of 0.
   */
  getChatIntervalByType(channel: number): number | null {
    if (channel === 1) return this.getValueNumber(K.Chat_Interval_World)
    if (channel === 2) return this.getValueNumber(K.Chat_Interval_Club)
    return null
  }

  getFriendParams(): { getGiftCount: number; freeCount: number; useMoneyCount: number } {
    // The third number is skipped by the empty slot in the pattern, so "5|2|9|30" gives 5, 2 and
    // 30. Numbers missing at the end become 0.
    const [getGiftCount = 0, freeCount = 0, , useMoneyCount = 0] = this.list(K.friend_params, '|')
    return { getGiftCount, freeCount, useMoneyCount }
  }

  /** The price of the n-th purchase of energy; the last one holds for all later ones. */
  getFarmEnegyPrice(n: number): number {
    const prices = this.list(K.Farm_Enegy_Price, '|')
    // With prices 10, 20 and 50, purchase 2 reads index 1 and costs 20, while purchase 9 is held
    // at index 2 and costs 50. Counting starts at 1: an n of 0 or an empty list leads to index -1
    // and so to 0.
    return prices[Math.min(n, prices.length) - 1] ?? 0
  }

  /** The largest count of an ad a day and its cool-down. */
  getAdInfo(adType: number): Row | null {
    // The first row is dropped before the search so that its cell cannot pass for an ad type. Of
    // several rows for one type the last wins, and its type is cut off: a row 4, 10, 60 comes back
    // as 10, 60.
    return (
      this.table(K.AD_SETTING)
        .slice(1)
        .findLast(([type]) => type === adType)
        ?.slice(1) ?? null
    )
  }

  /**
   * An unknown type gives 0, which reads as no views allowed, and is logged by knownAd.
   */
  getAdMaxCount(adType: number): number {
    return this.knownAd(adType)?.[0] ?? 0
  }

  getAdCd(adType: number): number {
    return this.knownAd(adType)?.[1] ?? 0
  }

  /**
   * Shared by the two getters above so that an unknown type is logged in one place; getAdInfo
   * itself stays silent and just returns null.
   */
  private knownAd(adType: number): Row | null {
    const ad = this.getAdInfo(adType)
    if (!ad) console.error('广告类型不存在：', adType)
    return ad
  }

  /** Shares of a stage's fight value, in ten-thousandths, that become attack, defence and hp. */
  getHeroPropCovertParams(career: number): { atkValue: number; defValue: number; hpValue: number } | null {
    // Cell 0 is the career, so the shares start at index 1. They are returned as stored, and the
    // caller has to divide by 10000: 5000 means half of the fight value.
    const row = this.last(K.HeroProp_Convert, career)
    return row ? { atkValue: row[1], defValue: row[2], hpValue: row[3] } : null
  }

  getActivityRefreshMax(type: number): { consume: number; maxNum: number } {
    // The type in cell 0 is skipped; a type without a row gives 0 for both numbers.
    const [, consume = 0, maxNum = 0] = this.last(ACTIVITY_REFRESH, type) ?? []
    return { consume, maxNum }
  }

  getStartPatternType(itemId: number): number | null {
    // The first cell is kept out of the search because it is the type, and an item id equal to a
    // type number would otherwise match. In a row 3, 501, 502 the item 502 gives type 3; if an
    // item stands in several rows, the last one counts.
    const row = this.table(K.StarPatternType).findLast(([, ...items]) => items.includes(itemId))
    if (!row) console.error(`定义表${K.StarPatternType}没配道具id`, itemId)
    return row?.[0] ?? null
  }

  getHandBookLevelUpGetScore(level: number): number {
    const rows = this.table(K.HandBook_Score)
    // Bounds are inclusive and must rise, since the first row that reaches the level is taken.
    // With rows 10, 5 and 20, 8, level 10 scores 5 and level 15 scores 8. Level 30 is past every
    // bound and falls to the last row, so it scores 8 too; an empty table gives 0.
    return (rows.find(([bound]) => level <= bound) ?? rows.at(-1))?.[1] ?? 0
  }

  /** The price of the n-th refresh, whatever the page; the last price holds for all later ones. */
  getShopRefreshCost(shopId: number, _pageType: number, n: number): number {
    const rows = this.once('refreshCosts', () => this.getValueList2(K.ShopRefresh_Cost, [';', '|']))
    const row = rows.find(([shop]) => shop === shopId)
    // The shop id fills index 0, so n serves as the index without a shift and has to start at 1.
    // For a row 7, 10, 20 the first refresh costs 10 and the fifth is held at index 2, which is
    // 20. A shop without a row costs 0.
    return row ? row[Math.min(n, row.length - 1)] : 0
  }

  /** Whether the shop is open on this day of the server; if not, `showTip` tells from which day on. */
  isShopOpenDay(shopId: number, showTip = false): boolean {
    // A shop without a row gets day 0, so it needs no entry to be open from the start.
    const day = this.last(K.ShopOpenDay, shopId)?.[1] ?? 0
    const isOpen = dataHub.serverOpenDay >= day
    if (!isOpen && showTip) managerHub.tipsManager.showFloatDesc(SharedText.opensOnServerDay, day)
    return isOpen
  }

  /** The result is kept, so only the key of the first call counts. */
  getCumulativeRechargeType(key: number): number {
    // The map keeps one row per type: a later row replaces an earlier one but stays at the earlier
    // one's place in the order.
    const types = this.once('cumulativeRecharge', () => new Map(this.getValueList2(key).map(row => [row[0], row])))
    const today = dataHub.serverOpenDay
    // Both ends of the span count as inside, and where spans overlap the first in map order wins.
    // The day is read outside the kept value, so the answer moves on as the server ages.
    for (const [type, from, to] of types.values()) if (from <= today && today <= to) return type
    return 1
  }

  getVideoBattleMaxSpeed(gateId: number): number {
    // Gates not yet reached count as speed 1, so the order of the rows does not matter and an
    // empty table still gives 1. With rows 0, 1 and 10, 2 and 30, 3, gate 12 compares 1, 1, 2, 1
    // and gives 2.
    return Math.max(1, ...this.table(K.VideoBattleSpeed).map(([gate, speed]) => (gate <= gateId ? speed : 1)))
  }

  /** Speeds in the order of the buttons. A speed that is not above the first goes in front. */
  getVideoBattleSpeedList(): Row {
    return this.once('videoSpeeds', () => {
      const speeds: number[] = []
      for (const [, speed] of this.table(K.VideoBattleSpeed)) {
        // Each speed is compared only with the one in front, so this is no full sort: 2, 3, 1
        // becomes 1, 2, 3, but 1, 3, 2 stays as it is.
        if (speeds.length === 0 || speed > speeds[0]) speeds.push(speed)
        else speeds.unshift(speed)
      }
      return speeds
    })
  }

  /** Copper exchange: gold a time, free times, and the price of the paid ones. */
  getGoldInfo() {
    return this.once('goldInfo', () => {
      // The first row gives the free count and the others are price ranges. Rows 1 and 2, 5, 20
      // and 6, 10, 50 give one free use, two ranges and a `maxTimes` of 10, taken from the last
      // range, which therefore has to be the highest. Without paid rows `maxTimes` is undefined.
      const [[freeCount = 0] = [], ...paid] = this.table(K.GOLD_DROP_TIMES)
      return {
        baseGold: this.table(K.GOLD_DROP_PARAMS)[0]?.[0] ?? 0,
        freeCount,
        countList: paid.map(([min, max, count]) => ({ min, max, count })),
        maxTimes: paid.at(-1)?.[1],
      }
    })
  }

  /** By idle-award state from 1 on: animations of the cat with their seconds, as texts. */
  getHookCatAnimInfo(): readonly (readonly (readonly string[])[])[] {
    return this.once('catAnimations', () => {
      const text = this.getValueStr(K.HookCatAnim)
      // Splits into groups, rows and cells, so index 0 of the outer list belongs to state 1. An
      // empty text is caught first, because splitting it would yield one group with a blank cell
      // instead of no groups.
      return text ? text.split(';').map(group => group.split('|').map(row => row.split(','))) : []
    })
  }

  getAdvancePrisonAwards(): readonly ItemInfo[] {
    // The items are built on the first call and then shared, so callers should treat them as
    // read-only.
    return this.once('prisonAwards', () => this.table(K.AdvancePrisonAwardType).map(([id, count]) => ItemInfo.of(id, count)))
  }

  /** Without a level, the rows of the table themselves. */
  getStarPatternPropList(level?: number): readonly Row[] {
    const rows = this.table(K.StarPattern_LevelProp)
    // With a level, new rows of just id and scaled value are built, so the table's own rows are
    // not changed.
    return level === undefined ? rows : rows.map(([id, value]) => [id, value * level])
  }

  /** Without a level, the rows themselves, with the row of the level step. */
  getStartPatternExPropList(level?: number): readonly Row[] {
    const rows = this.table(K.StarPattern_LevelExProp)
    if (level === undefined) return rows
    // Only full steps count: with a step of 10, level 25 gives 2 steps and a value of 30 becomes
    // 60. Below the first step all values are 0.
    const steps = Math.floor(level / this.getStartPatternExPropLevelFactor())
    return rows.slice(1).map(([id, value]) => [id, value * steps])
  }

  getTreasureLotteryRule(activityType: number, value: number): { actType: number; value: number; desId: number } | null {
    // A row must match both the activity type and the value; its third cell is then the text id.
    const row = this.first(K.TreasureLottery_Rule, activityType, value)
    return row ? { actType: activityType, value, desId: row[2] } : null
  }

  getTreasureLotteryAward(activityType: number, value: number): { actType: number; value: number; awardId: number } | null {
    const row = this.first(K.TreasureLottery_Award, activityType, value)
    return row ? { actType: activityType, value, awardId: row[2] } : null
  }

  // Formulas over levels

  getRoleUpgradeHurt(level: number): number {
    return this.getTempParamsLeadLevelHurt() * level
  }

  getRoleUpgradeRoleProps(level: number, propertyType: number): number {
    // The order here must match the order of the numbers in the table. The cast only lets
    // `indexOf` accept any number; a property other than these three gives -1 and so a result of
    // 0.
    const index = [PropertyId.attack, PropertyId.defence, PropertyId.hp].indexOf(propertyType as 2)
    return index < 0 ? 0 : level * this.getTempParamsLeadLevelRoleProps(index)
  }

  getRoleUpgradeCostGold(level: number): number {
    const [base = 0, factor = 0, step = 1, shift = 0, slope = 1] = this.list(K.TempParams_RoleUp_NeedGold)
    // With a positive slope the exponent shrinks as the level rises, which flattens the growth of
    // the second term below.
    const exponent = 1 + (shift - level / 100) / slope
    // The first term rises every ten levels and the second is rounded down to a multiple of 10.
    // With 100, 23.5, 5, 0.5, 10 and level 50, the exponent is 1, the terms are 100 * 5 = 500 and
    // 23.5 * 10 = 235, cut to 230, and the cost is 730.
    return base * Math.ceil(level / 10) + Math.floor((factor * Math.floor(level / step) ** exponent) / 10) * 10
  }

  getRoleTotalUpgradeCostGold(level: number): number {
    // Each of the four totals hands `sum` a name of its own along with the formula for a single
    // level.
    return this.sum('leaderCopper', level, l => this.getRoleUpgradeCostGold(l))
  }

  getHeroUpgradeCostGold(level: number): number {
    // The leader's total is scaled first and rounded up once at the end: a total of 1001 at 80
    // percent gives 800.8 and so 801.
    return Math.ceil(this.getRoleTotalUpgradeCostGold(level) * this.getTempParamsHeroUpRoleNeedGoldPercent())
  }

  getHeroUpgradeFight(level: number): number {
    return steps(this.list(K.TempParams_HeroUp_Fight), level)
  }

  getHeroTotalUpgradeFight(level: number): number {
    return this.sum('heroFight', level, l => this.getHeroUpgradeFight(l))
  }

  /** Equipment stones; the last level of an equipment stage costs what its row says. */
  getEquipUpgradeNeedGold(level: number): number {
    const stage = configHub.stageTemplateList.getNeedStoneTmpByTypeLevel(EQUIP_STAGE, level)
    // The row's price applies only when the level is exactly the stage's last; other levels, and
    // levels without a stage, use the formula below.
    if (stage?.maxLevel === level) return stage.needStageStone
    const [base = 0, step = 1, more = 0] = this.list(K.TempParams_EquipUp_NeedGold)
    // Rounds down, unlike the fight formula in `steps`: with 10, 20, 5 and level 45 there are 2
    // full steps, so the cost is 20.
    return base + Math.floor(level / step) * more
  }

  getEquipUpgradeTotalNeedGold(level: number): number {
    return this.sum('equipStones', level, l => this.getEquipUpgradeNeedGold(l))
  }

  getEquipUpgradeFight(level: number): number {
    return steps(this.list(K.TempParams_EquipUp_Fight), level)
  }

  getEquipTotalUpgradeFight(level: number): number {
    return this.sum('equipFight', level, l => this.getEquipUpgradeFight(l))
  }
}

/**
 * Rounds up, so level 1 already earns the first increment and level 0 gives the bare base. With
 * 10, 20, 5 and level 45 it counts 3 steps and gives 25. The default step of 1 keeps an empty list
 * from dividing by undefined, and the result is then 0.
 */
const steps = ([base = 0, step = 1, more = 0]: Row, level: number) => base + Math.ceil(level / step) * more
