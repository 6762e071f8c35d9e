import { configHub } from '#hubs'
import type { Player } from '../../game/player'
import { amountsOf } from '../gear/bag'
import { sendMail } from '../social/mail'

type Awards = Parameters<typeof amountsOf>[0]

/** The rank of a score among others. If others have the same score, they rank higher. */
export const placeAmong = (score: number, others: readonly number[]): number => 1 + others.filter(other => other >= score).length

/** Sends the awards of a day or a season by mail. `result` is a rank, or a text such as the name of a tier. */
export function mailRankAward(player: Player, contest: string, result: number | string, awards: Awards = []): void {
  if (awards.length === 0) return
  const reached = typeof result === 'number' ? `第${result}名` : result
  sendMail(player, {
    title: `${contest}奖励`,
    content: `恭喜你在${contest}中获得<font color=#e0761a>${reached}</font>，请收下这份奖励。`,
    attachments: amountsOf(awards),
  })
}

/**
 * The awards of a rank in a contest whose last day was `openDay` of the server. If the score is below the minimum of its row,
 * the next row whose minimum it reaches is used.
 */
export function awardsOfPlace(awardType: number, openDay: number, place: number, score: number): Awards | undefined {
  const { rankAwardTemplateList: table } = configHub
  const earned = table.getList(awardType, openDay).find(row => place <= row.max_rank && score >= row.valueLimit)
  return (earned ?? table.getTempByRank(awardType, Number.POSITIVE_INFINITY))?.awardList
}
