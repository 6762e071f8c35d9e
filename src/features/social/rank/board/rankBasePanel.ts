import { PanelId as P } from '#config/panels/panelId.table'
import { FrontTabHost } from '#ui/tabs/frontTabHost'

type View = typeof import('./rankBasePanel.view').default

const TABS = { left: -72, step: 170, most: 4 }

export class RankBasePanel extends FrontTabHost<View> {
  protected readonly labels = { [P.gateRankPanel]: 10000474, [P.fightRankPanel]: 10000475, [P.clubRankPanel]: 10000476 }

  protected override tabPosition(index: number, count: number): [number, number] {
    return [TABS.left + (TABS.most - count + index) * TABS.step, 0]
  }
}
