import { idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, string } from '#core/binary/layout'
import { configHub, dataHub } from '#hubs'

const detail = {
  mainRoleId: idOf('roleTemplateList'),
  viceRoleId: idOf('roleTemplateList'),
  /** The bonus for each resonance star of the main hero and of the vice hero, in ten-thousandths. */
  propPer: numbers(),
  name: string,
}

/** A pair of heroes that resonate. */
export class GongMingTemplateInfo extends rowOf({ id: int32 }, detail, { mainRoleId: 0, viceRoleId: 0 }) {
  /** The pair is listed only when both heroes have been released. */
  canShow(): boolean {
    return [this.mainRoleId, this.viceRoleId].every(
      id => (configHub.roleTemplateList.getInfo(id)?.openDays ?? Number.POSITIVE_INFINITY) <= dataHub.serverOpenDay,
    )
  }
}

export interface Partner {
  id: number
  /** 0 the main hero, 1 the vice hero. */
  place: number
}

export class GongMingTemplateList extends listOf(GongMingTemplateInfo) {
  private list: GongMingTemplateInfo[] | null = null
  private pairs: Map<number, GongMingTemplateInfo> | null = null

  getTemp(id: number): GongMingTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): GongMingTemplateInfo[] {
    this.list ??= this.getAll()
    return this.list
  }

  getShowList(): GongMingTemplateInfo[] {
    return this.getList().filter(row => row.canShow())
  }

  getGongMingIdByHeroId(roleId: number): number | undefined {
    return this.pairOf(roleId)?.id
  }

  getOtherHeroTempId(roleId: number): Partner | null
  getOtherHeroTempId(roleId: number, withPlace: false): number | null
  getOtherHeroTempId(roleId: number, withPlace = true): Partner | number | null {
    const pair = this.pairOf(roleId)
    if (!pair) return null
    const partner = pair.mainRoleId === roleId ? { id: pair.viceRoleId, place: 1 } : { id: pair.mainRoleId, place: 0 }
    return withPlace ? partner : partner.id
  }

  private pairOf(roleId: number): GongMingTemplateInfo | undefined {
    this.pairs ??= new Map(
      this.getList().flatMap(row => [
        [row.mainRoleId, row],
        [row.viceRoleId, row],
      ]),
    )
    return this.pairs.get(roleId)
  }
}
