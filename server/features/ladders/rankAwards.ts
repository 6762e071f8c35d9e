import { configHub } from '#hubs'
import type { Player } from '../../game/player'
import { amountsOf } from '../gear/bag'
import { daysOf } from '../profile/player'
import { sendMail } from '../social/mail'

type Awards = Parameters<typeof amountsOf>[0]

/** The place of a score among others; of equal ones the others come first. */
export const placeAmong = (score: number, others: readonly number[]): number => 1 + others.filter(other => other >= score).length

/** Mails what a day or a season has earned. `result` is a place, or words such as the name of a tier. */
export function mailRankAward(player: Player, contest: string, result: number | string, awards: Awards = []): void {
  if (awards.length === 0) return
  const reached = typeof result === 'number' ? `第${result}名` : result
  sendMail(player, {
    title: `${contest}奖励`,
    content: `恭喜你在${contest}中获得<font color=#e0761a>${reached}</font>，请收下这份奖励。`,
    attachments: amountsOf(awards),
  })
}

/** What a place earns by the rank award table. A score below its row's least one gets the next row that it reaches. */
export function awardsOfPlace(player: Player, awardType: number, place: number, score: number): Awards | undefined {
  const { rankAwardTemplateList: table } = configHub
  const earned = table.getList(awardType, daysOf(player).openDay).find(row => place <= row.max_rank && score >= row.valueLimit)
  return (earned ?? table.getTempByRank(awardType, Number.POSITIVE_INFINITY))?.awardList
}
