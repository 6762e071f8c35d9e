import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId as P } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import * as M from './messages'
import { RankItemInfo } from './rankItemInfo'

/** Number of players whom the player can like each day in each ranking. */
export const LIKES = 3
const [BOX_RACE, GEM_RACE, HANDBOOK_RACE, TOWER_RACE] = [30, 32, 33, 34]
/** Races for which the info stores whether the player has looked at them, with their pages. */
const RUSHES = [
  [HANDBOOK_RACE, P.handBookRushRankPanel],
  [TOWER_RACE, P.advancePrisonRushRankPanel],
] as const

/** All leaderboards, by their types, and the races of a new server. */
export class RankInfo extends EventDispatcherBase {
  readonly RedKey_Gem = 'RedKeyGem'
  readonly rushRankKeyList = ['handBook', 'advancePrison'] as const

  /** Rows of each ranking by place. */
  readonly rankTypeList = new Map<number, Map<number, RankItemInfo>>()
  readonly selfRankInfos = new Map<number, RankItemInfo>()
  /** The player's own places, 0 = not ranked. */
  readonly selfRankList = new Map<number, number>()
  /** Players whom the player has liked today, by ranking. */
  readonly selfLikes = new Map<number, number[]>()
  /** End of each race in seconds of server time. */
  readonly rankLeftTime = new Map<number, number>()
  /** Races whose daily gift was claimed. */
  readonly rankDayAwardGetList = new Map<number, boolean>()
  private readonly _rankRed = new Map<number, boolean>()
  private _kaifuRed = false

  // What the server tells

  onUpdateInfo({ type, rows }: Infer<typeof M.RankMessage>): void {
    const lines = new Map<number, RankItemInfo>()
    // A player who has left the ranking has no row in the new list. The row of the player's club arrives in a message of its own.
    if (type !== M.CLUBS) this.selfRankInfos.delete(type)
    for (const row of rows) {
      const line = new RankItemInfo()
      line.setData(row)
      if (row.userId === dataHub.selfPlayerInfo.userId) this.selfRankInfos.set(type, line)
      lines.set(row.rank, line)
    }
    this.rankTypeList.set(type, lines)
    this.event(EventType.Rank_Info_Update, type)
  }

  onLikesCount({ type, userIds }: Infer<typeof M.RankLikesMessage>): void {
    this.selfLikes.set(type, userIds)
    this.event(EventType.Rank_Like_Update, type)
    this.event(EventType.Common_RedDot_Update)
  }

  onUpdatLikes({ type, userId, likes }: Infer<typeof M.RankLikeMessage>): void {
    const line = this.getRankTypeList(type).find(({ userId: id }) => id === userId)
    if (line) line.likes = likes
    this.event(EventType.Rank_Like_Update, type)
    this.event(EventType.Common_RedDot_Update, type)
  }

  onUpdateSelf({ type, club, rank = 0 }: Infer<typeof M.RankSelfMessage>): void {
    if (club) {
      const line = this.selfRankInfos.get(type) ?? new RankItemInfo()
      line.setClubData(club)
      this.selfRankInfos.set(type, line)
    } else {
      this.selfRankList.set(type, rank)
      this._rankRed.delete(type)
    }
    this.event(EventType.Rank_Self_Update, type)
  }

  onUpdateRankData({ type, endTime }: Infer<typeof M.RaceTimeMessage>): void {
    this.rankLeftTime.set(type, endTime)
    this.event(EventType.Rank_Time_Update)
  }

  onUpdateRankDayAward({ type, claimed }: Infer<typeof M.RaceGiftMessage>): void {
    this.rankDayAwardGetList.set(type, claimed === 1)
    this.event(EventType.Rank_DayAward_Update, type)
  }

  // Lists

  getRankTypeList(type: number): RankItemInfo[] {
    return [...(this.rankTypeList.get(type)?.values() ?? [])]
  }

  getRankTypeByRank(type: number, rank: number): RankItemInfo | null {
    return this.rankTypeList.get(type)?.get(rank) ?? null
  }

  getRankTypeMaxRank(type: number): number {
    return Math.max(0, ...(this.rankTypeList.get(type)?.keys() ?? []))
  }

