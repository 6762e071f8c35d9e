import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { SharedText } from '#core/text/sharedText.table'
import type { CostMap } from '#features/gear/equip/equipTemplateList'
import { configHub, dataHub, managerHub } from '#hubs'
import { EQUIP_PLACES } from './heroItemInfo'
import type { ItemInfo } from './itemInfo'

/** The one place that the equipment dot looks at. */
const DOT_PLACE = 4
/** The level steps that the upgrade button offers, the largest that can be paid first. */
const STEPS = [50, 10, 1]

/** Why an upgrade is not possible. */
export const UpgradeCode = { possible: 0, noLevel: 1, playerLevel: 2, material: 3 } as const

interface UpgradePlan {
  /** The level planned for each place. */
  arr: { place: number; level: number }[]
  code: number
  costMap: CostMap
}

/** What can be done with the heroes' gear: equipment to raise, artifacts to raise or to change. */
export class EquipInfoList extends EventDispatcherBase {
  private _equipRedDot = false
  private readonly _heroEquipRedDot = new Map<number, boolean>()
  private readonly _artifactUpgradeRedDot = new Map<number, boolean>()
  /** The better artifact by hero. */
  private readonly _betterArtifectRedDotDict = new Map<number, number>()
  private readonly _artifactBagRedDot = new Map<number, boolean>()

  // Computed from the artifact bag on first use after a change of that bag.
  private _artifactMatCountDict: Map<number, number> | null = null
  private _heroIdToItemId: Map<number, number> | null = null
  /** Id of the best artifact that nobody wears. Undefined = to be looked for, null = there is none. */
  private _heroIdToBestArtifect: number | null | undefined

  isCanUpgrade(place: number, level: number, n: number): { canUpgrade: boolean; code: number } {
    let code: number = UpgradeCode.possible
    if (!configHub.equipTemplateList.getLevelInfo(place, level + n)) code = UpgradeCode.noLevel
    else if (level + n > dataHub.selfPlayerInfo.userLevel) code = UpgradeCode.playerLevel
    return { canUpgrade: code === UpgradeCode.possible, code }
  }

  isEnoughUpgrade(place: number, level: number, n: number): { canUpgrade: boolean; costMap: CostMap } {
    const costMap = configHub.equipTemplateList.getUpgradeCost(place, level, level + n)
    return { canUpgrade: costMap !== null && isPaid(costMap), costMap: costMap ?? new Map() }
  }

  /** Raises the lowest place by one level as long as that is possible. */
  getOneKeyUpgradeList(heroId: number): UpgradePlan | null {
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    if (!hero) return null
    const arr = EQUIP_PLACES.map(place => ({ place, level: hero.getEquipLevel(place) }))
    const costMap: CostMap = new Map()
    let planned = 0
    for (;;) {
      const lowest = arr.reduce((least, piece) => (piece.level < least.level ? piece : least))
      const { place, level } = lowest
      let { code } = this.isCanUpgrade(place, level, 1)
      if (code === UpgradeCode.possible) {
        const cost = configHub.equipTemplateList.getUpgradeCost(place, level, level + 1)!
        if (isPaid(cost, costMap)) {
          for (const [itemId, count] of cost) costMap.set(itemId, (costMap.get(itemId) ?? 0) + count)
          lowest.level++
          planned++
          continue
        }
        code = UpgradeCode.material
      }
      return { arr, code: planned > 0 ? UpgradeCode.possible : code, costMap }
    }
  }

  /** The next step of one place: many levels at once, but a level that changes the quality is a step of its own. */
  getNextUpgradeInfo(heroId: number, place: number) {
    const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    if (!hero) return undefined
    const level = hero.getEquipLevel(place)
    const template = configHub.equipTemplateList.getTemp(place)
    const { maxLevel } = template
    if (level >= maxLevel) return { upgradeLevel: 0, isCanCost: false, costMap: null }
    const nextQuality = template.getNextQualityLevel(configHub.equipTemplateList.getEquipQuality(place, level))
    const gap = nextQuality === undefined ? Number.POSITIVE_INFINITY : nextQuality - level
    const toPlayerLevel = Math.max(dataHub.selfPlayerInfo.userLevel - level, 1)
    for (const most of STEPS) {
      const step = Math.min(most >= gap ? Math.max(gap - 1, 1) : most, maxLevel - level, toPlayerLevel)
      const { canUpgrade, costMap } = this.isEnoughUpgrade(place, level, step)
      if (canUpgrade || step <= 1) return { upgradeLevel: step, isCanCost: canUpgrade, costMap }
    }
    return undefined
  }

