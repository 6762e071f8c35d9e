import type { PropertyItem } from '#config/properties/propertyItem'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { drawPropertyName, drawTitle, fadeIn, ROW_DELAY_MS, rawValue } from './titleDrawing'

type View = typeof import('./titleUpResultPanel.view').default

class TitleUpResultItem extends rowsIn<View>('titleUpResultPanel').item<{ after: PropertyItem; before?: PropertyItem }> {
  override resetView(): void {
    const { after, before } = this.data
    drawPropertyName(this.ui, after)
    this.ui.label2.setString(before ? rawValue(before) : '0')
    this.ui.label3.setString(rawValue(after))
    fadeIn(this)
  }
}

/** The new title, with its properties beside those of the previous title. */
export class TitleUpResultPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    const level = dataHub.titleInfo.getLevel()
    const [now, old] = [level, level - 1].map(at => configHub.titleTemplateList.getTemp(at)?.props ?? [])
    const changes = now.map((after, i) => ({ after, before: old[i] }))
    drawTitle(ui.img, level)
    ui.list.setDelay(ROW_DELAY_MS)
    ui.list.setRows(changes, TitleUpResultItem)
  }
}
