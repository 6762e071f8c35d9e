import { EventType } from '#config/eventType.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import { ARTIFACT_BOOK, bookHeroes, HERO_BOOK, NOT_CLAIMED, trackOf } from './bookRules'
import { HandBookItemInfo } from './handBookItemInfo'
import type * as M from './messages'

/** The handbook entries of all heroes and artifacts that the player has ever owned. */
export class HandBookInfo extends EventDispatcherBase {
  /** The score by book. */
  readonly bookScoreList = new Map<number, number>()
  /** Number of claimed marks on the track, by book. */
  readonly bookGetScoreList = new Map<number, number>()
  /** Entries by book, then by the id of the hero or artifact. */
  readonly bookInfoList: Map<number, HandBookItemInfo>[] = []
  /** Heroes that are listed in the book. */
  private handbookList: RoleTemplateInfo[] | null = null
  /** Set by the server when there is something new; cleared when the player opens the book of heroes. */
  private _serverRed = false

  updateAwardInfo({ type, score, index }: Infer<typeof M.HandBookScoreMessage>): void {
    this.bookScoreList.set(type, score)
    this.bookGetScoreList.set(type, index)
    this.event(EventType.HandBookAwardGet_Update, [false, true])
  }

  updateListInfo({ type, entries }: Infer<typeof M.HandBookListMessage>): void {
    for (const { id, highQua, haveGetQua } of entries) this.entryOf(type, id).setData(highQua, haveGetQua)
    this.event(EventType.HandBookInfo_Update, true)
  }

  updateAwardGet({ type, index }: Infer<typeof M.HandBookAwardMessage>): void {
    this.bookGetScoreList.set(type, index)
    this.event(EventType.HandBookAwardGet_Update, [false, false])
  }

  updateItemGet({ entries }: Infer<typeof M.HandBookItemMessage>): void {
    for (const { type, id, haveGetQua } of entries) this.entryOf(type, id).setData(undefined, haveGetQua)
    this.event(EventType.HandBookInfo_Get, [false, true])
  }

  getBookListStateByHeroId(type: number, id: number): HandBookItemInfo | null {
    return this.bookInfoList[type]?.get(id) ?? null
  }

  /** Number of claimed marks; -1 = not known yet. */
  getCurrentIndexByType(type: number): number {
    return this.bookGetScoreList.get(type) ?? -1
  }

  /** The score of one claim for a hero of this quality. */
  getUpStarScoreByQuality(quality: number): number {
    return configHub.conditionTemplateList.getHandBookLevelUpGetScore(quality)
  }

  getLockStateByIndex(type: number, id: number): boolean {
    const entry = this.getBookListStateByHeroId(type, id)
    return !entry || (entry.haveGetQua === NOT_CLAIMED && (entry.highQua ?? 0) >= NOT_CLAIMED)
  }

  /** The last mark is only the end of the track and can't be claimed. */
  isGetMaxReward(type: number): boolean {
    const { claimed, isLast } = trackOf(type)
    return claimed > 0 && isLast
  }

  getRedState(): boolean {
    this.handbookList ??= bookHeroes()
    const isWaiting = ({ id }: RoleTemplateInfo) => this.getBookListStateByHeroId(HERO_BOOK, id)?.isWaiting()
    return this._serverRed || this.handbookList.some(isWaiting) || trackOf(HERO_BOOK).isReady
  }

  getArtifactHandBookRed(): boolean {
    const artifacts = configHub.artifactTemplateList.getIdList()
    // Both books count towards the track of the hero book.
    return trackOf(HERO_BOOK).isReady || artifacts.some(id => this.getBookListStateByHeroId(ARTIFACT_BOOK, id)?.canGet())
  }

  setServerRed(isRed: boolean): void {
    this._serverRed = isRed
    this.event(EventType.HandBookInfo_Update)
  }

  /** Called when the player opens the book of heroes. */
  setOpenPanel(): void {
    this.setServerRed(false)
  }

  clear(): void {
    this.bookScoreList.clear()
    this.bookGetScoreList.clear()
    this.bookInfoList.length = 0
    this._serverRed = false
  }

  private entryOf(type: number, id: number): HandBookItemInfo {
    this.bookInfoList[type] ??= new Map()
    const entry = this.bookInfoList[type].get(id) ?? new HandBookItemInfo()
    this.bookInfoList[type].set(id, entry)
    return entry
  }
}