  checkEquipRed(): void {
    this._heroEquipRedDot.clear()
    for (const heroId of dataHub.heroInfoList.getBattleHeroIds()) {
      const hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
      if (!hero) continue
      const level = hero.getEquipLevel(DOT_PLACE)
      if (this.isCanUpgrade(DOT_PLACE, level, 1).canUpgrade && this.isEnoughUpgrade(DOT_PLACE, level, 1).canUpgrade)
        this._heroEquipRedDot.set(heroId, true)
    }
    this._equipRedDot = this._heroEquipRedDot.size > 0
    this.event(EventType.Equip_Red_Update)
  }

  getEquipRedDotByHeroId(heroId: number): boolean {
    return this._heroEquipRedDot.has(heroId)
  }

  getEquipRedDot(): boolean {
    return this._equipRedDot
  }

  /** Copies at level 1 that nobody wears. */
  getArtifactMatCount(templateId: number): number {
    if (!this._artifactMatCountDict) {
      this._artifactMatCountDict = new Map()
      for (const { tempId, count, level, equippedHeroId } of artifacts())
        if (level === 1 && equippedHeroId === 0)
          this._artifactMatCountDict.set(tempId, (this._artifactMatCountDict.get(tempId) ?? 0) + count)
    }
    return this._artifactMatCountDict.get(templateId) ?? 0
  }

  getArtifactItemInfoByHeroId(heroId: number): ItemInfo | null {
    this._heroIdToItemId ??= new Map(
      artifacts()
        .filter(item => item.equippedHeroId > 0)
        .map(item => [item.equippedHeroId, item.id]),
    )
    return dataHub.itemInfoList.getItemInfo(this._heroIdToItemId.get(heroId) ?? 0)
  }

  /** The best artifact that nobody wears: of the highest quality the latest. It is the same for all heroes. */
  getBetterArtifectByHeroId(_heroId?: number): ItemInfo | null {
    if (this._heroIdToBestArtifect === undefined) {
      const free = artifacts().filter(item => item.equippedHeroId === 0)
      const best = free.reduce<ItemInfo | null>((top, item) => (top && this.isArtifactBetter(top, item) ? top : item), null)
      this._heroIdToBestArtifect = best?.id ?? null
    }
    return this._heroIdToBestArtifect === null ? null : dataHub.itemInfoList.getItemInfo(this._heroIdToBestArtifect)
  }

  isArtifactBetter(a: ItemInfo, b: ItemInfo): boolean {
    return a.getQuality() > b.getQuality()
  }

  /**
   * Spare copies at hand, and those that the next level takes; null at the highest. With `isMaterial` nobody wears the artifact:
   * at level 1 it is itself one of the spare copies, which does not help it.
   */
  getCopies(templateId: number, level: number, isMaterial: boolean): { have: number; need: number } | null {
    const need = configHub.artifactTemplateList.getCopiesToRise(templateId, level)
    const itself = isMaterial && level === 1 ? 1 : 0
    return need === null ? null : { have: this.getArtifactMatCount(templateId) - itself, need }
  }

  /** `isMaterial` as for `getCopies`. */
  canArtifactUpgrade(templateId: number, level: number, isMaterial = false, showTip = false): boolean {
    const { artifactTemplateList } = configHub
    if (artifactTemplateList.getMaxLevel(templateId) <= level) {
      if (showTip) managerHub.tipsManager.showFloatDesc(SharedText.artifactAtTop)
      return false
    }
    const copies = this.getCopies(templateId, level, isMaterial)
    if (!copies) return false
    if (copies.need <= copies.have) return true
    if (showTip) managerHub.tipsManager.showItemNotEnoughTip(templateId)
    return false
  }

  checkArtifactRedDot(): void {
    this._artifactUpgradeRedDot.clear()
    this._betterArtifectRedDotDict.clear()
    for (const heroId of dataHub.heroInfoList.getBattleHeroIds()) this.checkArtifactHeroRedDot(heroId)
    this.checkArtifactBagItemRedDot()
    this.event(EventType.Artifact_Red_Update)
  }

