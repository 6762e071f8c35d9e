import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import type { ByteBuffer } from '#core/binary/byteBuffer'
import { int16, int32 } from '#core/binary/layout'
import { configHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'

const key = {
  id: int16,
  /** The pass. */
  act_type: int16,
  /** The variant of the pass. */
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
  /** `day`: the day of the server on which the pass began. */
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
  /** Levels by pass, variant and level. */
  private readonly _dict = new Map<number, Map<number, Map<number, ProgressRewardTemplateInfo>>>()
  // By `getKey1`.
  private readonly _maxLevelMap = new Map<number, number>()
  private readonly _minLevelMap = new Map<number, number>()

  override setData(buffer: ByteBuffer): void {
    for (const index of [this._dict, this._maxLevelMap, this._minLevelMap]) index.clear()
    super.setData(buffer)
  }

  override parseInfo1(row: ProgressRewardTemplateInfo): void {
    super.parseInfo1(row)
    const { act_type, value1, level } = row
    const variants = this._dict.get(act_type) ?? new Map<number, Map<number, ProgressRewardTemplateInfo>>()
    const levels = variants.get(value1) ?? new Map<number, ProgressRewardTemplateInfo>()
    this._dict.set(act_type, variants.set(value1, levels.set(level, row)))
    const key = this.getKey1(act_type, value1)
    this._maxLevelMap.set(key, Math.max(level, this._maxLevelMap.get(key) ?? level))
    this._minLevelMap.set(key, Math.min(level, this._minLevelMap.get(key) ?? level))
  }

  getTempList(type: number, variant: number): ProgressRewardTemplateInfo[] {
    return this.allDetailed(this._dict.get(type)?.get(variant)?.values()).sort((a, b) => a.level - b.level)
  }

  /** The highest level that the experience reaches, or the lowest there is. */
  getTempByExp(type: number, variant: number, exp: number): ProgressRewardTemplateInfo | undefined {
    const rows = this.getTempList(type, variant)
    const next = rows.findIndex((row, i) => i > 0 && row.total_exp > exp)
    return next < 0 ? rows.at(-1) : rows[next - 1]
  }

  getTempByLevel(type: number, variant: number, level: number): ProgressRewardTemplateInfo | undefined {
    return this.getInfo2(this._dict.get(type)?.get(variant)?.get(level) ?? null) ?? undefined
  }

  getTemp(id: number): ProgressRewardTemplateInfo | null {
    return this.detailed(id)
  }

  getMaxLevel(type: number, variant: number): number | undefined {
    return this._maxLevelMap.get(this.getKey1(type, variant))
  }

  getMinLevel(type: number, variant: number): number | undefined {
    return this._minLevelMap.get(this.getKey1(type, variant))
  }

  getKey1(type: number, variant: number): number {
    return type * 100000 + variant
  }
}
