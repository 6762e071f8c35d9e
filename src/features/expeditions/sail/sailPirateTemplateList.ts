import { idOf, numberRows, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int32 } from '#core/binary/layout'

const detail = {
  /** Its place on the route, from 1. */
  pirate_index: int8,
  /** Positions of the ship while it waits, while it is the next opponent, and after it was beaten. */
  pos_list: numberRows(),
  monster_list: numbers('|', 'monsterTemplateList'),
  check_star_list: numbers('|', 'sailCheckStarTemplateList'),
}

/** A pirate of a sail copy. */
export class SailPirateTemplateInfo extends rowOf({ id: int32, sail_dup_id: idOf('sailCopyTemplateList') }, detail) {}

export class SailPirateTemplateList extends listOf(SailPirateTemplateInfo) {
  private readonly byCopy = this.groupBy(row => row.sail_dup_id)

  getTemp(id: number): SailPirateTemplateInfo | null {
    return this.detailed(id)
  }

  getList(copyId: number): SailPirateTemplateInfo[] {
    return this.allDetailed(this.byCopy.get(copyId))
  }
}
