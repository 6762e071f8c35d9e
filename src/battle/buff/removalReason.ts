/** Why a buff is taken off. Dispels, used-up shields and the like give no reason. */
export const RemovalReason = {
  expired: 1,
  /** By the replace list of a buff that lands. */
  replaced: 2,
  /** Another instance or level of its group takes its place: no end effects run. */
  merged: 3,
} as const

export type RemovalReason = (typeof RemovalReason)[keyof typeof RemovalReason]
