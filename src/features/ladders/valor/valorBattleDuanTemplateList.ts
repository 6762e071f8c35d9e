import { UIConst } from '#config/panels/uiConst'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'

// A rule text has an unused field before the first "|".
const detail = {
  name: string,
  /** 0 for the top duan. */
  up_duan_id: int8,
  /** First and last rank that are promoted. */
  up_duan_control: string,
  down_duan_id: int8,
  /** First and last rank that are demoted; in the top duan there is one rule for each group size. */
  down_duan_control: string,
  next_season_duan_id: int8,
  font_color: string,
  duan_icon: string,
}

/** A tier of the valor ladder. */
export class ValorBattleDuanTemplateInfo extends rowOf({ id: int32 }, detail) {
  isMaxDuan(): boolean {
    return this.up_duan_id === 0
  }

  getFontColorStr(): string {
    return `#${this.font_color}`
  }

  inColor(name = this.name): string {
    return UIConst.getColorString(name, this.getFontColorStr())
  }

  getColorDuanName(): string {
    return this.inColor()
  }

  getMainPanelDuanName(): string {
    return UIConst.getColorString(this.name, '#ce240e')
  }

  getIconPath(): string {
    return `resources/ui/outPic/${this.duan_icon}`
  }

  /** The duan of a rank after the end of the day. If a rank would be promoted and demoted, it is demoted. */
  getNextDuan(rank: number, groupSize: number): number {
    if (this.isDownRank(rank, groupSize)) return this.down_duan_id
    return this.isUpRank(rank) ? this.up_duan_id : this.id
  }

  isUpRank(rank: number): boolean {
    return this.up_duan_id !== 0 && within(this.up_duan_control, rank)
  }

  isDownRank(rank: number, groupSize: number): boolean {
    if (this.down_duan_id === 0) return false
    if (!this.isMaxDuan()) return within(this.down_duan_control, rank)
    // If several rules match the group size, the last one counts.
    let falls = false
    for (const [least, most, kind, value] of rules(this.down_duan_control)) {
      if (groupSize < least || groupSize > most) continue
      if (kind === 1) falls = rank > value
      if (kind === 2) falls = rank > Math.ceil(groupSize * value)
    }
    return falls
  }
}

const rules = (text: string) =>
  text
    .split('|')
    .slice(1)
    .map(rule => strSplitToInt(rule))

function within(text: string, rank: number): boolean {
  const [[first, last] = []] = rules(text)
  return first <= rank && rank <= last
}

export class ValorBattleDuanTemplateList extends listOf(ValorBattleDuanTemplateInfo) {
  getTemp(id: number): ValorBattleDuanTemplateInfo | null {
    return this.detailed(id)
  }

  getDuanUpEffectId(): number {
    return 500049
  }

  getDuanLoopEffectId(duan: number): number {
    return 500049 + duan
  }
}
