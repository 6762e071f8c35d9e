import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { createVerdict, GateResultCloser, playVerdict, Verdict } from './resultParts'

type View = typeof import('./winPanel.view').default
type Params = PanelParams['gateWinPanel']

const LIST = { x: 94, columns: 4, halfCell: 69.5 }

/** Shown after a won gate. When it closes, the next gate starts. */
export class GateWinPanel extends BasePanel<View, Params> {
  private readonly closer = new GateResultCloser(this, 'doNextGate')
  private verdict!: SpineEffect

  override initUI(): void {
    this.verdict = createVerdict(this.ui.passLayer, Verdict.passed, 225, 353)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this.updateView()
    playVerdict(this.verdict)
    this.closer.start()
  }

  updateView(): void {
    const [title, awards] = this.params ?? ['', []]
    this.ui.gateLabel.setString(title)
    this.ui.awardListView.setPosition(LIST.x + Math.max(LIST.columns - awards.length, 0) * LIST.halfCell)
    this.ui.awardListView.setItems(awards)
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
