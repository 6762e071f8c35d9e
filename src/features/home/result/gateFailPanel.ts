import { dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { FailPanel } from './failPanel'
import { GATE_RESULT_MS } from './resultParts'

type Params = PanelParams['gateFailPanel']

/** After a lost wave of the main line. However it closes, the gate starts again. */
export class GateFailPanel extends FailPanel<Params> {
  /** Null while the screen is closed. */
  private closeTime: number | null = null

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.closeTime = dataHub.systemDateInfo.getSystemTime() + GATE_RESULT_MS
    this.startTick(this.closeTick)
  }

  override updateView(): void {
    super.updateView()
    this.ui.descLabel.setString(this.params?.[0])
  }

  private closeTick(): void {
    if (dataHub.systemDateInfo.getSystemTime() >= this.closeTime!) this.closePanel()
  }

  private restartGate(): void {
    if (this.closeTime === null) return
    this.closeTime = null
    managerHub.moduleControllers.gateSceneController?.gateController.reCurGate()
  }

  override onDormancy(): void {
    super.onDormancy()
    this.restartGate()
  }

  override dispose(): void {
    super.dispose()
    this.restartGate()
  }
}