  /** The row of a player without a place uses the known values. A club's row needs the server's data. */
  getSelfRankInfo(type: number): RankItemInfo | null {
    const known = this.selfRankInfos.get(type)
    if (known || type === M.CLUBS) return known ?? null
    const line = new RankItemInfo()
    line.updateBySelf()
    if (type === GEM_RACE) line.value = this.getGemScore()
    this.selfRankInfos.set(type, line)
    return line
  }

  getSelfRankNumber(type: number): number | null {
    return this.selfRankList.get(type) ?? null
  }

  // Likes

  getLikeCount(type: number): number {
    return this.selfLikes.get(type)?.length ?? 0
  }

  checkCanLike(type: number, userId: number): boolean {
    return this.getLikeCount(type) < LIKES && !this.selfLikes.get(type)?.includes(userId)
  }

  getRankRedState(type: number): boolean {
    if (!isSystemOpen(P.gateRankPanel)) return false
    return this._rankRed.get(type) || (this.selfLikes.has(type) && this.getLikeCount(type) < LIKES)
  }

  getGateRank(): boolean {
    return this.getRankRedState(M.GATES)
  }

  getFightRank(): boolean {
    return this.getRankRedState(M.POWER)
  }

  updateRankRed(type: number, isRed: boolean): void {
    this._rankRed.set(type, isRed)
    this.event(EventType.Common_RedDot_Update)
  }

  // Races

  /** Seconds until a race ends; 0 until the server has sent the end. */
  getLeftTime(type: number): number {
    const end = this.rankLeftTime.get(type)
    return end === undefined ? 0 : end - now()
  }

  getKaifuRankOpen(): boolean {
    return this.isRunning(BOX_RACE, P.boxRankAwardPanel)
  }

  getGemRankOpen(): boolean {
    return this.isRunning(GEM_RACE, P.gemRankAwardPanel)
  }

  getHandBookRushRankOpen(): boolean {
    return this.isRunning(...RUSHES[0])
  }

  getAdvancePrisonRushRankOpen(): boolean {
    return this.isRunning(...RUSHES[1])
  }

  updateKaifuRankRed(isRed: boolean): void {
    this._kaifuRed = isRed
    this.event(EventType.Common_RedDot_Update)
  }

  getKaifuRankRed(): boolean {
    return this._kaifuRed && this.getKaifuRankOpen()
  }

  getRankDayAwardIsGet(type: number): boolean {
    return this.rankDayAwardGetList.get(type) ?? false
  }

  hasGemRankRed(): boolean {
    return this.getGemRankOpen() && this.calls(GEM_RACE, this.RedKey_Gem)
  }

  /** Whether the race of the handbook (0) or the tower (1) has a red dot. */
  hasRushRankRed(index: number): boolean {
    const [type, panelId] = RUSHES[index]
    return this.isRunning(type, panelId) && this.calls(type, this.rushRankKeyList[index])
  }

  setGemRankRed(isRed: boolean): void {
    this.mark(this.RedKey_Gem, isRed)
  }

  setRushRankRed(index: number, isRed: boolean): void {
    this.mark(this.rushRankKeyList[index], isRed)
  }

  getGemScore(): number {
    const { itemInfoList } = dataHub
    return configHub.gemTemplateList.getScore(itemInfoList.getItemList(itemInfoList.BagType_Gem))
  }

  updateGemRankSelf(): void {
    const ownLine = this.selfRankInfos.get(GEM_RACE)
    if (ownLine) ownLine.value = this.getGemScore()
  }

  clear(): void {
    const { rankTypeList, selfRankInfos, selfRankList, selfLikes, rankLeftTime, rankDayAwardGetList, _rankRed } = this
    for (const held of [rankTypeList, selfRankInfos, selfRankList, selfLikes, rankLeftTime, rankDayAwardGetList, _rankRed])
      held.clear()
    this._kaifuRed = false
  }

  private isRunning(type: number, panelId: number): boolean {
    return isSystemOpen(panelId) && this.getLeftTime(type) > 0
  }

  /** The dot is lit until the gift is claimed and the player has looked at the race once. */
  private calls(type: number, key: string): boolean {
    return !this.getRankDayAwardIsGet(type) || managerHub.sdkApi.readKVByUseId(key) === null
  }

  private mark(key: string, isRed: boolean): void {
    managerHub.sdkApi.writeKVByUseId(key, isRed ? '1' : '')
    this.event(EventType.Rank_Info_Update)
  }
}
