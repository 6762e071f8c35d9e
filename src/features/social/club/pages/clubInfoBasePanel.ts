import { PanelId as P } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { TextTabHost } from '#ui/tabs/textTabHost'
import { SocialText } from '../../socialText.table'

/** Hosts the details, members and applications of the player's club. */
export class ClubInfoBasePanel extends TextTabHost<typeof import('./clubInfoBasePanel.view').default> {
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected override readonly labels: Readonly<Record<number, number>> = {
    [P.clubInfoPanel]: SocialText.clubDetails,
    [P.clubMemberPanel]: SocialText.clubMembers,
    [P.clubApplyPanel]: SocialText.applications,
  }
  protected override readonly isRightAligned = true
  private shownTabs: readonly number[] = []

  /** Requests the member list here, since all three tabs use it. */
  override askServer(): void {
    managerHub.clubMessageSender.sendDetail()
  }

  override createBtnViewList(panelIds: readonly number[]): void {
    this.shownTabs = panelIds.filter(id => id !== P.clubApplyPanel || dataHub.clubInfo.isLeader())
    super.createBtnViewList(this.shownTabs.toReversed())
  }

  /** When the panel opens, the first tab with a red dot is shown instead of the requested one. */
  override setCurPanelId(panelId: number, params?: unknown): void {
    const isFirst = this.curPanelId === null
    super.setCurPanelId(panelId, params)
    this.ui.label1.setStringById(this.labels[panelId])
    const waiting = isFirst && this.shownTabs.find(id => managerHub.redDotManager.getPopCountByPanelId(id) > 0)
    if (waiting && waiting !== panelId) this.openTab(waiting)
  }
}
