import { ConditionType } from '#config/defines/conditionType.table'
import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { MINUTE_SEC } from '#core/time/durations'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import { HomeText } from '../homeText.table'
import type { FriendHelpInfo } from './friendHelpInfo'

type View = typeof import('./friendHelpPanel.view').default

const secondsPerFriend = () => configHub.conditionTemplateList.getValueNumber(ConditionType.FriendHelp_AddTime)

/** A helping friend, or an empty place. */
class FriendHelpListItem extends rowsIn<View>('friendHelpPanel').listItem<FriendHelpInfo> {
  override initUI(): void {
    const { ui, data: friend } = this
    const isEmpty = friend.isNone()
    const head = new HeadItem(ui.roleHead)
    if (isEmpty) {
      head.setHeadKuang(0)
      head.setHeadVisible(false)
    } else {
      head.setHeadInfo(friend.headId, friend.headKuang, friend.sex)
      head.setLookOther(friend.userId, friend.serverId)
    }
    ui.label1.setString(isEmpty ? text(SharedText.vacant) : friend.nick)
    ui.label2.setStringById(HomeText.limitRaised, Math.floor(secondsPerFriend() / MINUTE_SEC))
    ui.helped.setVisible(!isEmpty)
    ui.jia.setVisible(isEmpty)
    ui.btn.setVisible(isEmpty)
    ui.btn.setString(text(SharedText.invite))
    ui.btn.addTouchCallBack(this.invite, this)
  }

  private invite(): void {
    managerHub.log('==邀请==sdk=')
    managerHub.sdkApi.zfGetFriendAward(text(SharedText.shareGame), '')
  }
}

/** Six places for helping friends. Each friend increases the maximum idle time. */
export class FriendHelpPanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'close')
    dataHub.onHookInfo.resetFriendHelpList()
    managerHub.onHookMessageSender.sendFriendHelp()
  }

  override initEvent(): void {
    this.listen(dataHub.onHookInfo, EventType.OnHook_FriendHelp, this.resetView)
  }

  override resetView(): void {
    const { onHookInfo, systemDateInfo } = dataHub
    const total = secondsPerFriend() * onHookInfo.getFriendHelpCount()
    this.ui.label2.setStringById(HomeText.friendsRaisedLimit, systemDateInfo.secondsToDateString4(total, false))
    this.ui.list.setRows([...onHookInfo.getFriendHelpList()], FriendHelpListItem, { perFrame: 2 })
  }
}
