/*
 * Hosts the daily tasks and the achievements as text tabs and shows the caption of the current tab
 * as the title.
 */
import { PanelId } from '#config/panels/panelId.table'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { ProfileText } from '../profileText.table'

type View = typeof import('./missionBasePanel.view').default

const SHEET = 'resources/ui/missionDailyPanel/missionDailyPanel.atlas'

/** The task window. Both tabs use rows whose picture sheet belongs to this panel. */
export class MissionBasePanel extends TextTabHost<View> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  /**
   * Keyed by panel id. A new tab needs an entry, since both its title and its label come from
   * here.
   */
  protected readonly labels: Readonly<Record<number, number>> = {
    [PanelId.missionDailyPanel]: ProfileText.dailyTasks,
    [PanelId.missionAchievementPanel]: ProfileText.achievements,
  }

  override initUI(): void {
    super.initUI()
    this.loadSheet(SHEET, () => {})
  }

  override setCurPanelId(panelId: number): void {
    super.setCurPanelId(panelId)
    this.ui.titleLabel.setStringById(this.labels[panelId])
  }
}
