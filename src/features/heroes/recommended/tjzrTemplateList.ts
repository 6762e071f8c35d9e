import { numberRows, numberRowText } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { string, uint8 } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'
import { dataHub } from '#hubs'

const detail = {
  name: string,
  desc: string,
  /** Hero, stars, level, core flag. */
  herodatastr: numberRowText('roleTemplateList'),
  /** Minimum and maximum of gate, tower floor and server day. A maximum of 0 means that the condition is not used. */
  condition: numberRows(),
}

/** A recommended line-up. */
export class TjzrTemplateInfo extends rowOf({ id: uint8 }, detail, { name: '', desc: '', herodatastr: '', condition: [] }) {
  get heroDataList(): number[][] {
    return strSplitToInts(this.herodatastr)
  }

  canShow(): boolean {
    const { selfPlayerInfo, advancePrisonInfo, serverOpenDay } = dataHub
    const reached = [selfPlayerInfo.currentGateId, advancePrisonInfo?.towerId ?? 0, serverOpenDay]
    return this.condition.every(([least, most], i) => {
      const value = Math.max(reached[i] ?? 0, 0)
      return most === 0 || (least <= value && value <= most)
    })
  }
}

export class TjzrTemplateList extends listOf(TjzrTemplateInfo) {
  getTemp(id: number): TjzrTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): TjzrTemplateInfo[] {
    return this.getAll().filter(row => row.canShow())
  }
}
