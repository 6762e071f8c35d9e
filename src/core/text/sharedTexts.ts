import { managerHub } from '#hubs'
import { SharedText } from './sharedText.table'
import { text } from './yuyanbaoManager'

/** A large number in short, such as 1032万. */
export const shortNumber = (value: number): string => managerHub.commonUtil.getKMNumberStr(value)

export const powerText = (power: number): string => text(SharedText.power, shortNumber(power))
