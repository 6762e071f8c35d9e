import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields, type FieldsOf, setFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { islandPages } from '#features/activities/week/eventPages'
import { configHub, dataHub, managerHub } from '#hubs'
import type { IslandWarAwardTemplateInfo } from './islandWarAwardTemplateList'
import { IslandwarPlayerInfo } from './islandwarPlayerInfo'
import { IslandAwardType } from './islandwarRules'
import type * as M from './messages'

export type IslandwarResultInfo = NonNullable<Infer<typeof M.IslandFightMessage>['result']>

type Ranked = NonNullable<Infer<typeof M.IslandOpenMessage>['ranked']>[number]

const FIRST_STAGE = 1
export const LAST_STAGE = 3
/** The war's panels, in the order in which they are closed. */
const PANELS = [
  P.islandwarFirstPanel,
  P.islandwarMainPanel,
  P.islandwarDuanAwardPanel,
  P.islandwarFightLogPanel,
  P.islandwarFightPanel,
  P.islandwarSeasonAwardPanel,
]

/** The island war: its stage, the player's tier and rank, and the possible opponents. */
export class IslandwarInfo extends EventDispatcherBase {
  // Kinds of matches: 1 by score, 2 by rank, 3 the top of the ladder.
  readonly ISLANDWAR_DUAN_LEVEL_MATCH_TYPE_1 = 1
  readonly ISLANDWAR_DUAN_LEVEL_MATCH_TYPE_2 = 2
  readonly ISLANDWAR_DUAN_LEVEL_MATCH_TYPE_3 = 3

  /** 0 = closed, 1 = preparation, 2 = open, 3 = open only to players with a duan. */
  currentStage = 0
  /** In seconds of server time. */
  currentEndTime?: number

  curDuanType?: number
  curPlayerCount?: number
  underRankEnemyList?: IslandwarPlayerInfo[]
  xingyaoEnemyList?: IslandwarPlayerInfo[]
  /** By rank. */
  readonly kingEnemyList = new Map<number, IslandwarPlayerInfo>()
  /** Whether the player is among the first three. */
  currentIsInFront?: boolean

  myDuanLevel?: number
  myScore?: number
  myRank?: number
  myBestDuanLevel?: number
  /** Ids of the claimed duan awards. */
  myHasGetIds: number[] = []

  freeRefreshTimes = 0
  freeTicketTimes = 0
  hasBuyTicketTimes = 0
  // Daily boxes.
  curDayCanGetTimes = 0
  curDayHasGetTimes = 0

  isFighting?: boolean
  curPerpareInfo?: IslandwarPlayerInfo
  curResultInfo?: IslandwarResultInfo
  /** Set when the event's pass has something new; lights its dot once. */
  baodianRedDot = false

  // What the server tells

  setTime(stage: number, endTime: number): void {
    this.currentStage = stage
    this.currentEndTime = endTime
    this.event(EventType.Islandwar_Open_Stage)
    if (!this.isShowIcon()) this.leave()
    this.checkShowActivityGiftRed()
  }

  updateOpenInfo(told: Infer<typeof M.IslandOpenMessage>): void {
    this.curDuanType = told.kind
    if (told.opponents) {
      this.curPlayerCount = told.playerCount
      this.underRankEnemyList = told.opponents.map(playerOf)
    }
    if (told.ranked) this.xingyaoEnemyList = told.ranked.map(figureOf)
    if (told.front) this.updateKings(told.front.map(figureOf), told.others!.map(playerOf))
    this.event(EventType.Islandwar_Enemy_Update)
  }

  updateDuanInfo(duanLevel: number, score: number, rank: number): void {
    this.myDuanLevel = duanLevel
    this.myScore = score
    this.myRank = rank
    this.event(EventType.Islandwar_My_Duan_Update)
    this.event(EventType.Islandwar_Open_Stage)
  }

  updateRefresh(times: number): void {
    this.freeRefreshTimes = times
    this.event(EventType.Islandwar_My_Refresh_Update)
  }

  updateTicket(free: number, bought: number): void {
    this.freeTicketTimes = free
    this.hasBuyTicketTimes = bought
    this.event(EventType.Islandwar_Ticket_Update)
  }

