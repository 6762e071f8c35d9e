import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub } from '#hubs'
import { SocialText } from '../socialText.table'
import type { EmailItemInfo } from './emailItemInfo'

const span = (seconds: number): string => dataHub.systemDateInfo.secondsToDateString16(seconds)

export const ageText = (mail: EmailItemInfo): string => text(SocialText.ago, span(now() - mail.sendTime))
export const expiryText = (mail: EmailItemInfo): string => text(SocialText.expiresIn, span(mail.overdueTime - now()))
