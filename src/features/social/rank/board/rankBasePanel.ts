import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { FrontTabHost } from '#ui/tabs/frontTabHost'
import { SocialText } from '../../socialText.table'

type View = typeof import('./rankBasePanel.view').default

const TABS = { left: -72, step: 170, most: 4 }

export class RankBasePanel extends FrontTabHost<View> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected readonly labels = {
    [P.gateRankPanel]: SocialText.gates,
    [P.fightRankPanel]: SocialText.power,
    [P.clubRankPanel]: SharedText.club,
  }

  protected override tabPosition(index: number, count: number): [number, number] {
    return [TABS.left + (TABS.most - count + index) * TABS.step, 0]
  }
}
