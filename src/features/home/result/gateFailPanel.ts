import type { PanelParams } from '#ui/panels/panelClasses'
import { FailPanel } from './failPanel'
import { GateResultCloser } from './resultParts'

type Params = PanelParams['gateFailPanel']

/** Shown after a lost wave of the main line. When it closes, the gate starts again. */
export class GateFailPanel extends FailPanel<Params> {
  private readonly closer = new GateResultCloser(this, 'reCurGate')

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.closer.start()
  }

  override updateView(): void {
    super.updateView()
    this.ui.descLabel.setString(this.params?.[0])
  }

  override onDormancy(): void {
    super.onDormancy()
    this.closer.closed()
  }

  override dispose(): void {
    super.dispose()
    this.closer.closed()
  }
}
