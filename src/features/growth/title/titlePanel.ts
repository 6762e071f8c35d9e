import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { managerHub } from '#hubs'
import { GrowthText } from '../growthText.table'
import { drawTitle } from './titleDrawing'
import { TitlePropItem, TitleStepPanel } from './titleStepPanel'

type View = typeof import('./titlePanel.view').default

/** The player's title, its properties, and the requirements of the next title. */
export class TitlePanel extends TitleStepPanel<View> {
  protected readonly caption = text(GrowthText.promote)

  override initUI(): void {
    super.initUI()
    this.initFrame('Image18', 'closeBtn')
    this.ui.tipBtn.addTouchCallBack(() => this.showPanel(PanelId.titleDescPanel))
  }

  override initEvent(): void {
    super.initEvent()
    managerHub.copyMessageSender.sendAdvancePrisonUpdateInfo()
  }

  protected drawTitles(level: number): void {
    drawTitle(this.ui['layer1/img'], level)
    this.ui['layer1/noImgLbl'].setVisible(level === 0)
    this.ui['layer1/list'].setRows(this.currentProps(), TitlePropItem)
  }

  protected step(): void {
    this.showPanel(PanelId.titleUpPanel)
  }

  protected override onShortOfStones(): void {
    this.showPanel(PanelId.titleUpPanel)
  }
}
