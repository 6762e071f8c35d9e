/*
 * Sends the talent requests and writes incoming talent messages into dataHub.talentInfo. The send
 * methods return nothing: a result arrives later as a message, whose entries carry hero ids and
 * new values.
 */
import type { Infer } from '#core/binary/layout'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { GrowthText } from '../growthText.table'
import {
  TalentInfoMessage,
  TalentResetRequest,
  TalentTuPoMessage,
  TalentTuPoRequest,
  TalentUnlockRequest,
  TalentUpgradeRequest,
} from './messages'

export class TalentMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(TalentInfoMessage, this.updateInfo)
    this.receive(TalentTuPoMessage, ({ entries }) => {
      for (const { heroId, stepId } of entries) dataHub.talentInfo.setRoleTuPoId(heroId, stepId)
    })
  }

  sendUpgrade(heroId: number, groupId: number): void {
    this.send(TalentUpgradeRequest, { heroId, groupId })
  }

  sendUnlock(heroId: number, groupId: number): void {
    this.send(TalentUnlockRequest, { heroId, groupId })
  }

  sendReset(heroId: number): void {
    this.send(TalentResetRequest, { heroId })
  }

  sendTuPo(heroId: number): void {
    this.send(TalentTuPoRequest, { heroId })
  }

  private updateInfo({ entries }: Infer<typeof TalentInfoMessage>): void {
    const { talentInfo } = dataHub
    const isReset = talentInfo.getCheckReset()
    let changed = false
    for (const { heroId, groupId, level, isLocked } of entries) {
      // The old level must be read before updateInfo overwrites it. While a reset is awaited, a
      // node going from 3 to 0 sets changed; otherwise before is 0, so a plain rise from 2 to 3
      // shows no tip.
      const before = isReset ? talentInfo.getGroupIdLevel(heroId, groupId) : 0
      if (before > 0 && before !== level) changed = true
      talentInfo.updateInfo(heroId, groupId, level, isLocked)
    }
    if (changed) managerHub.tipsManager.showFloatDesc(GrowthText.talentsReset)
    // Cleared even when no level changed, so that later updates are not compared.
    if (isReset) talentInfo.setCheckReset(false)
  }
}
