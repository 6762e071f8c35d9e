import { fillNumZero } from '#core/text/textFormat'
import { text } from '#core/text/yuyanbaoManager'
import { DAY_SEC, SECOND_MS } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { SocialText } from '../../socialText.table'

const SLOT_MS = 300_000

/** Messages within five minutes share one time row. */
export const needsTimeRow = (sendTime: number, previous: number): boolean =>
  Math.floor(sendTime / SLOT_MS) !== Math.floor(previous / SLOT_MS)

export const isRecent = (sendTime: number): boolean => now() - sendTime / SECOND_MS <= DAY_SEC

/** The time of day, with the date if it is more than one day ago. */
export function timeRowText(sendTime: number): string {
  const date = new Date(sendTime)
  const [hour, minute] = [fillNumZero(date.getHours(), 2), fillNumZero(date.getMinutes(), 2)]
  if (isRecent(sendTime)) return `${hour}:${minute}`
  return text(SocialText.messageTime, date.getFullYear(), date.getMonth() + 1, date.getDate(), hour, minute)
}
