import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub } from '#hubs'
import type { EmailItemInfo } from './emailItemInfo'

export const UNTITLED = 10000114

const span = (seconds: number): string => dataHub.systemDateInfo.secondsToDateString16(seconds)

export const ageText = (mail: EmailItemInfo): string => text(10000115, span(now() - mail.sendTime))
export const expiryText = (mail: EmailItemInfo): string => text(10000116, span(mail.overdueTime - now()))
