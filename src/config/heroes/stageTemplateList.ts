import { int16, int32 } from '#core/binary/layout'
import { getOrMake } from '#core/maps'
import { configHub, dataHub } from '#hubs'
import type { PropertyItem } from '../properties/propertyItem'
import { PropertyType } from '../properties/propertyType'
import { propertyText } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  /** For leader and hero rows: the price of rising to the next stage. */
  needStageStone: int32,
  lead_property: propertyText,
  /** "0" for none. */
  role_property: propertyText,
  /** Fight value of a hero at this stage. */
  roleFight: int32,
  equipQuality: int16,
}

/** One stage of the leader, the heroes, the equipment or the awakening. */
export class StageTemplateInfo extends rowOf({ type: int16, stage: int16, maxLevel: int16 }, detail) {
  private leadPropertys?: PropertyItem[]
  private rolePropertys?: PropertyItem[]

  getAddLeadPropertys(): PropertyItem[] {
    this.leadPropertys ??= PropertyType.parsePropertyStr(this.lead_property)
    return this.leadPropertys
  }

  getAddRolePropertys(): PropertyItem[] | null {
    if (this.role_property === '0') return null
    this.rolePropertys ??= PropertyType.parsePropertyStr(this.role_property)
    return this.rolePropertys
  }
}

const MOST_STAGES = 100

interface Span {
  row: StageTemplateInfo
  /** The first level, and the one behind the last. */
  from: number
  below: number
}

export class StageTemplateList extends listOf(StageTemplateInfo) {
  readonly Type_Lead = 1
  readonly Type_Hero = 2
  readonly Type_Equip = 3
  readonly Type_Awakening = 4
  private readonly byType = this.groupBy(row => row.type)
  /** The stages of each type with the levels that belong to them. */
  private readonly spans = new Map<number, readonly Span[]>()

  getTemp(type: number, stage: number): StageTemplateInfo | null {
    return this.detailed(keyOf(type, stage))
  }

  /** The leader's stage; `which` asks for the next (1) or the previous one (0) once the leader has awakened. */
  getLeadTemp(stage: number, which?: number): StageTemplateInfo | null {
    return this.current(this.Type_Lead, stage, which)
  }

  getHeroTemp(stage: number, which?: number): StageTemplateInfo | null {
    return this.current(this.Type_Hero, stage, which)
  }

  getLeadMaxLv(): number {
    return this.getTypeMaxLevel(dataHub.selfPlayerInfo.getIsAwaken() ? this.Type_Awakening : this.Type_Lead)
  }

  getLeadMaxStage(): number {
    return this.maxStage(this.Type_Lead)
  }

  getHeroMaxStage(): number {
    return this.maxStage(this.Type_Hero)
  }

  getEquipMaxLv(): number {
    return this.getTypeMaxLevel(this.Type_Equip)
  }

  getEquipQuality(level: number): number {
    return this.getTypeLevelQuality(this.Type_Equip, level)
  }

  /** One cap holds for all types, if the define table names it; else that of the highest stage. */
  getTypeMaxLevel(type: number): number {
    return configHub.conditionTemplateList.getLeadHeroEquipMaxLevel() || this.getTypeStageMaxLv(type, this.maxStage(type))
  }

  getTypeStageMaxLv(type: number, stage: number): number {
    return Math.max(0, ...(this.byType.get(type) ?? []).filter(row => row.stage === stage).map(row => row.maxLevel))
  }

  /** Below the first cap, and from the last one on, the stage is 0. */
  getTypeLevelStage(type: number, level: number): number {
    return this.stageOfLevel(type, level)?.stage ?? 0
  }

  getTypeLevelQuality(type: number, level: number): number {
    return this.stageOfLevel(type, level)?.equipQuality ?? 1
  }

  /** The lowest stage whose cap reaches the level, or the highest there is. */
  getNeedStoneTmpByTypeLevel(type: number, level: number): StageTemplateInfo | null {
    let reached: StageTemplateInfo | null = null
    for (let stage = 0; stage <= MOST_STAGES; stage++) {
      const row = this.getTemp(type, stage)
      if (!row) break
      reached = row
      if (level <= row.maxLevel) break
    }
    return reached
  }

  protected override keyOf(row: StageTemplateInfo): number {
    return keyOf(row.type, row.stage)
  }

  private maxStage(type: number): number {
    return Math.max(0, ...(this.byType.get(type) ?? []).map(row => row.stage))
  }

  /** Once the leader has awakened, `type` and `stage` no longer count. */
  private current(type: number, stage: number, which?: number): StageTemplateInfo | null {
    const awakened = dataHub.selfPlayerInfo.awakenStageCount ?? 0
    if (awakened === 0) return this.getTemp(type, stage)
    return this.getTemp(this.Type_Awakening, which === 1 ? awakened + 1 : which === 0 ? awakened - 1 : awakened)
  }

  private stageOfLevel(type: number, level: number): StageTemplateInfo | null {
    const spans = getOrMake(this.spans, type, () => this.spansOf(type))
    return spans.find(({ from, below }) => from <= level && level < below)?.row ?? null
  }

  private spansOf(type: number): Span[] {
    const spans: Span[] = []
    for (let stage = 1; stage <= MOST_STAGES; stage++) {
      const row = this.getTemp(type, stage)
      if (!row) break
      const before = this.getTemp(type, stage - 1)
      if (!before) return [{ row, from: Number.NEGATIVE_INFINITY, below: Number.POSITIVE_INFINITY }]
      spans.push({ row, from: before.maxLevel, below: row.maxLevel })
    }
    return spans
  }
}

const keyOf = (type: number, stage: number) => stage * 10000 + type
