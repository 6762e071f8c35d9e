import { idOf, numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int32, int64 } from '#core/binary/layout'

const detail = {
  showFight: int64,
  fixAwardId: idOf('awardTemplateList'),
  /** The fourth monster is the boss that the screen shows. */
  monsterList: numbers(',', 'monsterTemplateList'),
  mapId: idOf('mapTemplateList'),
  /** An extra award to show, 0 for none. */
  showId: idOf('itemtemplateList'),
}

/** A gate of the leader copy. */
export class LeaderCopyTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class LeaderCopyTemplateList extends listOf(LeaderCopyTemplateInfo) {
  get Max_Gate_Id(): number {
    return Math.max(0, ...this.rows.keys())
  }

  override getInfo(id: number): LeaderCopyTemplateInfo | null {
    return this.detailed(id)
  }
}
