/*
 * Turns the fight counters in dataHub.bossInfo and the terms of the boss rules into a label, a
 * price and a refusal for the fight button. The result is a snapshot, so it has to be asked for
 * again after a fight or when the week runs out.
 */
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { ExpeditionsText } from '../../expeditionsText.table'
import { clubPrices, weekPrice, weekSecondsLeft, weekTerms } from '../bossRules'
import { BossKind } from '../messages'

interface FightOffer {
  label: string
  /** In gold; null when no fight is offered. */
  price: number | null
  /** Text that says why no fight is offered. */
  refusal?: number
}

/** What the fight button of a kind of boss offers. */
export function fightOffer(kind: number): FightOffer {
  const { weekBossTimes, curClubBossTimes, weekBossInfoData } = dataHub.bossInfo
  if (kind === BossKind.club) {
    const prices = clubPrices()
    // With 3 prices and 1 fight done, 2 are left and prices[1] is the next price; with 3 done the
    // index runs past the end, and the price becomes null.
    const fightsLeft = Math.max(prices.length - curClubBossTimes, 0)
    return {
      label: text(ExpeditionsText.fightsLeft, fightsLeft, prices.length),
      price: prices[curClubBossTimes] ?? null,
      refusal: SharedText.noTriesToday,
    }
  }
  if (kind === BossKind.day) return { label: text(SharedText.challenge), price: 0 }
  if (weekBossInfoData.endTime > 0 && weekSecondsLeft() <= 0)
    return { label: text(SharedText.ended), price: null, refusal: SharedText.ended }
  const [free] = weekTerms()
  const price = weekPrice(weekBossTimes)
  return {
    label: weekBossTimes < free ? text(ExpeditionsText.fightsLeft, free - weekBossTimes, free) : text(SharedText.challenge),
    price,
  }
}
