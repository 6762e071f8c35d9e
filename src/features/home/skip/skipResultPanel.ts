import { SharedText } from '#core/text/sharedText.table'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { AwardRow } from '../awardRow'
import { HomeText } from '../homeText.table'

type View = typeof import('./skipResultPanel.view').default
type Params = PanelParams['skipResultPanel']

const STEP = 127

/** The gate reached by a skip, and the awards of the skipped gates. */
export class SkipResultPanel extends BasePanel<View, Params> {
  private readonly awards = new AwardRow(STEP, 0.8)

  override setParams(params?: Params | null): void {
    super.setParams(params)
    if (!params) return
    const [before, after, awards] = params
    this.ui.curLabel.setStringById(SharedText.gateReached, before + 1)
    this.ui.nextLabel.setStringById(SharedText.gateReached, after + 1)
    this.ui.desLabel.setStringById(HomeText.skippedAwardsSent)
    this.awards.show(this.ui.cell, awards, (-(awards.length - 1) * STEP) / 2)
  }
}
