import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { CatHouseInviteInfo } from '../catHouseInfos'
import { InviteAnswer } from '../messages'
import { candidateName, showCorner, showHead } from './housePlayer'

type View = typeof import('./catHouseInvitePanel.view').default

class CatHouseInviteItem extends rowsIn<View>('catHouseInvitePanel').item<CatHouseInviteInfo> {
  onAnswer: (answer: number) => void = () => {}

  override initUI(): void {
    const { ui, data: inviter } = this
    showHead(ui.touxiang, inviter)
    ui.playerNameLbl.setClippedString(candidateName(inviter))
    ui.numLbl.setString(String(inviter.value))
    ui.tongyi.addTouchCallBack(() => this.onAnswer(InviteAnswer.accept))
    ui.jujue.addTouchCallBack(() => this.onAnswer(InviteAnswer.refuse))
  }
}

/** The invitations that the player has received. */
export class CatHouseInvitePanel extends BasePanel<View> {
  override initEvent(): void {
    this.listen(dataHub.catHourseInfo, E.CatHourse_Invite_Update, this.resetView)
  }

  override askServer(): void {
    managerHub.catHouseMessageSender.sendBeiInviteList()
  }

  override resetView(): void {
    const { inviteList } = dataHub.catHourseInfo
    this.ui.haveLayer.setVisible(inviteList.length > 0)
    this.ui.noHaveLayer.setVisible(inviteList.length === 0)
    this.ui['haveLayer/list'].setRows(inviteList, CatHouseInviteItem, {
      setup: (row, inviter) => (row.onAnswer = answer => this.answer(inviter, answer)),
      scrollTo: 'same',
    })
    showCorner(this.ui.haveLayer, inviteList.length, this.ui['haveLayer/list'].getContentHeight())
  }

  private answer(inviter: CatHouseInviteInfo, answer: number): void {
    const info = dataHub.catHourseInfo
    managerHub.catHouseMessageSender.sendBeiInviteResult(inviter.userId, answer)
    // Who has a house must leave it first: the server tells him so, and the invitation stays.
    if (answer === InviteAnswer.accept && info.getHaveCatHourse()) return
    info.inviteList = info.inviteList.filter(other => other !== inviter)
    this.resetView()
  }
}
