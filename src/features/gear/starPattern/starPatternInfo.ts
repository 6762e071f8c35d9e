import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { clearFields } from '#core/record'
import { configHub, dataHub, managerHub } from '#hubs'
import type { StarPatternLuckyMessage } from './messages'
import { StarPatternItemInfo } from './starPatternItemInfo'

const TICKETS_FOR_DOT = 10
/** Group of the lucky bar in the score table. */
export const LUCKY_SCORE = 3
/** The privilege to raise all types at once. */
export const ONE_KEY_PRIVILEGE = 225

/** The player's star patterns and the lucky bar of their draw. */
export class StarPatternInfo extends EventDispatcherBase {
  private readonly _starPatternInfoMap = new Map<number, StarPatternItemInfo>()
  private _sysLevel = 0
  private _chounJiang10 = false
  private _chouJiangLuckyValue = 0
  private _oneLuckyAllValue = 0
  private _upgradeRedDot = false
  /** True while a one-key upgrade waits for its answer, which then opens no popup for each type. */
  _isOneKeyUpStar = false
  /** Types upgraded by the one-key button whose cells have not flashed yet. */
  readonly _UpStarMap = new Map<number, boolean>()

  /** Types that the message does not name keep their level. */
  updateStarPatternInfo(levels: readonly (readonly [type: number, level: number])[]): void {
    for (const [type, level] of levels) {
      const held = this._starPatternInfoMap.get(type)
      if (!held) {
        this._starPatternInfoMap.set(type, new StarPatternItemInfo(type, level))
        continue
      }
      const risen = held.starLevel < level
      held.starLevel = level
      held.onItemUpdate()
      if (risen && !this._isOneKeyUpStar) managerHub.uiManager.showPanel(PanelId.starPatternUpgradeSuccessPanel, [type])
    }
    this._isOneKeyUpStar = false
    this._sysLevel = this.calcPatterSysLevel()
    this.event(EventType.StarPattern_UpdateInfo)
    this.checkStarPattenUpgradeRedDot()
    dataHub.heroInfoList.checkHeroStarPatternRedDot()
  }

  onReceiveStarPattrenLuckyInfo({ value }: Infer<typeof StarPatternLuckyMessage>): void {
    this._chouJiangLuckyValue = value
    this.event(EventType.StarPattern_Lucky_Info)
  }

  getLuckyValue(): number {
    return this._chouJiangLuckyValue
  }

  /** The score at which the lucky bar is full. */
  getOneLuckyAllValue(): number {
    this._oneLuckyAllValue ||= configHub.scoreTemplateList.getList(LUCKY_SCORE)[0]?.totalExp ?? 0
    return this._oneLuckyAllValue
  }

  checkRedDotChouJiang(): void {
    const flag = dataHub.itemInfoList.getItemCount(ItemId.STARPATTERN_CHOUJIANG_ID) >= TICKETS_FOR_DOT
    if (flag === this._chounJiang10) return
    this._chounJiang10 = flag
    this.event(EventType.StarPattern_ChouJiang10)
  }

  getChouJiang10(): boolean {
    return this._chounJiang10
  }

  checkStarPattenUpgradeRedDot(): void {
    this._upgradeRedDot = configHub.starPatternTemplateList.getTypeList().some(type => this.isCanUpgrade(type))
    this.event(EventType.StarPattern_UpdateRed)
  }

  getStarPatterRedDot(): boolean {
    return this._upgradeRedDot
  }

  isCanUpgrade(type: number): boolean {
    const { starLevel } = this.getStarPatternItemInfo(type)
    const quality = configHub.starPatternTemplateList.getTemp(type, 1)?.quality ?? 0
    return starLevel < configHub.conditionTemplateList.getStarPatternMaxLevel(quality) && this.hasPieces(type, starLevel + 1)
  }

  /** Also checks stars above the highest one that lights a dot. */
  isCanOneKeyUpStar(): boolean {
    if (dataHub.wonderActivityInfo.getSupremePrivilegeIdx(ONE_KEY_PRIVILEGE).state !== 1) return false
    return configHub.starPatternTemplateList.getTypeList().some(type => this.hasPieces(type, this.getStarPatterLevel(type) + 1))
  }

  getStarPatternInfoMap(): ReadonlyMap<number, StarPatternItemInfo> {
    return this._starPatternInfoMap
  }

  getStarPatterLevel(type: number): number {
    return this._starPatternInfoMap.get(type)?.starLevel ?? 0
  }

  /** Creates a record at level 0 for a type without one. */
  getStarPatternItemInfo(type: number): StarPatternItemInfo {
    return getOrMake(this._starPatternInfoMap, type, () => new StarPatternItemInfo(type))
  }

  getStarPatterSysLevel(): number {
    return this._sysLevel
  }

  calcPatterSysLevel(): number {
    let level = 0
    for (const info of this._starPatternInfoMap.values()) if (info.starLevel > 0) level += info.getTemp()?.getSysLevel() ?? 0
    return level
  }

  getEffecByType(type: number): boolean {
    return this._UpStarMap.get(type) ?? false
  }

  clear(): void {
    clearFields(this)
  }

  /** Whether the bag holds the pieces for a star. */
  hasPieces(type: number, star: number): boolean {
    const [itemId, count] = configHub.starPatternTemplateList.getTemp(type, star)?.need_piece[0] ?? []
    return itemId !== undefined && dataHub.itemInfoList.getItemCount(itemId) >= count
  }
}
