import { int32, string } from '#core/binary/layout'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

/** The tab icon of a panel. */
export class PanelTemplateInfo extends rowOf({ id: int32 }, { sheet: string, pic: string }) {}

export class PanelTemplateList extends listOf(PanelTemplateInfo) {
  getTemp(panelId: number): PanelTemplateInfo | null {
    return this.detailed(panelId)
  }
}
