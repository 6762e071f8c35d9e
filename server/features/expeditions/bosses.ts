import { DAY_SEC } from '#core/time/durations'
import { BossInfoMessage, BossInfoRequest } from '#features/expeditions/boss/messages'
import { configHub } from '#hubs'
import { type Feature, on } from '../../game/feature'
import { Reason, refuse } from '../../game/refusal'

const WEEK_DAYS = 7

/** The day and week bosses take turns by the calendar. */
export const bosses: Feature = {
  requests: [
    on(BossInfoRequest, (player, { kind }) => {
      const { clock } = player.server
      const { bossTemplateList: table } = configHub
      const isDay = kind === table.DAY_TYPE
      if (!isDay && kind !== table.WEEK_TYPE) refuse(Reason.notNow)
      const chain = table.getTypeList(kind)
      const bossId = chain[(isDay ? clock.day : clock.week) % chain.length].id
      const endTime = clock.midnight + (isDay ? 1 : WEEK_DAYS - clock.weekday) * DAY_SEC
      player.send(BossInfoMessage, { kind, bossId, endTime, selfRank: 0, maxHurt: 0, serverName: '' })
    }),
  ],
}
