import { EventType as E } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemId } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { GridMode } from '#features/dungeons/gemCopy/messages'
import { realmStage } from '#features/dungeons/secretRealm/realmRules'
import { sailSettings } from '#features/expeditions/sail/sailRules'
import { configHub, dataHub, managerHub } from '#hubs'
import { BossSystem } from '#state/systemOpenTester'
import { HomeText } from '../homeText.table'
import type { CopyTypeTemplateList } from './copyTypeTemplateList'

/** Counts down to `until`, in seconds of server time. After that the rank line shows `ended`. */
interface Countdown {
  until: number
  ended?: () => string
}
export type StatusLine = string | number | Countdown

/** The differences between the entries of the hub. */
interface ModeEntry {
  redDots: readonly number[]
  guideStep?: number
  /** Events that redraw the entry. */
  events(): readonly (readonly [source: EventDispatcherBase, ...events: string[]])[]
  /** Requests the mode's data: when the hub opens, after a visit to the mode, and on a new day unless `askNewDay` exists. */
  ask?(): void
  askNewDay?(): void
  /** If a title is missing, the text of the view stays. */
  titles(): readonly [time?: string, rank?: string]
  lines(): readonly [time: StatusLine, rank: StatusLine]
  rankColor?(): string
  /** While this panel is locked, the entry tells the player so and does not open the link. */
  guarded?: number
  /** Returns true if the tap was handled and the link must not be opened. */
  tap?(): boolean
}

const [NOT_RANKED, ENDED, NOT_OPEN, CARTS_READY] = [HomeText.unranked, HomeText.over, HomeText.notOpen, HomeText.ready]
const ARENA_RANKS = 100
const BOSS_RANKS = 49
const NO_LINE_UP = -1

const rankText = (rank: number | null, last = Number.POSITIVE_INFINITY) =>
  rank && rank <= last ? text(SharedText.rank, rank) : text(NOT_RANKED)
const ownRank = (type: number) => rankText(dataHub.rankInfo.getSelfRankNumber(type))
/** Empty while the server has not named the time. */
const untilEnded = (until: number): StatusLine => (until > 0 ? { until, ended: () => text(ENDED) } : '')
const untilMidnight = (): Countdown => ({ until: dataHub.systemDateInfo.getHourTimeByStamp(undefined, 24) - 1 })
const titled = (time: number, rank?: number) => () => [text(time), rank ? text(rank) : undefined] as const

function valorGrade(): string {
  const { valorBattleInfo } = dataHub
  return valorBattleInfo.hasDuan() ? valorBattleInfo.getCurDuanName() : text(HomeText.noTier)
}

type ModeKey = Extract<keyof CopyTypeTemplateList, `${string}_ID`>