  updatePerpare({ serverNick, clubNick, heroes }: Infer<typeof M.IslandPrepareMessage>): void {
    this.curPerpareInfo ??= new IslandwarPlayerInfo()
    setFields(this.curPerpareInfo, { serverNick, clubNick })
    for (const { place, templateId, star, stage, level } of heroes)
      this.curPerpareInfo.setHero(place, templateId, star, stage, level)
  }

  /** Stores the result until the replay ends. Without a result no fight took place. */
  updateFight({ result }: Infer<typeof M.IslandFightMessage>): void {
    if (result) this.curResultInfo = result
  }

  updateFightLog(fights: Infer<typeof M.IslandLogMessage>['fights']): void {
    this.event(EventType.Islandwar_Fight_Log_Update, [fights.map(playerOf)])
  }

  updateDuanAward({ bestDuan, claimed }: Infer<typeof M.IslandDuanAwardMessage>): void {
    this.myBestDuanLevel = bestDuan
    this.myHasGetIds = claimed
    this.checkCanGetAward()
    this.event(EventType.Islandwar_Duan_Award_Update)
  }

  updateDayAward({ earned, claimed }: Infer<typeof M.IslandDayAwardMessage>): void {
    this.curDayCanGetTimes = earned
    this.curDayHasGetTimes = claimed
    this.checkCanGetAward()
    this.event(EventType.Islandwar_Day_Award_Update)
  }

  isShowIcon(): boolean {
    return (
      isSystemOpen(P.islandwarMainPanel) &&
      this.currentStage !== 0 &&
      (this.currentEndTime ?? 0) > now() &&
      !(this.myDuanLevel === undefined && this.currentStage === LAST_STAGE)
    )
  }

  canClaimDuanAward({ id, conditions: [duan] }: IslandWarAwardTemplateInfo): boolean {
    return this.myBestDuanLevel !== undefined && duan <= this.myBestDuanLevel && !this.myHasGetIds.includes(id)
  }

  hasDuanAward(): boolean {
    return configHub.islandWarAwardTemplateList.getListByType(IslandAwardType.duan).some(row => this.canClaimDuanAward(row))
  }

  checkCanGetAward(): void {
    managerHub.redDotManager.show(RedDot.islandwarAward, this.curDayCanGetTimes > this.curDayHasGetTimes || this.hasDuanAward())
  }

  // The event beside the war

  getTianYuZhengBaPanelOpen(panelId: number): boolean {
    return islandPages.isOpen(panelId)
  }

  getTianYuZhengBaActivityOpen(): boolean {
    return islandPages.isSomeOpen()
  }

  getOpenPanelid(): number {
    return islandPages.panelToOpen()
  }

  checkShowActivityGiftRed(): void {
    if (this.currentStage === FIRST_STAGE || !islandPages.areAllRunning()) {
      islandPages.clearDots()
      return
    }
    islandPages.showGiftDot()
    if (this.baodianRedDot) islandPages.showPassDot()
    this.baodianRedDot = false
  }

  clear(): void {
    clearFields(this)
  }

  private forgetStanding(): void {
    this.myDuanLevel = undefined
    this.myScore = undefined
    this.myRank = undefined
    this.myBestDuanLevel = undefined
    this.myHasGetIds = []
    this.curDayCanGetTimes = 0
    this.curDayHasGetTimes = 0
  }

  /** Closes all panels of the war when it is over for this player. */
  private leave(): void {
    this.forgetStanding()
    for (const panelId of PANELS) managerHub.uiManager.closePanel(panelId)
  }

  private updateKings(front: IslandwarPlayerInfo[], others: IslandwarPlayerInfo[]): void {
    const { userId } = dataHub.selfPlayerInfo
    this.currentIsInFront = front.some(player => player.userId === userId) || undefined
    this.kingEnemyList.clear()
    for (const player of [...front, ...others]) this.kingEnemyList.set(player.rank, player)
  }
}

const playerOf = <F extends object>(told: F & FieldsOf<IslandwarPlayerInfo, F>) => setFields(new IslandwarPlayerInfo(), told)

/** Replaces the ids of looks by their figures. */
function figureOf(told: Ranked): IslandwarPlayerInfo {
  const figureId = Math.max(told.figureId, 0) || 1
  const figure = (lookId: number) => configHub.roleShapeTemplateList.getTemp(lookId)?.getShowFigureId(told.sex)
  return playerOf({ ...told, figureId, fashionId: figure(figureId), wingId: figure(told.winId) })
}
