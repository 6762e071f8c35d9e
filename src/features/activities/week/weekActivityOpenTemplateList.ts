import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32 } from '#core/binary/layout'
import { variantOf } from './variant'

const BY_CHARACTER = 1

const detail = {
  /** 1 = by the age of the character, else by the age of the server; 3 = ends whole days after its start. */
  openType: int32,
  /** First and last day of the window; an end of 9999 or more marks a looping activity. */
  openValue: int32,
  endValue: int32,
  /** The panel that must be open to the player. */
  panelId: int32,
}

/** When a variant of an activity runs. */
export class WeekActivityOpenTemplateInfo extends rowOf({ id: int32, actType: int32, value: int32 }, detail) {
  /** Whether its days count from the creation of the character, not from the opening of the server. */
  get isByCharacter(): boolean {
    return this.openType === BY_CHARACTER
  }
}

export class WeekActivityOpenTemplateList extends listOf(WeekActivityOpenTemplateInfo) {
  private readonly variants = this.groupBy(row => variantOf(row.actType, row.value))

  getTempInfo(actType: number, value: number): WeekActivityOpenTemplateInfo | null {
    return this.getInfo2(this.variants.get(variantOf(actType, value))?.[0] ?? null)
  }
}
