import { bool, int8, int16, int32, string } from '#core/binary/layout'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import { held, rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import { PropertyId } from './propertyId.table'

const RAISES_OF_ALL: readonly number[] = [PropertyId.attackRate, PropertyId.defenceRate, PropertyId.hpRate]

const detail = {
  name: string,
  /** Values are rates in ten-thousandths. */
  isPercent: bool,
  descript: string,
  /** Fight power of one unit. */
  score: held(int32, stored => stored / 10000),
  isShow: bool,
  sortIndex: int16,
  scoreMulti: held(int32, stored => stored * 0.01),
  /** 0, or the property whose score the power of this one is scaled by: attack or defence. */
  linkPropId: int8,
}

export class PropertyTemplateInfo extends rowOf({ id: int32 }, detail) {
  getTrueValue(value: number): number {
    return this.isPercent ? value / 10000 : value
  }

  getTrueShowStr(value: number): string {
    return this.isPercent ? `${value / 100}%` : managerHub.commonUtil.getKMNumberStr(value)
  }

  getPropName(all = false): string {
    return all && RAISES_OF_ALL.includes(this.id) ? `全体${this.name}` : this.name
  }

  getLeaderPropName(all = false): string {
    return all && RAISES_OF_ALL.includes(this.id) ? text(SharedText.wholeTeam) + this.name : this.name
  }
}

export class PropertyTemplateList extends listOf(PropertyTemplateInfo) {
  override getInfo(id: number): PropertyTemplateInfo | null {
    return this.detailed(id)
  }

  getInfoList(): PropertyTemplateInfo[] {
    return this.getAll().filter(row => row.isShow)
  }
}
