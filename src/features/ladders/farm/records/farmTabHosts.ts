import { PanelId as P } from '#config/panels/panelId.table'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { LaddersText } from '../../laddersText.table'

const TAB_WIDTH = 170

export class FarmAwardPanel extends TextTabHost<typeof import('./farmAwardPanel.view').default> {
  protected readonly frame = ['bg', 'closeBtn'] as const
  protected readonly labels = { [P.farmAwardTabView]: LaddersText.personalAwards, [P.farmAwardTabView2]: LaddersText.clubAwards }
  protected override readonly tabWidth = TAB_WIDTH
}

export class FarmRankPanel extends TextTabHost<typeof import('./farmRankPanel.view').default> {
  protected readonly frame = ['bg1', 'closeBtn'] as const
  protected readonly labels = { [P.farmRankTabView]: LaddersText.personalRanking, [P.farmRankTabView2]: LaddersText.clubRanking }
  protected override readonly tabWidth = TAB_WIDTH
}
