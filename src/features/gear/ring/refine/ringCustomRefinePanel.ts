import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { drawRingProperty } from '../ringDrawing'
import { ChooserMode, ringRowOf } from '../ringRules'
import { PropertyChoiceRow } from './propertyChoiceRow'

type View = typeof import('./ringCustomRefinePanel.view').default
type Params = PanelParams['ringCustomRefinePanel']

class RingCustomRefinePropertyItem extends PropertyChoiceRow {
  static override readonly prefab = 'resources/ui/ringCustomRefinePanel/ringCustomRefinePanel_propertyItem.lh'
}

/** Chooses one property: for a fuse to keep, or for a refine of choice. */
export class RingCustomRefinePanel extends BasePanel<View, Params> {
  private selected = 0

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    ui.upArrow.setAnchor(0.5, 0.5)
    ui.upArrow.setRotation(180)
    ui.list.setArrow(ui.upArrow, ui.downArrow)
    ui.okBtn.addTouchCallBack(this.confirm, this)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const [mode, ids] = this.params
    for (const label of [ui.titleLabel, ui.titleLabel2])
      label.setStringById(mode === ChooserMode.keep ? GearText.keptProperties : GearText.chooseProperties)
    this.select(ids[0] ?? 0)
    ui.list.setRows(ids, RingCustomRefinePropertyItem, {
      setup: (row, id) => {
        row.setSelected(id === this.selected)
        row.addTouchCallBack(() => this.select(id))
      },
    })
  }

  private select(propertyId: number): void {
    this.selected = propertyId
    for (const row of this.ui.list.getItems() as RingCustomRefinePropertyItem[]) row.setSelected(row.data === propertyId)
    drawRingProperty(this.ui.chosen, propertyId)
  }

  private confirm(): void {
    const { ringInfo } = dataHub
    const { params, selected } = this
    if (selected && params[0] === ChooserMode.keep) ringInfo.setRingKeepSkill(selected, params[2])
    else if (selected && params[0] === ChooserMode.custom) {
      const { quality, select_times } = ringRowOf(params[2])
      if (ringInfo.getRefineCustomTimes(quality) < select_times) {
        managerHub.tipsManager.showFloatDesc(GearText.refinesLacking)
        return
      }
      ringInfo.setCustomRefinSkill(selected)
    }
    this.closePanel()
  }
}
