import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'

type View = typeof import('./ringQuickFusePnael.view').default
type Params = PanelParams['ringQuickFusePnael']

/** Lists the result of a one-key fuse, and requests it. */
export class RingQuickFusePanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.descLabel.setStringById(GearText.ringsToBeFused)
    this.ui.cancelBtn.addTouchCallBack(this.closePanel, this)
    this.ui.okBtn.addTouchCallBack(this.confirm, this)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    this.ui.list.setItems(this.params.list, { align: 'center' })
  }

  private confirm(): void {
    const { id } = this.params.curItem
    managerHub.ringMessageSender.sendOneKeyFuse(dataHub.ringInfo.getRingItemEquipedHero(id) ? id : 0)
    this.closePanel()
  }
}
