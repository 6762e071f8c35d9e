import { Trigger } from '#config/panels/trigger'
import { textByIdText } from '#config/templates/fields'
import { held, rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16, string, uint8 } from '#core/binary/layout'

const detail = {
  name: textByIdText,
  sort: int16,
  picName: string,
  picSheetName: string,
  /** The action of this jump link is the mode's panel. */
  trigger: held(string, text => {
    const link = new Trigger()
    link.initWithString(text)
    return link
  }),
}

/** An entry of the modes hub, or a shortcut of the fail screens. */
export class CopyTypeTemplateInfo extends rowOf({ id: int16, type: uint8 }, detail) {}

export class CopyTypeTemplateList extends listOf(CopyTypeTemplateInfo) {
  readonly COPY_TYPE = 1
  readonly FAIL_TYPE = 2
  readonly ARENA_ID = 1
  readonly ADVANCEPRISON_ID = 2
  readonly MATERIAL_ID = 3
  readonly BOSS_ID = 4
  readonly SHIKONGMIJING_ID = 5
  readonly GEM_ID = 6
  readonly VALOR_ID = 7
  readonly SAIL_ID = 8
  readonly MINE_ID = 9
  readonly COMMON_ID = 13
  readonly LEADER_ID = 14
  private readonly byType = this.groupBy(row => row.type)

  override getInfo(id: number): CopyTypeTemplateInfo | null {
    return this.detailed(id)
  }

  getTypeList(type: number): CopyTypeTemplateInfo[] {
    return this.allDetailed(this.byType.get(type))
  }
}
