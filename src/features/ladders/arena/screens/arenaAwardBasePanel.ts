import { PanelId } from '#config/panels/panelId.table'
import { TextTabHost } from '#ui/tabs/textTabHost'

type View = typeof import('./arenaAwardBasePanel.view').default

const [DAY, SEASON] = ['每日奖励', '赛季奖励']

/** The host of the award tabs of the arena and of the valor ladder. */
export class ArenaAwardBasePanel extends TextTabHost<View> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected readonly labels: Readonly<Record<number, string>> = {
    [PanelId.arenaAwardDayPanel]: DAY,
    [PanelId.arenaAwardSeasonPanel]: SEASON,
    [PanelId.valorAwardDayPanel]: DAY,
    [PanelId.valorAwardSeasonPanel]: SEASON,
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    this.ui.titleLabel.setString(this.labels[panelId] ?? '')
  }
}
