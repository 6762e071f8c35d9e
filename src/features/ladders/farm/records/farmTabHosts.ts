import { PanelId as P } from '#config/panels/panelId.table'
import { TextTabHost } from '#ui/tabs/textTabHost'

const TAB_WIDTH = 170

export class FarmAwardPanel extends TextTabHost<typeof import('./farmAwardPanel.view').default> {
  protected readonly labels = { [P.farmAwardTabView]: 10001241, [P.farmAwardTabView2]: 10001242 }
  protected override readonly tabWidth = TAB_WIDTH

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }
}

export class FarmRankPanel extends TextTabHost<typeof import('./farmRankPanel.view').default> {
  protected readonly labels = { [P.farmRankTabView]: 10001243, [P.farmRankTabView2]: 10001244 }
  protected override readonly tabWidth = TAB_WIDTH

  override initUI(): void {
    this.initFrame('bg1', 'closeBtn')
  }
}
