import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { clubPrices, weekPrice, weekSecondsLeft, weekTerms } from '../bossRules'
import { BossKind } from '../messages'

const Text = { fight: 10000433, fightsLeft: 10000588, over: 10000718, noneLeft: 10000148 } as const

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
    const left = Math.max(prices.length - curClubBossTimes, 0)
    return { label: text(Text.fightsLeft, left, prices.length), price: prices[curClubBossTimes] ?? null, refusal: Text.noneLeft }
  }
  if (kind === BossKind.day) return { label: text(Text.fight), price: 0 }
  if (weekBossInfoData.endTime > 0 && weekSecondsLeft() <= 0) return { label: text(Text.over), price: null, refusal: Text.over }
  const [free] = weekTerms()
  const price = weekPrice(weekBossTimes)
  return { label: weekBossTimes < free ? text(Text.fightsLeft, free - weekBossTimes, free) : text(Text.fight), price }
}
