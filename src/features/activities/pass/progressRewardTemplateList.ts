import { rowOf } from '../../../config/templateInfo'
import { listOf } from '../../../config/templateList'
import { int16, int32 } from '../../../core/layout'
import { configHub } from '../../../hubs'
import type { ItemInfo } from '../../../state/itemInfo'

const key = {
  id: int16,
  /** The pass. */
  act_type: int16,
  /** Its variant. */
  value1: int16,
  level: int16,
}

const detail = {
  /** Pass experience that reaches this level. */
  total_exp: int32,
  /** Award keys of the free and the paid track. */
  award: int16,
  ex_award: int16,
  /** Price of the paid track in hundredths, read from the first level. */
  price: int32,
  add_exp: int16,
}

/** A level of a pass. */
export class ProgressRewardTemplateInfo extends rowOf(key, detail) {
  /** The day is that of the server on which the pass began. */
  getAward(day: number): ItemInfo[] {
    return this.awards(this.award, day)
  }

  getEXAward(day: number, key = this.ex_award): ItemInfo[] {
    return this.awards(key, day)
  }

  private awards(key: number, day: number): ItemInfo[] {
    return configHub.weekActivityAwardTemplateList.getItemByType(this.act_type, key, day)?.awardList ?? []
  }
}

export class ProgressRewardTemplateList extends listOf(ProgressRewardTemplateInfo) {
  private readonly variants = this.groupBy(row => this.getKey1(row.act_type, row.value1))

  getTempList(type: number, variant: number): ProgressRewardTemplateInfo[] {
    return this.allDetailed(this.variants.get(this.getKey1(type, variant))).sort((a, b) => a.level - b.level)
  }

  /** The highest level that the experience reaches, or the lowest there is. */
  getTempByExp(type: number, variant: number, exp: number): ProgressRewardTemplateInfo | undefined {
    const rows = this.getTempList(type, variant)
    const next = rows.findIndex((row, i) => i > 0 && row.total_exp > exp)
    return next < 0 ? rows.at(-1) : rows[next - 1]
  }

  getTempByLevel(type: number, variant: number, level: number): ProgressRewardTemplateInfo | undefined {
    return this.getTempList(type, variant).find(row => row.level === level)
  }

  getTemp(id: number): ProgressRewardTemplateInfo | null {
    return this.detailed(id)
  }

  getMaxLevel(type: number, variant: number): number | undefined {
    return this.getTempList(type, variant).at(-1)?.level
  }

  getMinLevel(type: number, variant: number): number | undefined {
    return this.getTempList(type, variant)[0]?.level
  }

  getKey1(type: number, variant: number): number {
    return type * 100000 + variant
  }
}
