import { int32, string } from '../core/layout'
import { rowOf } from './templateInfo'
import { listOf } from './templateList'

/** The tab icon of a panel. */
export class PanelTemplateInfo extends rowOf({ id: int32 }, { sheet: string, pic: string }) {}

export class PanelTemplateList extends listOf(PanelTemplateInfo) {
  getTemp(panelId: number): PanelTemplateInfo | null {
    return this.detailed(panelId)
  }
}
