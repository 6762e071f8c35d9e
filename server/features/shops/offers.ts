import { playerState } from '../../game/feature'
import type { Amount } from '../gear/bag'

/** The player's progress in the smaller offers. Each offer is a feature of its own, but all are saved as one state. */
export const offersOf = playerState('offers', ({ server }) => ({
  /** Offers for a limited time. The client shows them to a player who returns. */
  limited: {} as Record<number, { bought: number; end: number }>,
  /** The offer that has greeted the player in this log-in, as long as nothing was heard from the client since. 0 = none. */
  unseen: 0,
  /** Packs of the first seven days, by index. */
  deals: {} as Record<number, { bought: number; state: number }>,
  /** Custom packs: the number of purchases, and the chosen goods of each place. */
  made: {} as Record<number, { bought: number; places: Amount[] }>,
  /** Daily sales by type, twin heroes by pack. */
  sales: {} as Record<number, { stage: number; state: number }>,
  twins: {} as Record<number, number>,
  /** The day after the last of the seven on which the twins are for sale, see `Clock.day`. */
  twinsEnd: server.clock.day + 7,
  online: { round: 1, since: server.clock.seconds, claimed: [] as number[] },
}))
