import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'

/** Levels of the bonds between heroes: they rise with the stars of those that the player owns. */
export class FetterSystemInfo extends EventDispatcherBase {
  private readonly levels = new Map<number, number>()

  setInfo(id: number, level: number): void {
    this.levels.set(id, level)
    this.event(EventType.FetterSys_InfoUpdate)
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

  /** Bonds above level 0, by their ids as text: 10 comes before 9. */
  getUpgradeIds(): number[] {
    return [...this.levels.keys()].filter(id => this.getLevelById(id) > 0).sort()
  }

  getActiveHeroCount(id: number): number {
    return ownedHeroes(id).length
  }

  getTotalStarCount(id: number): number {
    return ownedHeroes(id).reduce((sum, hero) => sum + hero.getStarCount(), 0)
  }

  /** Those that can rise first. */
  sortIdRedFunc(a: number, b: number): number {
    return Number(this.canUpgrade(b)) - Number(this.canUpgrade(a)) || a - b
  }

  /** A hero counts in each of its bonds. */
  getCollectHeroCount(): number {
    const ids = configHub.fetterSystemTemplateList.getIdList()
    return ids.reduce((sum, id) => sum + this.getActiveHeroCount(id), 0)
  }

  clear(): void {
    this.levels.clear()
  }
}

function ownedHeroes(id: number): HeroItemInfo[] {
  const roleIds = configHub.fetterSystemTemplateList.getTmp(id)?.roleIds ?? []
  return roleIds.flatMap(roleId => dataHub.heroInfoList.getHeroItemInfo(roleId) ?? [])
}
