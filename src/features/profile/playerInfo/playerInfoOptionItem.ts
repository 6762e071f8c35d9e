import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub, managerHub } from '#hubs'
import { TUIButton } from '#ui/kit/tuiButton'
import type { RowOf } from '#view'
import { ProfileText } from '../profileText.table'
import type { OtherPlayerInfo } from './otherPlayerInfo'

type Row = RowOf<typeof import('./playerInfoPanel.view').default, 'optionItem'>

export const Option = { settings: 1, serverSwitch: 2, giftCode: 3, notice: 4, friend: 5, spar: 6 } as const

const FILES = 'resources/ui/playerInfoPanel/playerInfoPanel'
/** Return values of `FriendInfo.isFriend`. */
const Friendship = { none: 0, friend: 1, requested: 2 } as const
const FRIEND_PICTURES = ['tianjiahaoyou', 'shanchuhaoyou', 'yishenqing']
const ON_OTHER_SERVER = 3

interface OptionRule {
  picture(other: OtherPlayerInfo): string
  run(other: OtherPlayerInfo, cell: PlayerInfoOptionItem): void
}

const opens = (picture: string, panelId: number): OptionRule => ({
  picture: () => picture,
  run: () => managerHub.uiManager.showPanel(panelId),
})

const OPTIONS: Readonly<Record<number, OptionRule>> = {
  [Option.settings]: opens('shezhiicon', PanelId.settingPanel),
  [Option.serverSwitch]: { picture: () => 'xuanfuicon', run: (_, cell) => cell.switchServer() },
  [Option.giftCode]: opens('duihuanmaicon', PanelId.redemptionCodePanel),
  [Option.notice]: opens('gonggaoicon', PanelId.noticePanel),
  [Option.friend]: { picture: ({ userId }) => FRIEND_PICTURES[dataHub.friendInfo.isFriend(userId)], run: changeFriendship },
  [Option.spar]: {
    picture: () => 'qiecuo',
    run: ({ userId, serverId }) => managerHub.commonMessageSender.sendPVP(userId, serverId),
  },
}

function changeFriendship({ userId, friendState }: OtherPlayerInfo): void {
  const { tipsManager, friendMessageSender, uiManager } = managerHub
  const friendship = dataHub.friendInfo.isFriend(userId)
  if (friendState === ON_OTHER_SERVER) tipsManager.showFloatTip('不能加跨服的玩家')
  else if (friendship === Friendship.none) dataHub.friendInfo.addFriend(userId)
  else if (friendship === Friendship.friend)
    tipsManager.showDialogTip(text(ProfileText.removeFriendQuestion), () => {
      friendMessageSender.deleteFirend(userId)
      uiManager.closePanel(PanelId.playerInfoPanel)
    })
}

/** The button of one action in a profile. */
export class PlayerInfoOptionItem extends TUIButton<Row> {
  private option: number = Option.settings
  private profile!: OtherPlayerInfo

  setData(option: number, profile: OtherPlayerInfo): void {
    this.option = option
    this.profile = profile
    this.setName(`option${option}`)
    this.setHierarchy(`${FILES}_optionItem.lh`)
    this.updateView()
  }

  override initUI(): void {
    this.addTouchCallBack(() => OPTIONS[this.option].run(this.profile, this))
    this.updateView()
  }

  updateView(): void {
    if (this.component) this.ui.icon.setSkin(`${FILES}/${OPTIONS[this.option].picture(this.profile)}.png`)
  }

  switchServer(): void {
    const { startInfo, settingInfo } = dataHub
    settingInfo.isInstallOpen = true
    this.listen(startInfo, E.Server_List_Data_Complete, this.showServers)
    managerHub.moduleControllers.startController.renewServerList(() => managerHub.tipsManager.showFloatDesc(SharedText.offline))
  }

  private showServers(): void {
    this.unlisten(dataHub.startInfo)
    managerHub.uiManager.showPanel(PanelId.serversSelectPanel)
  }

  override dispose(): void {
    if (this.option === Option.serverSwitch) dataHub.settingInfo.isInstallOpen = null
    super.dispose()
  }
}
