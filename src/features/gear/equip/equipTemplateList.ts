import { ItemStateType } from '#config/items/itemStateType'
import type { PropertyItem } from '#config/properties/propertyItem'
import { PropertyType } from '#config/properties/propertyType'
import { TemplateInfo } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { getOrMake } from '#core/maps'
import { setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { configHub } from '#hubs'
import { GearText } from '../gearText.table'

/** Item template id to count. */
export type CostMap = Map<number, number>

const STAGE_TYPE_EQUIP = 3

/** One level of one equipment place. */
export class EquipLevelInfo {
  /** Cost of the upgrade to this level. */
  oneLevelCost: CostMap | null = null
  private cashInfo: [number, number][] | null = null
  private propertys: PropertyItem[] | null = null

  constructor(
    readonly level: number,
    readonly quality: number,
    readonly name: string,
    readonly sheet: string,
    readonly icon: string,
    readonly propList: [number, number][],
  ) {}

  getStage(): number {
    return configHub.stageTemplateList.getTypeLevelStage(STAGE_TYPE_EQUIP, this.level)
  }

  getSingleCashInfo(): [number, number][] {
    this.cashInfo ??= [[ItemStateType.EQUIP_STONE, configHub.conditionTemplateList.getEquipUpgradeNeedGold(this.level)]]
    return this.cashInfo
  }

  getProperty(): PropertyItem[] {
    this.propertys ??= PropertyType.changeNumArrayToPropertyList(this.propList)
    return this.propertys
  }
}

/** One equipment place, with the levels that were calculated so far. */
class EquipTemplateInfo extends TemplateInfo {
  place = 0
  readonly levelList = new Map<number, EquipLevelInfo>()
  readonly maxLevel = configHub.stageTemplateList.getEquipMaxLv()
  private firstLevels: Map<number, number> | null = null

  /** The lowest level of the next quality. */
  getNextQualityLevel(quality: number): number | undefined {
    if (!this.firstLevels) {
      this.firstLevels = new Map()
      for (let level = 1; level <= this.maxLevel; level++) {
        const of = configHub.stageTemplateList.getEquipQuality(level)
        if (!this.firstLevels.has(of)) this.firstLevels.set(of, level)
      }
    }
    return this.firstLevels.get(quality + 1)
  }
}

/**
 * The levels of hero equipment. No table lists them: each is calculated from the define table, the equipment stages and the
 * place table when it is first needed.
 */
export class EquipTemplateList extends listOf(EquipTemplateInfo) {
  getTemp(place: number): EquipTemplateInfo {
    return getOrMake(this.rows, place, () => setFields(this.createInfo(), { place }))
  }

  getLevelInfo(place: number, level: number): EquipLevelInfo | null {
    const { levelList, maxLevel } = this.getTemp(place)
    return level > maxLevel ? null : getOrMake(levelList, level, () => this.build(place, level))
  }

  /** What it costs to go from one level to another; null when the target is above the highest. */
  getUpgradeCost(place: number, from: number, to: number): CostMap | null {
    const target = this.getLevelInfo(place, to)
    if (!target) {
      console.error('找不到装备等级：', place, from, to, new Error().stack)
      return null
    }
    const single = to - from === 1
    if (single && target.oneLevelCost) return target.oneLevelCost
    const cost: CostMap = new Map()
    for (let level = from + 1; level <= to; level++)
      for (const [itemId, count] of this.getLevelInfo(place, level)!.getSingleCashInfo())
        cost.set(itemId, (cost.get(itemId) ?? 0) + count)
    if (single) target.oneLevelCost = cost
    return cost
  }

  getEquipQuality(place: number, level: number): number {
    return this.getLevelInfo(place, level)?.quality ?? 0
  }

  getPlaceName(place: number): string {
    return text(GearText.weapon + place - 1)
  }

  private build(place: number, level: number): EquipLevelInfo {
    const quality = configHub.stageTemplateList.getEquipQuality(level)
    const piece = configHub.equipPlaceTemplateList.getTemp(place, quality)
    if (!piece) return new EquipLevelInfo(level, quality, '', '', '', [])
    const score = configHub.propertyTemplateList.getInfo(piece.prop_type)?.score
    const fight = configHub.conditionTemplateList.getEquipTotalUpgradeFight(level)
    const propList: [number, number][] = score ? [[piece.prop_type, Math.ceil(fight / score)]] : []
    return new EquipLevelInfo(level, quality, piece.name, piece.sheet, piece.icon, propList)
  }
}
