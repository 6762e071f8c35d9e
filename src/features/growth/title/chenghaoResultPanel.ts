import type { PropertyItem } from '#config/properties/propertyItem'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { WornTitle } from '#ui/widgets/wornTitle'
import { type TotalChange, totalsWith } from './chenghaoRules'
import { drawPropertyName, fadeIn, ROW_DELAY_MS } from './titleDrawing'

type View = typeof import('./chenghaoResultPanel.view').default
type Params = PanelParams['chenghaoResultPanel']
/** Seconds left before and after an extension. */
type Validity = readonly [before: number, after: number]

const LIST_X = { fresh: 135, extended: 198 }
/** Height of the band above and below the rows together. */
const BAND_PADDING = 60

const rows = rowsIn<View>('chenghaoResultPanel')

class ChenghaoResultItem extends rows.item<TotalChange> {
  override resetView(): void {
    const { after, before } = this.data
    drawPropertyName(this.ui, after)
    this.ui.label2.setString(before?.getValueStr() ?? '0%')
    this.ui.label3.setString(after.getValueStr())
    fadeIn(this)
  }
}

class ChenghaoResultItem2 extends rows.item2<PropertyItem | Validity> {
  override resetView(): void {
    const { ui, data } = this
    const isProperty = 'id' in data
    for (const node of [ui.gongji, ui.label1, ui.label2]) node.setVisible(isProperty)
    ui.timeLayer.setVisible(!isProperty)
    if (isProperty) {
      drawPropertyName(ui, data)
      ui.label2.setString(data.getValueStr())
    } else {
      ui['timeLayer/timeLbl1'].setString(dataHub.systemDateInfo.secondsToDateString4(data[0]))
      ui['timeLayer/timeLbl2'].setString(dataHub.systemDateInfo.secondsToDateString4(data[1]))
    }
    fadeIn(this)
  }
}

/** Shown when an honorific was activated or extended, with the totals of all active ones. */
export class ChenghaoResultPanel extends BasePanel<View, Params> {
  private picture!: WornTitle

  override initUI(): void {
    this.picture = new WornTitle(this.ui.img)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const [id = 0, endBefore = 0] = params ?? []
    const honour = configHub.chenghaoTemplateList.getTemp(id)
    if (!honour) {
      this.closePanel()
      return
    }
    const { band, listView: list } = this.ui
    const isExtended = endBefore > 0
    const totals = totalsWith(id)
    const secondsLeft = Math.max(endBefore - now(), 0)
    const validity: Validity = [secondsLeft, secondsLeft + honour.validDate]
    this.picture.show(id)
    list.setPosition(isExtended ? LIST_X.extended : LIST_X.fresh)
    list.setDelay(ROW_DELAY_MS)
    if (isExtended)
      list.setRows<ChenghaoResultItem2, PropertyItem | Validity>(
        [...totals.map(({ after }) => after), validity],
        ChenghaoResultItem2,
      )
    else list.setRows(totals, ChenghaoResultItem)
    band.setSize(null, Math.min(list.getContentHeight(), list.getViewportHeight()) + BAND_PADDING)
  }
}