const ENTRIES: Readonly<Record<ModeKey, ModeEntry>> = {
  ARENA_ID: {
    redDots: [RedDot.arenaFight],
    guideStep: GuideStep.Juedouchang_Tab,
    events: () => [[dataHub.arenaInfo, E.Arena_SeasonTime, E.Arena_SelfRank]],
    ask: () => managerHub.arenaMessageSender.sendEndTimes(),
    titles: () => [],
    lines: () => [untilEnded(dataHub.arenaInfo.awardSeasonEndTimes), rankText(dataHub.arenaInfo.myRank, ARENA_RANKS)],
  },
  ADVANCEPRISON_ID: {
    redDots: [RedDot.advancePrison],
    guideStep: GuideStep.DixiaMicheng_Tab,
    events: () => [
      [dataHub.advancePrisonInfo, E.Advance_Prison_Info, E.Advance_Prison_Count],
      [dataHub.rankInfo, E.Rank_Self_Update],
    ],
    ask() {
      managerHub.copyMessageSender.sendAdvancePrisonUpdateInfo()
      managerHub.rankMessageSender.sendRankSelf(dataHub.advancePrisonInfo.rankType)
    },
    titles: titled(HomeText.allPassed, SharedText.ownRank),
    lines: () => [
      text(SharedText.floor, Math.max(0, dataHub.advancePrisonInfo.towerId)),
      ownRank(dataHub.advancePrisonInfo.rankType),
    ],
  },
  MATERIAL_ID: {
    redDots: [RedDot.materialCopy],
    guideStep: GuideStep.ShiluoMijing_Tab,
    events: () => [[dataHub.materialCopyInfo, E.Material_Copy_Info, E.Material_Copy_Count]],
    ask: () => managerHub.copyMessageSender.sendMaterialCopyInfo(),
    titles: titled(HomeText.timeLeft, HomeText.tickets),
    lines: () => [untilEnded(dataHub.materialCopyInfo.getMaxEndTime()), dataHub.materialCopyInfo.ticketCount],
    guarded: P.materialCopyMainPanel,
  },
  BOSS_ID: {
    redDots: [RedDot.dayBoss, RedDot.weekBoss, RedDot.clubBoss],
    guideStep: GuideStep.Boss_Tab,
    events: () => [
      [dataHub.bossInfo, E.Boss_Info_Update],
      [dataHub.clubInfo, E.Club_Info],
    ],
    ask() {
      managerHub.bossMessageSender.sendBossInfo(configHub.bossTemplateList.DAY_TYPE)
      managerHub.bossMessageSender.sendBossInfo(configHub.bossTemplateList.WEEK_TYPE)
    },
    askNewDay: () => managerHub.bossMessageSender.sendBossInfo(configHub.bossTemplateList.DAY_TYPE),
    titles: titled(HomeText.bossRefresh),
    lines() {
      if (!managerHub.systemOpenTester.isCanShow(P.bossMainPanel, false, BossSystem.day)) return [text(NOT_OPEN), text(NOT_OPEN)]
      const { endTime, selfRank } = dataHub.bossInfo.dayBossInfoData
      return [{ until: endTime }, rankText(selfRank, BOSS_RANKS)]
    },
  },
  SHIKONGMIJING_ID: {
    redDots: [RedDot.shiKongMiJingTodayAward, RedDot.shiKongMiJingTodayFight],
    guideStep: GuideStep.ShikongHuanyu_Tab,
    events: () => [
      [dataHub.shiKongMiJingInfo, E.ShikongMiJing_Info, E.ShikongMiJing_FirstPassAward],
      [dataHub.rankInfo, E.Rank_Self_Update],
    ],
    ask() {
      managerHub.shiKongMiJingMessageSender.sendSelf()
      managerHub.rankMessageSender.sendRankSelf(dataHub.shiKongMiJingInfo.rankType)
    },
    titles: titled(HomeText.progress, HomeText.ownRank),
    lines: () => [realmStage(dataHub.shiKongMiJingInfo.getCurFloorId()).join('-'), ownRank(dataHub.shiKongMiJingInfo.rankType)],
  },
  GEM_ID: {
    redDots: [RedDot.gemCopyHp, RedDot.gemCopyAward, RedDot.gemCopySui],
    guideStep: GuideStep.GemCopy_Tab,
    events: () => [
      [dataHub.gemCopyInfo, E.Gem_Copy_Hp_Update, E.Gem_Copy_Score_Update],
      [dataHub.selfPlayerInfo, E.Vip_Info_Update],
    ],
    askNewDay() {
      if (isSystemOpen(P.gemCopyMainPanel)) managerHub.gemCopyMessageSender.sendOpenDot(GridMode.whole)
    },
    titles: titled(HomeText.energyLeft, HomeText.score),
    lines: () => [dataHub.gemCopyInfo.curLeftHp, dataHub.gemCopyInfo.curScore],
  },
  VALOR_ID: {
    redDots: [RedDot.valorBattle],
    guideStep: GuideStep.Valor_Tab,
    events: () => [[dataHub.valorBattleInfo, E.ValorBattle_UpdateTime, E.ValorBattle_UpdateRank]],
    titles: () => [
      text(dataHub.valorBattleInfo.isSettleDay() ? HomeText.seasonSettlement : HomeText.daySettlement),
      text(HomeText.currentTier),
    ],
    lines() {
      const valor = dataHub.valorBattleInfo
      if (valor.isResulting()) return [text(HomeText.settling), valorGrade()]
      const secondsLeft = valor.isSettleDay() ? valor.getRemainSeasonEndTime() : valor.getRemainDayEndTime()
      return [{ until: now() + secondsLeft, ended: valorGrade }, valorGrade()]
    },
    guarded: P.valorBattleMainPanel,
    tap() {
      const valor = dataHub.valorBattleInfo
      const mustWait = valor.isSettleDay() && valor.isResulting() && !valor.hasDuan()
      if (mustWait) managerHub.tipsManager.showFloatDesc(HomeText.seasonSettles)
      return mustWait
    },
  },
  SAIL_ID: {
    redDots: [RedDot.sailAwardRed, RedDot.sailCountRed],
    guideStep: GuideStep.Sail_Tab,
    events: () => [[dataHub.sailInfo, E.Sail_Main_Info_Update]],
    titles: titled(HomeText.towerProgress, HomeText.triesLeft),
    lines() {
      const { mainChapterId, mainGateId, currentPassTimes } = dataHub.sailInfo
      return [`${mainChapterId}-${mainGateId}`, sailSettings().passesPerDay - currentPassTimes]
    },
    guarded: P.sailCopySelectPanel,
    tap() {
      managerHub.sailCopyMessageSender.sendEnterSail(dataHub.sailInfo.currentInsideId)
      return true
    },
  },
  MINE_ID: {
    redDots: [
      RedDot.researchRed,
      RedDot.mineBoonRed,
      RedDot.mineCarRed,
      RedDot.mineCarTeamRed,
      RedDot.mineDaoRed,
      RedDot.mineAutoRed,
      RedDot.gardenActivityGiftRed,
      RedDot.gardenMonthlyCardRed,
      RedDot.gardenActivityBaoDianRed,
    ],
    guideStep: GuideStep.Mine_Tab,
    events: () => [[dataHub.mineInfo, E.Mine_Time_Reply_Update, E.Mine_Item_LIst_Update]],
    titles: () => ['镰刀数量', '车队回复'],
    lines: () => [
      dataHub.itemInfoList.getItemCount(ItemId.LIAN_DAO_ID),
      { until: dataHub.mineInfo.carTeamUseTime, ended: () => text(CARTS_READY) },
    ],
    guarded: P.mineMainPanel,
  },
  COMMON_ID: {
    redDots: [RedDot.commonCopy],
    guideStep: GuideStep.CommonCopy_Tab,
    events: () => [[dataHub.commonCopyInfo, E.Common_Copy_Data_Update]],
    titles: () => ['重置倒计时', '剩余总次数'],
    lines: () => [untilMidnight(), dataHub.commonCopyInfo.getAllLeftTimes()],
  },
  LEADER_ID: {
    redDots: [RedDot.leaderCopyFight],
    guideStep: GuideStep.LeaderCopy_Tab,
    events: () => [[dataHub.leaderCopyInfo, E.Leader_Copy_Left_Life]],
    titles: () => ['重置倒计时', '可出战英雄'],
    lines() {
      const heroesLeft = dataHub.leaderCopyInfo.leftLiveCount
      return [untilMidnight(), heroesLeft === NO_LINE_UP ? '未上阵' : `${heroesLeft}个`]
    },
    rankColor: () => (dataHub.leaderCopyInfo.leftLiveCount === 0 ? '#ff0000' : '#7b4921'),
  },
}

/** By the id of a row of the copy-type table. */
export function modeEntry(id: number): ModeEntry | undefined {
  const key = (Object.keys(ENTRIES) as ModeKey[]).find(name => configHub.copyTypeTemplateList[name] === id)
  return key && ENTRIES[key]
}
