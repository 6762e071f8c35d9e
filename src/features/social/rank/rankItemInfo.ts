import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import { configHub, dataHub } from '#hubs'
import type { RankMessage, RankSelfMessage } from './messages'

type Row = Infer<typeof RankMessage>['rows'][number]
type Club = NonNullable<Infer<typeof RankSelfMessage>['club']>

/** A row of a leaderboard: a player, or a club with its emblem, flag, level and number of members. */
export class RankItemInfo extends EventDispatcherBase {
  declare rank?: number
  declare serverId?: number
  declare userId?: number
  declare nick?: string
  declare headId?: number
  declare headFrame?: number
  declare level?: number
  declare sex?: number
  /** The value by which the ranking is sorted. */
  declare value?: number
  likes = 0
  declare roleShapeId?: number
  declare wingShapeId?: number
  declare mountShapeId?: number
  fight = 0
  chenghaoId = 0
  declare icon?: number
  declare clubCount?: number
  /** Figures of the worn looks; undefined if no look has that id. */
  declare fashionId?: number
  declare wingId?: number

  setData(row: Row): void {
    setFields(this as RankItemInfo, { ...row, value: Number(row.value), roleShapeId: Math.max(1, row.roleShapeId) })
    const figure = (lookId: number) => configHub.roleShapeTemplateList.getTemp(lookId)?.getShowFigureId(row.sex)
    this.fashionId = figure(this.roleShapeId!)
    this.wingId = figure(row.wingShapeId)
    this.icon = row.headId
    this.clubCount = row.sex
  }

  setClubData(club: Club): void {
    setFields(this as RankItemInfo, { ...club, value: Number(club.value), icon: club.headId })
  }

  /** Fills the row with the player's own data, which are known without a rank. */
  updateBySelf(): void {
    const { selfPlayerInfo: self, chenghaoInfo } = dataHub
    setFields(this as RankItemInfo, {
      nick: self.nick,
      fight: self.fight,
      headId: self.headId,
      headFrame: self.headKuang,
      userId: self.userId,
      sex: self.userSex,
      level: self.userLevel,
      chenghaoId: chenghaoInfo.wearChenghaoId,
    })
  }

  dispose(): void {}
}
