import { managerHub } from '#hubs'
import { text } from './yuyanbaoManager'

/** Texts that many screens show. */
export const SharedText = {
  /** 取消 */
  cancel: 10000033,
  /** 确定 */
  confirm: 10000035,
  /** 已满级 */
  atTop: 10000046,
  /** Lv.{0} */
  level: 10000071,
  /** {0}星 */
  stars: 10000139,
  /** 虚位以待 */
  vacant: 10000156,
  /** 与服务器的连接已断开 */
  offline: 10000167,
  /** 升星 */
  raiseStar: 10000171,
  /** 战力：{0} */
  power: 10000187,
  /** 已领取 */
  claimed: 10000192,
  /** 领取 */
  claim: 10000193,
  /** 重新进入 */
  enterAgain: 10000199,
  /** 激活 */
  activate: 10000272,
} as const

/** A large number in short, such as 1032万. */
export const shortNumber = (value: number): string => managerHub.commonUtil.getKMNumberStr(value)

export const powerText = (power: number): string => text(SharedText.power, shortNumber(power))
