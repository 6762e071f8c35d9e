import { idOf, refer } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, int32, string, uint8 } from '#core/binary/layout'

const detail = {
  name: string,
  quality: uint8,
  /** In the table: skill group times 100 plus level. */
  skillId: refer(int32, 'skillTemplateList', (id: number) => [Math.floor(id / 100)]),
  /** The pieces needed to activate the elf and to raise its stars. */
  oneItemId: idOf('itemtemplateList'),
  figureId: idOf('figureTemplateList', int16),
}

export class ElfTemplateInfo extends rowOf({ id: int32 }, detail, {
  name: '',
  quality: 0,
  skillId: 0,
  oneItemId: 0,
  figureId: 0,
}) {
  get skillGruopId(): number {
    return Math.floor(this.skillId / 100)
  }

  get skillLv(): number {
    return this.skillId % 100
  }

  getShowFigureId(): number {
    return this.figureId
  }
}

export class ElfTemplateList extends listOf(ElfTemplateInfo) {
  getTemp(id: number): ElfTemplateInfo | null {
    return this.detailed(id)
  }

  getList(): ElfTemplateInfo[] {
    return this.getAll()
  }

  getItemInfoItemId(itemId: number): ElfTemplateInfo | undefined {
    return this.getList().find(row => row.oneItemId === itemId)
  }
}
