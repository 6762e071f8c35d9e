/*
 * Shows the players who have applied to the club and lets each be accepted or refused, singly or
 * all together. The panel requests the list, and clubInfo's events then run updateList, which
 * redraws everything from getApplyList. A tap on a button only sends a request or shows a hint; an
 * applicant leaves the list when clubInfo reports the change.
 */
import { EventType as E } from '#config/eventType.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { SocialText } from '../../socialText.table'
import type { ClubApplyInfo } from '../clubMembers'
import { showPersonHead } from './personHead'

type View = typeof import('./clubApplyPanel.view').default

class ClubApplyItem extends rowsIn<View>('clubApplyPanel').listItem<ClubApplyInfo> {
  override initUI(): void {
    // The head is drawn from the row's data, so the data must be set before initUI runs.
    showPersonHead(this.ui.head, this.data)
    this.ui.tongyi.addTouchCallBack(() => this.deal(true))
    this.ui.jujue.addTouchCallBack(() => this.deal(false))
  }

  override resetView(): void {
    const { ui, data: applicant } = this
    ui.label1.setClippedString(applicant.name)
    ui.label2.setString(applicant.getOnlineStr())
    ui.label3.setStringById(SocialText.applicantPower, shortNumber(applicant.fight))
    ui.label4.setStringById(SharedText.gateReached, applicant.gate)
  }

  /**
   * Only accepting needs a free place, so a full club can still refuse applicants.
   */
  private deal(isAccepted: boolean): void {
    if (isAccepted && dataHub.clubInfo.isMaxMember()) managerHub.tipsManager.showFloatDesc(SocialText.ownClubFull)
    else managerHub.clubMessageSender.sendApplyDeal(this.data.userId, isAccepted)
  }
}

/** The players who have applied to join the player's club. */
export class ClubApplyPanel extends BasePanel<View> {
  private hasAsked = false

  override initUI(): void {
    // Shows a count of 0 until the first answer arrives.
    this.ui.label2.setStringById(SocialText.pendingApplications, 0)
    this.ui.btn1.addTouchCallBack(() => this.dealAll(false))
    this.ui.btn2.addTouchCallBack(() => this.dealAll(true))
  }

  override initEvent(): void {
    this.listen(dataHub.clubInfo, [E.Club_ApplyList, E.Club_DeleteApply], this.updateList)
  }

  /**
   * Requests the list the first time, and later only while the dot for applications is lit.
   * Otherwise the list already held is still shown.
   */
  override setParams(): void {
    super.setParams()
    if (!this.hasAsked || managerHub.redDotManager.getPopCountById(RedDot.clubApply) > 0) this.ask()
  }

  /**
   * Asks whatever the dot says, unlike setParams.
   */
  override renew(): void {
    this.ask()
  }

  private ask(): void {
    this.hasAsked = true
    managerHub.clubMessageSender.sendApplyList()
  }

  private updateList(): void {
    // A list that hasn't arrived is treated like an empty one: count 0, the empty layer shown and
    // both buttons grey.
    const applicants = dataHub.clubInfo.getApplyList() ?? []
    this.ui.list.setRows(applicants, ClubApplyItem)
    this.ui.label2.setStringById(SocialText.pendingApplications, applicants.length)
    this.ui.noneLayer.setVisible(applicants.length === 0)
    for (const button of [this.ui.btn1, this.ui.btn2]) button.setGray(applicants.length === 0)
  }

  private dealAll(isAccepted: boolean): void {
    // Covers a tap on a grey button too: with no applicants the player gets a hint and nothing is
    // sent.
    if (dataHub.clubInfo.getApplyList()?.length) managerHub.clubMessageSender.sendQuickApplyDeal(isAccepted)
    else managerHub.tipsManager.showFloatDesc(isAccepted ? SocialText.nothingToAccept : SocialText.nothingToRefuse)
  }
}
