import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { GearText } from '../../gearText.table'
import { drawRingProperty } from '../ringDrawing'

type View = typeof import('./ringRerollAlertPanel.view').default
type Params = PanelParams['ringRerollAlertPanel']

/** Asks before a good property is refined. */
export class RingRerollAlertPanel extends BasePanel<View, Params> {
  override initUI(): void {
    const { ui } = this
    const box = ui['muteBtn/box']
    this.initFrame('bg', 'closeBtn')
    box.setSelectIcon(ui['muteBtn/tick'])
    ui.descLabel.setRich(true)
    ui['okBtn/label'].setStringById(SharedText.done)
    ui.muteBtn.addTouchCallBack(() => {
      box.setSelected(!box.getSelected())
      dataHub.ringInfo.setNotTipsRefine(box.getSelected())
    })
    ui.cancelBtn.addTouchCallBack(this.closePanel, this)
    ui.okBtn.addTouchCallBack(this.confirm, this)
  }

  override initEvent(): void {
    // On a slow line the result of the last refine may arrive now. The question was not about that result, so it closes.
    this.listen(dataHub.ringInfo, [EventType.Ring_Refine_Success, EventType.Ring_Refine_Result], this.closePanel)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { propId } = this.params
    const quality = configHub.ringPropertyTemplateList.getTemp(propId)?.quality ?? 0
    drawRingProperty(this.ui.property, propId)
    this.ui.descLabel.setStringById(GearText.refineOnQuestion, configHub.itemtemplateList.getQualityName(quality, true))
  }

  private confirm(): void {
    this.params.comfirmCb.call(this.params.cbTraget)
    this.closePanel()
  }
}
