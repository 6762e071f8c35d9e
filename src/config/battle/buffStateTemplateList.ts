import { int8, int32 } from '#core/binary/layout'
import { idOf, numbers } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  /** 1 shows the effect while the buff lasts. */
  type: int8,
  effectId: idOf('figureTemplateList'),
  /** Codes that the buff sets on its target. */
  states: numbers(),
}

/** The state that a buff puts its target in. */
export class BuffStateTemplateInfo extends rowOf({ id: int32 }, detail) {}

export class BuffStateTemplateList extends listOf(BuffStateTemplateInfo) {
  override getInfo(id: number): BuffStateTemplateInfo | null {
    return this.detailed(id)
  }
}
