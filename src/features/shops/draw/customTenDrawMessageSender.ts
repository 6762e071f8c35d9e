import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ItemInfo } from '#state/itemInfo'
import * as M from './messages'

const shown = (items: readonly { itemId: number; count: number }[]) =>
  items.map(({ itemId, count }) => ItemInfo.of(itemId, count))

/** Slots count from 1 in the messages, and from 0 everywhere else. */
export class CustomTenDrawMessageSender extends MessageSender {
  constructor() {
    super()
    const draws = () => dataHub.customTenDrawInfo
    this.receive(M.TenDrawInfoMessage, ({ gate, first, second, third, claimed }) =>
      draws().updateInfo(gate, [first, second, third].map(shown), claimed > 0),
    )
    this.receive(M.TenDrawMessage, ({ gate, slot, items }) => {
      draws().updateReward(gate, slot - 1, shown(items))
      if (draws().getDrawList(slot - 1)) managerHub.uiManager.showPanel(PanelId.customTenRewardPanel, slot - 1)
    })
    this.receive(M.TenDrawKeepMessage, ({ won }) => {
      const { itemInfoList, heroInfoList } = dataHub.itemInfoList.praseGetHeroItemData(won)
      draws().onReceiveDrawResult(itemInfoList, heroInfoList)
    })
  }

  sendCustomDraw(slot: number): void {
    this.send(M.TenDrawRequest, { slot })
  }

  sendGetReward(slot: number): void {
    this.send(M.TenDrawKeepRequest, { slot })
  }
}
