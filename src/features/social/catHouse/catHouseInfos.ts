import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { text } from '#core/text/yuyanbaoManager'
import { SECOND_MS } from '#core/time/durations'
import { dataHub } from '#hubs'
import { SocialText } from '../socialText.table'
import type { HelpListMessage, HouseLogMessage, InvitationsMessage, InviteListMessage, MembersMessage } from './messages'
import { HouseLogType } from './messages'

/** A player as one of three messages lists it. */
export type Candidate = Infer<typeof HelpListMessage | typeof InviteListMessage | typeof InvitationsMessage>['players'][number]

class HousePlayer extends EventDispatcherBase {
  userId = 0
  serverId = 0
  nick = ''
  headId = 0
  sex = 1
  headFrame = 0
  /** The player's earnings in an hour. */
  value = 0
}

/** A player of the player's own house. */
export class CatHouseMemberInfo extends HousePlayer {
  copper = 0
  isLeader = false

  setData(record: Infer<typeof MembersMessage>['members'][number]): this {
    setFields(this as CatHouseMemberInfo, record)
    return this
  }

  setLearder(flag: boolean): void {
    this.isLeader = flag
  }

  isLearder(): boolean {
    return this.isLeader
  }

  /** Fills the record with the player's own data, for a player without a house. */
  copySelf(): this {
    const { userId, nick, headId, headKuang, userSex } = dataHub.selfPlayerInfo
    setFields(this as CatHouseMemberInfo, { userId: userId ?? 0, nick, headId, headFrame: headKuang, sex: userSex, value: 0 })
    return this
  }
}

/** A player to invite or to help, or one who has sent an invitation. */
export class CatHouseInviteInfo extends HousePlayer {
  /** 0 = without a house. */
  catHouseId = 0
  memberNum = 0

  setData(record: Candidate): this {
    setFields(this as CatHouseInviteInfo, record)
    return this
  }

  haveCatHouse(): boolean {
    return this.catHouseId > 0
  }
}

const LOG_TEXTS: Readonly<Record<number, number>> = {
  [HouseLogType.joined]: SocialText.movedIn,
  [HouseLogType.left]: SocialText.movedOut,
  [HouseLogType.played]: SocialText.playedWithCat,
  [HouseLogType.removed]: SocialText.sentAway,
}

export class CatHouseLogInfo extends EventDispatcherBase {
  /** Milliseconds of server time. */
  time = 0
  type = 0
  nick = ''
  value = 0

  setData(line: Infer<typeof HouseLogMessage>['lines'][number]): this {
    setFields(this as CatHouseLogInfo, { ...line, time: line.time * SECOND_MS })
    return this
  }

  /** The text of the line as rich text. Screens must pass the nick escaped. */
  getShowStr(nick = this.nick): string {
    const textId = LOG_TEXTS[this.type]
    return textId ? text(textId, nick, this.value) : ''
  }
}

/** Groups the lines by day of the server. The days keep the order of the lines. */
export function byServerDay(lines: readonly CatHouseLogInfo[]): CatHouseLogInfo[][] {
  const days = new Map<number, CatHouseLogInfo[]>()
  for (const line of lines) {
    const day = dataHub.systemDateInfo.dayOf(line.time / SECOND_MS)
    days.set(day, [...(days.get(day) ?? []), line])
  }
  return [...days.values()]
}
