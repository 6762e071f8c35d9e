import { PanelId as P } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { activityByType, isKind } from '../week/activityPages'
import { ActivityTempType as A } from '../week/activityTempType'
import { PassBuyRequest, PassMessage, PassRequest, PassRewardRequest } from './messages'

export class ProgressAwardMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(PassMessage, message => this.onInfoUpdate(message))
  }

  sendOpenPanel(actType: number): void {
    this.send(PassRequest, { actType })
  }

  sendGetReward(actType: number): void {
    this.send(PassRewardRequest, { actType })
  }

  sendBuyProgress(actType: number): void {
    this.send(PassBuyRequest, { actType })
  }

  private onInfoUpdate(pass: Infer<typeof PassMessage>): void {
    const { progressAwardInfo: passes } = dataHub
    const { actType, popsUp } = pass
    passes.updateInfo(actType, pass.actValue, pass.exp, pass.isBuy, pass.rewardLevel, pass.exRewardLevel)
    if (popsUp !== 1) return
    if (!(actType === A.ProgressAward_Peerless1 ? passes.getPeerlessIsOpen() : passes.isOpen(actType))) return
    const { uiManager } = managerHub
    const row = activityByType(actType)
    if (isKind(row, 'pass', 'track') && row.advert && !('hidesAdvert' in row)) uiManager.addLoginOpenPanel(row.advert)
    for (const panelId of [P.progressRewardsBuyPanel, P.peerlessBaoDianBuyPanel])
      if (uiManager.hasShowPanel(panelId)) uiManager.closePanel(panelId)
  }
}
