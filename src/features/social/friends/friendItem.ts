import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { HeadItem } from '#ui/widgets/headItem'
import { SocialText } from '../socialText.table'
import { type FriendItemInfo, GiftStep } from './friendInfo'

type View = typeof import('./friendTabView.view').default

const GIFT_TEXTS = {
  [GiftStep.claim]: SharedText.claimGift,
  [GiftStep.give]: SocialText.sendGift,
  [GiftStep.claimed]: SharedText.claimed,
}

export const friendPower = (fight: number): string => text(SocialText.friendPower, `  ${shortNumber(fight)}`)

/** A friend, a recommended player or an applicant, depending on the tab. */
export class FriendItem extends rowsIn<View>('friendTabView').friendItem<{ panelId: number; player: FriendItemInfo }> {
  override initUI(): void {
    const { ui } = this
    const { friendMessageSender: sender, commonMessageSender } = managerHub
    const { userId, serverId, headId, headFameId, sex } = this.data.player
    const head = new HeadItem(ui.headItem)
    head.setHeadInfo(headId, headFameId, sex)
    head.addTouchCallBack(() => commonMessageSender.sendLookPlayerInfo(userId, serverId))
    ui.addBtn.addTouchCallBack(() => dataHub.friendInfo.addFriend(userId))
    ui['requestLayer/jujue'].addTouchCallBack(() => sender.answerFirend(userId, 0))
    ui['requestLayer/tongyi'].addTouchCallBack(() => sender.answerFirend(userId, 1))
    ui['friendLayer/zengsongtubiao'].addTouchCallBack(() => sender.sendGiftState(userId))
    ui['friendLayer/lingqutubiao'].addTouchCallBack(this.claim, this)
  }

  override resetView(): void {
    const { ui } = this
    const { panelId, player } = this.data
    ui.nameLabel.setClippedString(player.nick)
    ui.fightLabel.setString(friendPower(player.fight))
    ui.gateLabel.setString(`${player.gate}关`)
    ui.stateLabel.setString(dataHub.friendInfo.getOnlineStateDes(player.lastOnlineTime))
    ui.friendLayer.setVisible(panelId === P.friendTabView)
    ui.addBtn.setVisible(panelId === P.friendTuijianView)
    ui.requestLayer.setVisible(panelId === P.friendRequestTabView)
    if (panelId === P.friendTabView) this.drawGift()
  }

  private drawGift(): void {
    const { ui } = this
    const step = this.data.player.getGiftStep()
    const [claimBtn, label] = [ui['friendLayer/lingqutubiao'], ui['friendLayer/iconLabel']]
    ui['friendLayer/zengsongtubiao'].setVisible(step === GiftStep.give)
    claimBtn.setVisible(step === GiftStep.claim || step === GiftStep.claimed)
    claimBtn.setGray(step === GiftStep.claimed)
    claimBtn.setReddot(step === GiftStep.claim && dataHub.friendInfo.getFriendAwardRed())
    label.setString(step === GiftStep.none ? '' : text(GIFT_TEXTS[step]))
    label.setGray(step === GiftStep.claimed)
  }

  private claim(): void {
    const { player } = this.data
    if (player.getGiftStep() === GiftStep.claimed) managerHub.tipsManager.showFloatTip('金币已领取')
    else managerHub.friendMessageSender.sendGetGiftState(player.userId)
  }
}
