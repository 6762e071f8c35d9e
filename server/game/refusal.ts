/** Ends a request that the rules don't allow. The message is shown on the player's screen. */
export class Refusal extends Error {}

/** Refuses the current request. Must be called before anything is changed or paid. */
export function refuse(reason: string): never {
  throw new Refusal(reason)
}

/** Reasons that several features use. */
export const Reason = {
  notNow: '现在无法进行此操作',
  tooPoor: '所需的货币或材料不足',
  nothingToClaim: '暂无可领取的奖励',
  soldOut: '购买次数已用完',
  noTries: '今日次数已用完',
  closed: '活动尚未开启或已经结束',
  locked: '尚未满足解锁条件',
  atMaximum: '已达上限',
} as const
