import { ItemId as I } from '#config/items/itemId.table'
import { HOUR_SEC } from '#core/time/durations'
import { BY_AD } from '#features/activities/week/activityRecords'
import { ActivityTempType } from '#features/activities/week/activityTempType'
import { AdType as T } from '#features/payments/ads/adType.table'
import { AdEndRequest, AdInfoMessage, AdInfoRequest, AdStartRequest } from '#features/payments/ads/messages'
import { copperOfUse } from '#features/shops/gold/copper'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { refuse } from '../../game/refusal'
import { earnPack, openPack } from '../activities/activities'
import { type Amount, give } from '../gear/bag'
import { FIRST_BLIND_BOX, gateOf } from '../home/gates'
import { takeIdleAwards } from '../home/idle'

/** The awards for watching an ad. Ads that are not listed here pay for a pack of an activity. */
const bonuses: Readonly<Record<number, (player: Player) => Amount[]>> = {
  [T.Type_Egg]: () => onePiece(I.GLODEGG_TEMPLATE_ID),
  [T.Type_WishBox]: () => onePiece(I.WISH_BOX_CARD),
  [T.Type_Copper]: player => [{ itemId: I.MONEY_ITEMID_COOPER, count: copperOfUse(gateOf(player)) }],
  [T.Type_Hook]: player => takeIdleAwards(player, 2 * HOUR_SEC),
  [T.Type_GourmetSupply]: () => onePiece(I.GOURMET_CANDY),
  [T.Type_HookWatchAd]: player => takeIdleAwards(player, HOUR_SEC),
  [T.Type_BlindBox]: () => onePiece(FIRST_BLIND_BOX),
  [T.Type_StarPattern]: () => onePiece(I.STARPATTERN_CHOUJIANG_ID),
  [T.Type_Mine_Knife]: () => [{ itemId: I.LIAN_DAO_ID, count: 10 }],
  [T.Type_Mine_Bome]: () => onePiece(I.CLEAR_CRASS_DRUG),
  [T.Type_Mine_Car]: () => onePiece(I.CLEAR_CRASS_CAR),
}
const onePiece = (itemId: number): Amount[] => [{ itemId, count: 1 }]

const state = playerState('ads', () => ({
  /** By type: how often an ad was watched today, and the end of its cooldown in seconds. */
  watched: {} as Record<number, { uses: number; coolUntil: number }>,
  running: 0,
}))

const watchOf = (player: Player, type: number) => state(player).watched[type] ?? { uses: 0, coolUntil: 0 }
const tell = (player: Player, type: number) => player.send(AdInfoMessage, { type, ...watchOf(player, type) })
const isKnown = (type: number) => configHub.conditionTemplateList.getAdInfo(type) !== null

export const ads: Feature = {
  login: {
    shops(player) {
      for (const type of Object.values(T)) if (isKnown(type)) tell(player, type)
    },
  },
  requests: [
    on(AdInfoRequest, (player, { type }) => {
      if (isKnown(type)) tell(player, type)
    }),
    on(AdStartRequest, (player, { type }) => {
      state(player).running = isKnown(type) ? type : 0
    }),
    on(AdEndRequest, player => {
      const type = state(player).running
      state(player).running = 0
      const { uses, coolUntil } = watchOf(player, type)
      const now = player.server.clock.seconds
      const { conditionTemplateList: defines } = configHub
      if (type === 0 || uses >= defines.getAdMaxCount(type) || coolUntil > now) refuse('观看次数已用完或仍在冷却中')
      state(player).watched[type] = { uses: uses + 1, coolUntil: now + defines.getAdCd(type) }
      tell(player, type)
      const bonus = bonuses[type]?.(player)
      if (bonus) give(player, bonus, 0)
      else {
        const pack = openPack(player, row => row.severIndex === BY_AD && ActivityTempType.getAdId(row.actType) === type)
        if (pack) earnPack(player, pack)
      }
    }),
  ],
  newDay(player) {
    const types = Object.keys(state(player).watched).map(Number)
    state(player).watched = {}
    for (const type of types) tell(player, type)
  },
}
