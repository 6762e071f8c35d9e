import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { setFields } from '#core/record'
import { ActivityTempType } from '#features/activities/week/activityTempType'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import * as W from '#features/activities/week/messages'
import { PackState } from '#features/payments/pack/packState'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import * as M from '#features/shops/offers/messages'
import { configHub } from '#hubs'
import { type Feature, type ForSale, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { type Amount, giveAwards, pay } from '../gear/bag'
import { greetsWith, offered } from '../home/adverts'
import { gateOf } from '../home/gates'
import { hasReached } from '../home/openings'
import { daysOf } from '../profile/player'
import { mailUnclaimed } from '../social/mail'
import { awardWith, goodsOf } from './chosenAwards'

const GOLD = 1
/** Offers that start once, after this gate, when it is their turn to greet the player. */
const GATE_OFFERS = [
  { id: 101, gate: 10 },
  { id: 102, gate: 40 },
]

const state = playerState('offers', ({ server }) => ({
  /** Offers for a limited time. The client shows them to a player who returns. */
  limited: {} as Record<number, { bought: number; end: number }>,
  /** The one that greets in a log-in from which nothing has been heard yet. */
  unseen: 0,
  /** Packs of the first seven days, by index. */
  deals: {} as Record<number, { bought: number; state: number }>,
  /** Custom packs: the number of purchases, and the chosen goods of each place. */
  made: {} as Record<number, { bought: number; places: Amount[] }>,
  /** Daily sales by type, twin heroes by pack. */
  sales: {} as Record<number, { stage: number; state: number }>,
  twins: {} as Record<number, number>,
  /** The day after the last one on which the twins are for sale, see `Clock.day`. */
  twinsEnd: 0,
  online: { round: 1, since: server.clock.seconds, claimed: [] as number[] },
}))

// Offers for a limited time

function tellLimited(player: Player, last?: number): void {
  const { limited } = state(player)
  const ids = Object.keys(limited).map(Number)
  // The client opens the popup depending on the state of the last offer in the list.
  const order = last === undefined ? ids : [...ids.filter(id => id !== last), last]
  const offers = order.map(id => ({ id, buyTimes: limited[id].bought, endTime: limited[id].end, state: id === last ? 1 : 0 }))
  player.send(M.TimeLimitGiftMessage, { offers })
}

/** Starts the next offer of a gate, with its whole time. */
function greetWithLimited(player: Player): void {
  const own = state(player)
  own.unseen = nextGateOffer(player)!.id
  delete own.limited[own.unseen]
  openLimited(player, own.unseen)
}

function openLimited(player: Player, id: number): void {
  const row = configHub.timeLimitGiftTemplatelist.getItem(id)
  if (!row) return
  const now = player.server.clock.seconds
  const { limited } = state(player)
  const open = limited[id]
  if (!open || open.end <= now || open.bought >= row.limit) limited[id] = { bought: 0, end: now + row.duration }
  tellLimited(player, id)
}

function nextGateOffer(player: Player) {
  const { limited, unseen } = state(player)
  return GATE_OFFERS.find(({ id, gate }) => gateOf(player) >= gate && (!limited[id] || (id === unseen && !limited[id].bought)))
}
offered.limited = player => !player.veteran && nextGateOffer(player) !== undefined

// Packs of the first seven days

const dealRow = (index: number) => configHub.xinshouTehuiTemplateList.getAll().find(row => row.index === index)
const dealOf = (player: Player, index: number) => {
  state(player).deals[index] ??= { bought: 0, state: PackState.toBuy }
  return state(player).deals[index]
}
/** After the last of these days nothing can be claimed. */
function mailNewbieDeals(player: Player): void {
  const rows = configHub.xinshouTehuiTemplateList.getAll()
  if (daysOf(player).roleDay <= Math.max(...rows.map(row => row.day))) return
  const left = rows.filter(({ index }) => dealOf(player, index).state === PackState.toClaim)
  for (const { index } of left) setFields(dealOf(player, index), { bought: 1, state: PackState.done })
  mailUnclaimed(
    player,
    '新手特惠',
    left.flatMap(row => row.awardList),
  )
}

function tellDeals(player: Player): void {
  const packs = configHub.xinshouTehuiTemplateList.getAll().map(({ index }) => {
    const { bought, state: own } = dealOf(player, index)
    return { index, buyCount: bought, state: own }
  })
  player.send(M.XinshouTehuiMessage, { packs })
}

/** Sells a pack for gold, or gives a pack that was paid with money. */
function takeDeal(player: Player, index: number): void {
  const row = dealRow(index)
  const own = dealOf(player, index)
  if (!row || daysOf(player).roleDay < row.day || own.bought >= row.limitCount) return
  if (row.rechargeType === GOLD ? !pay(player, PayType.Gold, row.price) : own.state !== PackState.toClaim) return
  own.bought++
  own.state = own.bought >= row.limitCount ? PackState.done : PackState.toBuy
  tellDeals(player)
  giveAwards(player, row.awardList)
}

// Custom packs

const madeOf = (player: Player, id: number) => {
  state(player).made[id] ??= { bought: 0, places: [] }
  return state(player).made[id]
}
/** The awards that can be chosen for a place. */
const choicesOf = (player: Player, key: number): readonly number[] =>
  configHub.weekActivityAwardTemplateList.getItemByType(A.Type_MadeGift, key, daysOf(player).openDay)?.awardIdList ?? []

/** What the player has chosen for a pack. Empty while one of its places has nothing that is offered. */
function chosenOf(player: Player, id: number): number[] {
  const { places } = madeOf(player, id)
  const keys = configHub.madeGiftTemplateList.getTemp(id)?.keyList ?? []
  const chosen = keys.flatMap(([, key], i) => awardWith(choicesOf(player, key), places[i]) ?? [])
  return chosen.length === keys.length ? chosen : []
}

function tellMade(player: Player): void {
  const packs = configHub.madeGiftTemplateList.getList(A.Type_MadeGift).map(({ id }) => {
    const places = chosenOf(player, id).map((awardId, i) => ({ place: i + 1, awardId }))
    return { id, buyTimes: madeOf(player, id).bought, places }
  })
  player.send(M.MadeGiftMessage, { type: A.Type_MadeGift, packs })
}

const madePrice = (player: Player, id: number): number => {
  const { openDay } = daysOf(player)
  return configHub.madeGiftTemplateList.getTemp(id)?.condition.find(([from, to]) => from <= openDay && openDay <= to)?.[2] ?? 0
}

function madeAt(player: Player, id: number): ForSale | null {
  const row = configHub.madeGiftTemplateList.getTemp(id)
  const own = madeOf(player, id)
  const chosen = chosenOf(player, id)
  if (!row || own.bought >= row.limitNum || chosen.length === 0) return null
  return {
    price: madePrice(player, id),
    give() {
      own.bought++
      tellMade(player)
      giveAwards(player, configHub.awardTemplateList.getPropsByIds(chosen))
    },
  }
}

// Daily sales: three stages a day

/** By type: the product family, and the panel where the gear is put on. Before it opens, the gear is not sold. */
const SALES: Readonly<Record<number, readonly [family: number, panelId: number]>> = {
  12: [R.Type_MountSale, PanelId.mountEquipTabView],
  13: [R.Type_HeroEquipSale, PanelId.leaderEquipTabView],
  14: [R.Type_WingSale, PanelId.wingEquipTabView],
  15: [R.Type_ElfSale, PanelId.elfSoulStoneTabView],
}
const saleOf = (player: Player, type: number) => {
  state(player).sales[type] ??= { stage: 1, state: PackState.toBuy }
  return state(player).sales[type]
}
const saleRow = (type: number, stage: number) => configHub.payGiftTemplateList.getTempListByGetIndex(type, stage, 1)

function tellSales(player: Player): void {
  const endTime = player.server.clock.midnightIn(1)
  const sales = Object.keys(SALES)
    .map(Number)
    .filter(type => hasReached(player, SALES[type][1]) || saleOf(player, type).state === PackState.toClaim)
  player.send(W.DailySaleMessage, {
    sales: sales.map(type => ({ type, isget: saleOf(player, type).state, endTime, index: saleOf(player, type).stage })),
  })
}

/** Only the present stage is for sale. */
function saleStage(player: Player, type: number): ForSale | null {
  const own = saleOf(player, type)
  if (own.state !== PackState.toBuy) return null
  return {
    price: saleRow(type, own.stage)?.needRecharge,
    give() {
      own.state = PackState.toClaim
      tellSales(player)
    },
  }
}

function claimSale(player: Player, type: number): void {
  const own = saleOf(player, type)
  const row = SALES[type] ? saleRow(type, own.stage) : null
  if (!row || own.state !== PackState.toClaim) return
  const next = saleRow(type, own.stage + 1)
  if (next) own.stage++
  own.state = next ? PackState.toBuy : PackState.done
  tellSales(player)
  giveAwards(player, row.awardList)
}

// Twin heroes: two packs, or both at once

const TWINS = ActivityTempType.Shuangzi_Gift_Index
const TWIN_DAYS = 7
const twinRows = () => configHub.payGiftTemplateList.getTempList(configHub.payGiftTemplateList.NewHero_Gift, 1)
const singles = () => twinRows().filter(row => row.payType !== R.Type_ShuangziAll)
const tellTwins = (player: Player) =>
  player.send(W.NewHeroPacksMessage, {
    packs: twinRows().map(({ id }) => ({ id, state: state(player).twins[id] ?? PackState.toBuy })),
  })

/** Sends the end of the offer, which starts at the log-in that first sends it. */
function tellTwinsEnd(player: Player): void {
  const own = state(player)
  const { clock } = player.server
  own.twinsEnd ||= clock.day + TWIN_DAYS
  player.send(W.NewHeroGiftsMessage, { gifts: [{ index: TWINS, endTime: clock.midnightOf(own.twinsEnd) }] })
}

offered.twins = player =>
  hasReached(player, PanelId.shuangziActivityPanel) &&
  (state(player).twinsEnd || Number.POSITIVE_INFINITY) > player.server.clock.day &&
  singles().some(row => !state(player).twins[row.id])

/** The bundle also marks both single packs. */
function twinsOf(player: Player, family: number): ForSale | null {
  const { twins } = state(player)
  const isBundle = family === R.Type_ShuangziAll && singles().every(row => !twins[row.id])
  const rows = isBundle ? twinRows() : singles().filter(row => row.payType === family || family === R.Type_ShuangziAll)
  const fresh = rows.filter(row => !twins[row.id])
  if (fresh.length === 0) return null
  return {
    price: twinRows().find(row => row.payType === family)?.needRecharge,
    give() {
      for (const row of fresh) twins[row.id] = PackState.toClaim
      tellTwins(player)
    },
  }
}

/** Marks one bought pack as claimed, or, with id 0, all, and returns their awards. */
function takeTwins(player: Player, id: number) {
  const { twins } = state(player)
  const waiting = twinRows().filter(row => twins[row.id] === PackState.toClaim)
  const bundle = waiting.find(row => row.payType === R.Type_ShuangziAll)
  const rows = waiting.filter(row => bundle || id === 0 || row.id === id)
  for (const row of rows) twins[row.id] = PackState.done
  return bundle?.awardList ?? rows.flatMap(row => row.awardList)
}

function claimTwins(player: Player, id: number): void {
  const awards = takeTwins(player, id)
  if (awards.length === 0) return
  tellTwins(player)
  giveAwards(player, awards)
}

// Awards for time online

function tellOnline(player: Player): void {
  const { round, since, claimed } = state(player).online
  player.send(W.OnlineAwardMessage, { round, startTime: since, claimed })
}

/** Time away does not count: it moves the start of the round. */
function goOnOnline(player: Player): void {
  const { online } = state(player)
  online.since += Math.min(player.away, player.server.clock.seconds - online.since)
}

/** When all awards of a round are claimed, the next round starts at midnight. */
function nextOnlineRound(player: Player): void {
  const { online } = state(player)
  const { onlineAwardTemplateList: awards } = configHub
  if (online.round >= awards.getMaxRound() || awards.getList(online.round).some(row => !online.claimed.includes(row.id))) return
  online.round++
  online.since = player.server.clock.seconds
}

/** Award id 0 claims all awards that can be claimed. */
function claimOnline(player: Player, id: number): void {
  const { onlineAwardTemplateList: awards } = configHub
  const { online } = state(player)
  const time = player.server.clock.seconds - online.since
  const ordinary = awards.getList(online.round).filter(row => !online.claimed.includes(row.id))
  const big = awards.getBigAward()
  const isLast = big !== null && online.round >= big.round
  const rows =
    id === 0
      ? ordinary.filter(row => row.needOnline <= time)
      : isLast && big.id === id && ordinary.length === 0 && !online.claimed.includes(id)
        ? [big]
        : []
  if (rows.length === 0) return
  online.claimed.push(...rows.map(row => row.id))
  tellOnline(player)
  const { weekActivityAwardTemplateList: sets } = configHub
  giveAwards(
    player,
    rows.flatMap(row => sets.getItemByType2(A.Type_OnlineAward, row.awardKey)?.awardList ?? []),
  )
}

export const offers: Feature = {
  login: {
    activities(player) {
      tellTwins(player)
      if (!greetsWith(player, 'twins')) tellTwinsEnd(player)
      tellMade(player)
    },
    offers(player) {
      // Sent after the gate: the client checks their red dots on arrival, and ignores those of locked systems.
      tellSales(player)
      goOnOnline(player)
      tellOnline(player)
      if (greetsWith(player, 'twins')) tellTwinsEnd(player)
      tellDeals(player)
      if (greetsWith(player, 'limited')) greetWithLimited(player)
      else if (Object.keys(state(player).limited).length > 0) tellLimited(player)
    },
  },
  arrived(player) {
    if (greetsWith(player, 'limited')) state(player).unseen = 0
  },
  opens: Object.fromEntries(Object.values(SALES).map(([, panelId]) => [panelId, tellSales])),
  requests: [
    on(M.TimeLimitGiftRequest, (player, { id }) => openLimited(player, id)),
    on(M.XinshouTehuiRequest, tellDeals),
    on(M.XinshouTehuiBuyRequest, (player, { index }) => takeDeal(player, index)),
    on(M.MadeGiftSetRequest, (player, { id, places }) => {
      const row = configHub.madeGiftTemplateList.getTemp(id)
      const chosen = places.map(({ awardId }) => awardId)
      const isAllowed = row?.keyList.every(([, key], i) => choicesOf(player, key).includes(chosen[i])) ?? false
      if (isAllowed && chosen.length === row?.keyList.length) madeOf(player, id).places = chosen.map(goodsOf)
      tellMade(player)
    }),
    on(M.MadeGiftAwardRequest, (player, { id }) => {
      const pack = madeAt(player, id)
      if (pack?.price === 0) pack.give()
    }),
    on(W.DailySaleRequest, (player, { type }) => claimSale(player, type)),
    on(W.NewHeroPackRequest, (player, { id }) => claimTwins(player, id)),
    on(W.OnlineAwardRequest, (player, { id }) => claimOnline(player, id)),
  ],
  paid: {
    [R.Type_LimitGift_Type](player, _product, id) {
      const row = configHub.timeLimitGiftTemplatelist.getItem(id)
      const offer = state(player).limited[id]
      if (!row || !offer || offer.bought >= row.limit) return
      return {
        price: row.price,
        give() {
          offer.bought++
          tellLimited(player)
          giveAwards(player, row.awards)
        },
      }
    },
    [R.Type_XinshouTehui](player, _product, index) {
      const row = dealRow(index)
      if (!row || row.rechargeType === GOLD || dealOf(player, index).state !== PackState.toBuy) return
      return {
        price: row.price,
        give() {
          dealOf(player, index).state = PackState.toClaim
          mailNewbieDeals(player)
          tellDeals(player)
        },
      }
    },
    [R.Type_MadeGift]: (player, _product, id) => madeAt(player, id),
    ...Object.fromEntries(
      Object.entries(SALES).map(([type, [family]]) => [family, (player: Player) => saleStage(player, Number(type))]),
    ),
    ...Object.fromEntries(
      [R.Type_ShuangziHero, R.Type_ShuangziFashion, R.Type_ShuangziAll].map(family => [
        family,
        (player: Player) => twinsOf(player, family),
      ]),
    ),
  },
  commands: { offer: (player, { id = 101 }) => openLimited(player, Number(id)) },
  newDay(player) {
    const own = state(player)
    // Stages that are paid but unclaimed are kept.
    own.sales = Object.fromEntries(Object.entries(own.sales).filter(([, sale]) => sale.state === PackState.toClaim))
    tellTwinsEnd(player)
    if (player.server.clock.day >= own.twinsEnd) mailUnclaimed(player, '双子好礼', takeTwins(player, 0))
    tellTwins(player)
    mailNewbieDeals(player)
    nextOnlineRound(player)
    for (const tell of [tellSales, tellOnline, tellDeals]) tell(player)
  },
}
