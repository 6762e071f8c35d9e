import { isNumeric } from '#core/text/textFormat'
import { configHub } from '#hubs'
import { SocialText } from '../../socialText.table'

export function buildLimit(): { mayEditNotice: boolean; defaultNotice: number; vipLevel: number } {
  const [, mayEdit, defaultNotice, vipLevel] = configHub.conditionTemplateList.getClubBuildLimit()
  return { mayEditNotice: mayEdit !== 0, defaultNotice, vipLevel }
}

/** The power in a typed text; 0 if it is no valid number. */
export function thresholdOf(typed: string): number {
  const value = Math.trunc(Number(typed))
  return Number.isSafeInteger(value) && value > 0 ? value : 0
}

/** The text that says what is wrong with a typed threshold, or null. */
export function thresholdRefusal(typed: string): number | null {
  if (typed !== '' && !isNumeric(typed)) return SocialText.powerDigitsOnly
  return thresholdOf(typed) === 0 ? SocialText.powerAboveZero : null
}
