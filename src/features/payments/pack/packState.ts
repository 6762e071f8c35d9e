/** States of most packs, in all messages. */
export const PackState = { toBuy: 0, toClaim: 1, done: 2 } as const
