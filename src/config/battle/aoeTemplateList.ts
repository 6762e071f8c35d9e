import { bool, int32 } from '#core/binary/layout'
import { idOf, numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  figureId: idOf('figureTemplateList'),
  /** Where it appears, and the numbers of that mode. */
  bornParam: numbers(),
  /** Skill times 100 plus level. */
  skillId: int32,
  /** Milliseconds, 0 = no limit. */
  lifeTime: int32,
  /** Whether it ends after it has acted once. */
  isUseDead: bool,
}

/** Something that a skill leaves on the battle field: a burning ground, a totem, a trap. */
export class AoeTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class AoeTemplateList extends listOf(AoeTemplateInfo) {
  override getInfo(id: number): AoeTemplateInfo | null {
    return this.detailed(id)
  }
}
