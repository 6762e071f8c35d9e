import { PanelId } from '#config/panels/panelId.table'
import { BUNDLE_DAYS, FIRST_PAY_DAYS } from '#content/tables/rules'
import { PackState } from '#features/payments/pack/packState'
import { PackType as Pack } from '#features/payments/pack/packType.table'
import type { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import type { RechargeTemplateInfo as Product } from '#features/payments/recharge/rechargeTemplateList'
import { DealFamily, isDealBundle } from '#features/shops/deals/dailyDeals'
import * as D from '#features/shops/deals/messages'
import * as G from '#features/shops/gifts/messages'
import * as L from '#features/shops/limitStore/messages'
import { configHub } from '#hubs'
import { RedDotPair } from '#state/redDotPair.table'
import { bits, type Feature, type ForSale, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { greetsWith, offered } from '../home/adverts'
import { hasReached } from '../home/openings'
import { daysOf } from '../profile/player'
import { mailUnclaimed } from '../social/mail'

const MONTH = 30
const HERO_DAYS = 7

const state = playerState('packs', ({ veteran, server }) => ({
  deals: {} as Record<number, number>,
  /** The last day for which the big bundle was paid. */
  bundleUntil: 0,
  bought: {} as Record<number, number>,
  /** The start of each page in the limited store. */
  pages: {} as Record<number, number>,
  first: { paidOn: veteran ? server.clock.day - 9 : 0, claimed: veteran ? 7 : 0 },
  value: { stage: 1, state: PackState.toBuy as number },
  pig: { stage: 1, state: PackState.toBuy as number },
  hero: 0,
}))

/** The packs of a type, by default today's. */
const packs = (player: Player, type: number, day?: number) =>
  configHub.payGiftTemplateList.getTempList(type, daysOf(player, day).openDay)
const packAt = (player: Player, type: number, stage: number) => packs(player, type).find(row => row.getIndex === stage)
const priced = (hundredths: number) => (row: PayGiftTemplateInfo) => row.needRecharge === hundredths

// Daily deals

const dealState = (player: Player, { id }: PayGiftTemplateInfo): number => state(player).deals[id] ?? PackState.toBuy
const states = (list: readonly PayGiftTemplateInfo[], player: Player) =>
  list.map(row => ({ id: row.id, state: dealState(player, row) }))

/** Whether a single deal can be claimed: a free one without a payment. */
const isWaiting = (player: Player, pack: PayGiftTemplateInfo) =>
  !isDealBundle(pack) && dealState(player, pack) === (pack.needRecharge > 0 ? PackState.toClaim : PackState.toBuy)

function tellDeals(player: Player): void {
  const { bundleUntil } = state(player)
  const { clock } = player.server
  const rewardDay = bundleUntil >= clock.day ? bundleUntil - clock.day + 1 : 0
  player.send(D.DailyDealInfoMessage, {
    openDay: daysOf(player).openDay,
    rewardDay,
    packs: states(packs(player, Pack.DailyDeal), player),
  })
}

/** Claims one deal, or, with id 0, all. A bundle's own goods come with the last of its packs. */
function claimDeals(player: Player, id: number): void {
  const today = packs(player, Pack.DailyDeal)
  const waiting = today.filter(row => isWaiting(player, row))
  const claimable = waiting.filter(row => id === 0 || row.id === id)
  if (claimable.length === waiting.length)
    claimable.push(...today.filter(row => isDealBundle(row) && dealState(player, row) === PackState.toClaim))
  for (const row of claimable) state(player).deals[row.id] = PackState.done
  if (claimable.length === 0) return
  player.send(D.DailyDealRewardMessage, { packs: states(claimable, player) })
  giveAwards(
    player,
    claimable.flatMap(row => row.awardList),
  )
}

/** The packs that a bundle pays for: all single ones of the day. The big bundle pays for seven days. */
const bundled = (player: Player, day?: number) =>
  packs(player, Pack.DailyDeal, day).filter(row => row.payType === DealFamily.single && row.needRecharge > 0)

function openBundle(player: Player): void {
  const { deals } = state(player)
  for (const { id } of bundled(player)) deals[id] = PackState.toClaim
}

/** A bundle is sold only while none of its packs is bought. */
function dealAt(player: Player, { payType, hundredths }: Product): ForSale | null {
  const row = packs(player, Pack.DailyDeal).find(pack => pack.payType === payType && priced(hundredths)(pack))
  if (!row) return null
  const goods = isDealBundle(row) ? bundled(player) : [row]
  if (goods.some(pack => dealState(player, pack) !== PackState.toBuy)) return null
  return {
    price: row.needRecharge,
    give() {
      if (isDealBundle(row)) openBundle(player)
      state(player).deals[row.id] = PackState.toClaim
      if (payType === DealFamily.secondBundle) state(player).bundleUntil = player.server.clock.day + BUNDLE_DAYS - 1
      tellDeals(player)
    },
  }
}

/** After `day`, sends its packs that are paid but unclaimed by mail, and those of the big bundle for days without a log-in. */
function mailDeals(player: Player, day: number): void {
  const { deals, bundleUntil } = state(player)
  const unclaimed = packs(player, Pack.DailyDeal, day).filter(({ id }) => deals[id] === PackState.toClaim)
  const lastMissed = Math.min(bundleUntil, player.server.clock.day - 1)
  for (let missed = day + 1; missed <= lastMissed; missed++) unclaimed.push(...bundled(player, missed))
  mailUnclaimed(
    player,
    '每日特惠',
    unclaimed.flatMap(row => row.awardList),
  )
}

// Limited store

const lengths: Readonly<Record<number, number>> = {
  [Pack.Day_LimitGift]: 1,
  [Pack.Week_LimitGift]: 7,
  [Pack.Month_ayLimitGift]: MONTH,
}

/** The present page. When its time is over, a new one starts, for which nothing has been bought. */
function pageOf(player: Player, type: number): { start: number; isNew: boolean } {
  const { pages, bought } = state(player)
  const { day } = player.server.clock
  const start = day - (day % lengths[type])
  const isNew = pages[type] !== start
  pages[type] = start
  if (isNew) for (const row of packs(player, type)) delete bought[row.id]
  return { start, isNew }
}

function tellPage(player: Player, type: number): void {
  if (!lengths[type]) return
  const { start, isNew } = pageOf(player, type)
  player.send(L.LimitInfoMessage, {
    type,
    openDay: daysOf(player).openDay,
    endTime: player.server.clock.midnightOf(start + lengths[type]),
    reset: isNew ? 1 : 0,
    packs: packs(player, type).map(({ id }) => ({ id, buyCount: state(player).bought[id] ?? 0 })),
  })
}

function limitedAt(player: Player, type: number, price: number): ForSale | null {
  const row = packs(player, type).find(priced(price))
  if (!row) return null
  pageOf(player, type)
  const { bought } = state(player)
  const count = bought[row.id] ?? 0
  if (count >= row.limitCount) return null
  return {
    price,
    give() {
      bought[row.id] = count + 1
      tellPage(player, type)
      giveAwards(player, row.awardList)
    },
  }
}

// Packs that are paid once and then claimed

function tellFirst(player: Player): void {
  const { paidOn, claimed } = state(player).first
  const days = paidOn ? Math.min(FIRST_PAY_DAYS, player.server.clock.day - paidOn + 1) : 0
  const isDone = claimed === 2 ** FIRST_PAY_DAYS - 1
  player.send(G.FirstRechargeMessage, {
    openDay: daysOf(player).openDay,
    buyState: isDone ? PackState.done : paidOn ? 1 : 0,
    days,
    claimed,
  })
}

function tellValue(player: Player): void {
  const { stage, state: buyState } = state(player).value
  player.send(G.ValueGiftMessage, { openDay: daysOf(player).openDay, stage, buyState })
}

function tellPig(player: Player, popsUp = false): void {
  const { stage, state: buyState } = state(player).pig
  player.send(G.PigGiftMessage, { openDay: daysOf(player).openDay, stage, buyState, popsUp })
}

function tellHero(player: Player): void {
  const { openDay, roleDay } = daysOf(player)
  const endTime = player.server.clock.midnightIn(HERO_DAYS - roleDay + 1)
  player.send(G.HeroOfferMessage, { openDay, endTime, buyState: state(player).hero })
}

interface Staged {
  stage: number
  state: number
}

/** Only the present stage is for sale. */
export function stageForSale(player: Player, type: number, sale: Staged, tell: (player: Player) => void): ForSale | null {
  if (sale.state !== PackState.toBuy) return null
  return {
    price: packAt(player, type, sale.stage)?.needRecharge,
    give() {
      sale.state = PackState.toClaim
      tell(player)
    },
  }
}

/** After a stage is claimed, the next one starts. */
export function claimStage(player: Player, type: number, sale: Staged, tell: (player: Player) => void): void {
  const row = packAt(player, type, sale.stage)
  if (!row || sale.state !== PackState.toClaim) return
  const hasNext = packAt(player, type, sale.stage + 1) !== undefined
  sale.stage += hasNext ? 1 : 0
  sale.state = hasNext ? PackState.toBuy : PackState.done
  tell(player)
  giveAwards(player, row.awardList)
}

offered.firstRecharge = player => !state(player).first.paidOn && hasReached(player, PanelId.firstRechargePanel)
offered.pigGift = player =>
  !player.veteran && state(player).pig.state !== PackState.done && hasReached(player, PanelId.pigGiftPanel)

export const packFeature: Feature = {
  login: {
    activities(player) {
      if (!greetsWith(player, 'firstRecharge')) tellFirst(player)
    },
    offers(player) {
      tellDeals(player)
      for (const type of [Pack.Day_LimitGift, Pack.Week_LimitGift, Pack.Month_ayLimitGift]) tellPage(player, type)
      if (greetsWith(player, 'firstRecharge')) tellFirst(player)
      for (const tell of [tellValue, tellHero]) tell(player)
      tellPig(player, greetsWith(player, 'pigGift'))
    },
  },
  requests: [
    on(L.LimitInfoRequest, (player, { type }) => tellPage(player, type)),
    on(L.LimitFreeRequest, (player, { type }) => {
      if (lengths[type]) limitedAt(player, type, 0)?.give()
    }),
    on(L.LimitCloseRequest),
    on(D.DailyDealInfoRequest, tellDeals),
    on(D.DailyDealRewardRequest, (player, { id }) => claimDeals(player, id)),
    on(D.DailyDealCloseRequest),
    on(G.FirstRechargeGetRequest, (player, { day }) => {
      const { first } = state(player)
      const bit = 2 ** (day - 1)
      const row = packAt(player, Pack.First_Recharge, day)
      if (!row || !first.paidOn || player.server.clock.day - first.paidOn + 1 < day || (first.claimed & bit) !== 0)
        refuse(Reason.nothingToClaim)
      first.claimed += bit
      player.send(G.FirstRechargeGetMessage, { claimed: first.claimed })
      giveAwards(player, row.awardList)
    }),
    on(G.ValueGiftGetRequest, player => claimStage(player, Pack.Chaozhi_GIft, state(player).value, tellValue)),
    on(G.PigGiftGetRequest, player => claimStage(player, Pack.Pig_Gift, state(player).pig, tellPig)),
  ],
  paid: {
    ...Object.fromEntries(Object.values(DealFamily).map(family => [family, dealAt])),
    ...Object.fromEntries(
      (
        [
          [R.Type_DayLimitGift, Pack.Day_LimitGift],
          [R.Type_WeekLimitGift, Pack.Week_LimitGift],
          [R.Type_MonthLimitGift, Pack.Month_ayLimitGift],
        ] as const
      ).map(([family, type]) => [family, (player: Player, { hundredths }: Product) => limitedAt(player, type, hundredths)]),
    ),
    [R.Type_FirstRecharge](player) {
      const { first } = state(player)
      if (first.paidOn) return
      return {
        price: packAt(player, Pack.First_Recharge, 1)?.needRecharge,
        give() {
          first.paidOn = player.server.clock.day
          tellFirst(player)
        },
      }
    },
    [R.Type_ChaozhiGift]: player => stageForSale(player, Pack.Chaozhi_GIft, state(player).value, tellValue),
    [R.Type_PigGift]: player => stageForSale(player, Pack.Pig_Gift, state(player).pig, tellPig),
    [R.Type_HeroTehui](player) {
      const row = packAt(player, Pack.HeroTehui_Gift, 0)
      if (!row || state(player).hero) return
      return {
        price: row.needRecharge,
        give() {
          state(player).hero = 1
          tellHero(player)
          giveAwards(player, row.awardList)
        },
      }
    },
  },
  commands: { pigGift: player => tellPig(player, true) },
  redDots(player) {
    const hasFree = (type: number) => packs(player, type).some(row => priced(0)(row) && !state(player).bought[row.id])
    return [
      [RedDotPair.limitStore, bits(hasFree(Pack.Day_LimitGift), hasFree(Pack.Week_LimitGift), hasFree(Pack.Month_ayLimitGift))],
    ]
  },
  endDay: mailDeals,
  newDay(player) {
    const ownPacks = state(player)
    ownPacks.deals = {}
    if (ownPacks.bundleUntil >= player.server.clock.day) openBundle(player)
    tellDeals(player)
    for (const type of [Pack.Day_LimitGift, Pack.Week_LimitGift, Pack.Month_ayLimitGift]) tellPage(player, type)
    // Before the first payment, this message would open a greeting in the middle of the game.
    if (state(player).first.paidOn) tellFirst(player)
    tellHero(player)
  },
}
