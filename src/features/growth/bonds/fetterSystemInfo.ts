import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { type PropertyItem, sumsOf } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'

/** Levels of the bonds between heroes. They rise with the total stars of the owned heroes of the bond. */
export class FetterSystemInfo extends EventDispatcherBase {
  private readonly levels = new Map<number, number>()
  /** New levels that a screen is revealing; they are not stored yet. */
  private held: ReadonlyMap<number, number> | null = null

  setInfo(id: number, level: number): void {
    this.levels.set(id, level)
    this.event(EventType.FetterSys_InfoUpdate)
  }

  /** Stores the levels of a one-key upgrade, unless a listener calls `holdBack` to reveal them one by one. */
  offerForReveal(levels: ReadonlyMap<number, number>): void {
    this.event(EventType.FetterSys_OneKeyUpdate, levels)
    if (this.held !== levels) for (const [id, level] of levels) this.reveal(id, level)
  }

  /** Delays storing these levels. The caller stores them with `reveal` and finally calls `revealAll`. */
  holdBack(levels: ReadonlyMap<number, number>): void {
    this.revealAll()
    this.held = levels
  }

  revealAll(): void {
    for (const [id, level] of this.held ?? []) this.reveal(id, level)
    this.held = null
  }

  /** Never lowers a level: the bond may have been upgraded further while its level was held back. */
  reveal(id: number, level: number): void {
    if (level > this.getLevelById(id)) this.setInfo(id, level)
  }

  isMaxLevel(id: number): boolean {
    return this.levels.get(id) === configHub.fetterSystemTemplateList.getTmp(id)?.maxLevel
  }

  getLevelById(id: number): number {
    return this.levels.get(id) ?? 0
  }

  canUpgrade(id: number): boolean {
    if (this.isMaxLevel(id)) return false
    const need = configHub.conditionTemplateList.getFetterLevelNeedStar(this.getLevelById(id) + 1)
    return need !== null && this.getTotalStarCount(id) >= need
  }

  hasRed(): boolean {
    if (!isSystemOpen(PanelId.fetterSystemTabView)) return false
    return configHub.fetterSystemTemplateList.getIdList().some(id => this.canUpgrade(id))
  }

  /** Ids of the bonds above level 0, sorted as text: 10 comes before 9. */
  getUpgradeIds(): number[] {
    return [...this.levels.keys()].filter(id => this.getLevelById(id) > 0).sort()
  }

  getActiveHeroCount(id: number): number {
    return ownedHeroes(id).length
  }

  getTotalStarCount(id: number): number {
    return ownedHeroes(id).reduce((sum, hero) => sum + hero.getStarCount(), 0)
  }

  /** Bonds that can be upgraded come first. */
  sortIdRedFunc(a: number, b: number): number {
    return Number(this.canUpgrade(b)) - Number(this.canUpgrade(a)) || a - b
  }

  getSortedIds(): number[] {
    return configHub.fetterSystemTemplateList.getIdList().sort((a, b) => this.sortIdRedFunc(a, b))
  }

  /** The summed properties of all bonds. */
  getTotalPropertys(): PropertyItem[] {
    const sums = new Map<number, number>()
    for (const id of this.getUpgradeIds())
      sumsOf(configHub.fetterSystemTemplateList.getTmp(id)?.getProperty() ?? [], sums, this.getLevelById(id))
    return [...sums].filter(([, sum]) => sum > 0).map(([id, sum]) => PropertyType.createPropertyItem(id, sum))
  }

  /** A hero of several bonds is counted once for each. */
  getCollectHeroCount(): number {
    const ids = configHub.fetterSystemTemplateList.getIdList()
    return ids.reduce((sum, id) => sum + this.getActiveHeroCount(id), 0)
  }

  clear(): void {
    clearFields(this)
  }
}

function ownedHeroes(id: number): HeroItemInfo[] {
  const roleIds = configHub.fetterSystemTemplateList.getTmp(id)?.roleIds ?? []
  return roleIds.flatMap(roleId => dataHub.heroInfoList.getHeroItemInfo(roleId) ?? [])
}
