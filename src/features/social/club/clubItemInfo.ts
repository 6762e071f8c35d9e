import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields, recordOf, setFields } from '#core/record'
import { now } from '#core/time/systemDateInfo'
import { configHub } from '#hubs'
import type { ClubListMessage, ClubMessage } from './messages'

type Summary = Infer<typeof ClubMessage>

const levelOf = (level: number) => configHub.guildTemplatelist.getItem(level)

/** The player's own club. Id 0 = the player has none. */
export class ClubItemInfo extends EventDispatcherBase {
  guildId = 0
  serverId = 0
  guildName = ''
  lv = 1
  exp = 0
  /** The emblem, and the flag behind it. */
  iconBiaoZi = 0
  iconBg = 0
  memCount = 0
  fight = 0
  notice = ''
  duty = 0
  /** Whether the player has signed in today. */
  sign = false
  /** When the player last left a club, in seconds of server time. */
  lastExitTime = 0
  /** The club that has answered the last application. */
  requestClubId = 0
  /** The rule for joining and the power needed; undefined until the server has sent them. */
  requestType: number | undefined
  requestData = 0
  nextInviteTime = 0

  /** Updates the fields that the server has sent; all others stay. */
  setInfo(summary: Summary): void {
    setFields(this as ClubItemInfo, summary)
  }

  getMaxMemCount(): number {
    return levelOf(this.lv)?.totalAmount ?? 0
  }

  getMaxVicePresidentCount(): number {
    return levelOf(this.lv)?.viceAmount ?? 0
  }

  /** Whether the player has left a club recently and must wait before joining another. */
  hasJoinCd(): boolean {
    const away = now() - this.lastExitTime
    return this.lastExitTime > 0 && away < configHub.conditionTemplateList.getClubLeaveCd()
  }

  clear(): void {
    clearFields(this)
  }

  dispose(): void {}
}

type Found = Infer<typeof ClubListMessage>['clubs'][number]

/** A club of the list or of a search. */
export class ClubSearchItemInfo extends recordOf<Found>() {
  getMaxMemCount(): number {
    return levelOf(this.lv)?.totalAmount ?? 0
  }

  isMaxMember(): boolean {
    return this.memCount >= this.getMaxMemCount()
  }
}
