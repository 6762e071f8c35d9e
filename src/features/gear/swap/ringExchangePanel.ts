/*
 * Confirmation dialog that shows two items side by side and runs the caller's callback only on OK.
 * Cancel just closes it.
 */
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'

type View = typeof import('./ringExchangePanel.view').default
type Params = PanelParams['ringExchangePanel']

/** Asks before a ring, artifact or gem is taken from the hero who wears it. */
export class RingExchangePanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.cancelBtn.addTouchCallBack(this.closePanel, this)
    this.ui.okBtn.addTouchCallBack(this.confirm, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    showItem(this.ui.cell1, params.item1 ?? null)
    showItem(this.ui.cell2, params.item2)
    // Without a `desc` the label keeps the default question from the view.
    if (params.desc) this.ui.descLabel.setString(params.desc)
  }

  private confirm(): void {
    // `cbTarget` becomes `this` inside the callback, which runs before the panel closes.
    this.params?.cb.call(this.params.cbTarget)
    this.closePanel()
  }
}