  checkArtifactHeroRedDot(heroId: number): void {
    if (!dataHub.heroInfoList.getHeroItemInfo(heroId)) return
    const { canRise, better } = this.lookAtArtifact(heroId)
    if (canRise) this._artifactUpgradeRedDot.set(heroId, true)
    if (better) this._betterArtifectRedDotDict.set(heroId, better.id)
  }

  /** One artifact of each kind gets the dot: the highest, a worn one before others. */
  checkArtifactBagItemRedDot(): void {
    this._artifactBagRedDot.clear()
    const first = new Map<number, ItemInfo>()
    for (const item of artifacts()) {
      const held = first.get(item.tempId)
      const isWorn = item.equippedHeroId > 0
      if (!held || item.level > held.level || (item.level === held.level && isWorn && held.equippedHeroId === 0))
        first.set(item.tempId, item)
    }
    for (const item of first.values())
      if (this.canArtifactUpgrade(item.tempId, item.level, item.equippedHeroId === 0)) this._artifactBagRedDot.set(item.id, true)
  }

  getArtifactRedDot(): boolean {
    return this._artifactUpgradeRedDot.size > 0 || this._betterArtifectRedDotDict.size > 0
  }

  getArtifactRedDotByHeroId(heroId: number): boolean {
    return this.getArtifactUpgradeRedDot(heroId) || this.getArtifactBetterRedDot(heroId)
  }

  getArtifactUpgradeRedDot(heroId: number): boolean {
    return this._artifactUpgradeRedDot.has(heroId)
  }

  getArtifactBetterRedDot(heroId: number): boolean {
    return this._betterArtifectRedDotDict.has(heroId)
  }

  getArtifactBagItemRedDot(itemId: number): boolean {
    return this._artifactBagRedDot.has(itemId)
  }

  getArtifactBagRedDot(): boolean {
    return this._artifactBagRedDot.size > 0
  }

  /** Computes the dot of a hero outside the line-up. Such dots are not stored. */
  getOtherHeroArtifactRedDot(heroId: number): boolean {
    const { canRise, better } = this.lookAtArtifact(heroId)
    return canRise || better !== null
  }

  /** The skills that an artifact gives its exclusive hero. */
  getArtifactZhuanShuSkillByHeroId(heroId: number): number[] {
    const worn = this.getArtifactItemInfoByHeroId(heroId)
    const row = worn && configHub.artifactTemplateList.getTemp(worn.tempId, worn.level)
    return row?.limit_role_id === heroId && dataHub.heroInfoList.getHeroItemInfo(heroId) ? row.skill_list : []
  }

  onItemUpdate(): void {
    this.forgetArtifacts()
    this.event(EventType.Artifact_Item_Update)
  }

  onArtifaceUpgradeSuccess(id: number): void {
    this.event(EventType.Artifact_Upgrade_Success, id)
  }

  clear(): void {
    this._equipRedDot = false
    for (const dots of [this._heroEquipRedDot, this._artifactUpgradeRedDot, this._betterArtifectRedDotDict]) dots.clear()
    this._artifactBagRedDot.clear()
    this.forgetArtifacts()
  }

  private lookAtArtifact(heroId: number): { canRise: boolean; better: ItemInfo | null } {
    const worn = this.getArtifactItemInfoByHeroId(heroId)
    const best = this.getBetterArtifectByHeroId(heroId)
    if (!worn) return { canRise: false, better: best }
    const better = best && this.isArtifactBetter(best, worn) ? best : null
    return { canRise: this.canArtifactUpgrade(worn.tempId, worn.level), better }
  }

  private forgetArtifacts(): void {
    this._artifactMatCountDict = null
    this._heroIdToItemId = null
    this._heroIdToBestArtifect = undefined
  }
}

const artifacts = () => dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_ARTIFACT)

/** Whether the bag holds a cost besides what is reserved for other upgrades. */
function isPaid(cost: CostMap, spoken?: CostMap): boolean {
  for (const [itemId, count] of cost)
    if (dataHub.itemInfoList.getItemCount(itemId) < count + (spoken?.get(itemId) ?? 0)) return false
  return true
}
