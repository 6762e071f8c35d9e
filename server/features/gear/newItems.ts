import type { ItemDetails } from '#state/itemLayout'
import type { Player } from '../../game/player'

// Features register here what their items are like while the modules load, so this one must not import any of them.

export const RING = 7
export const ARTIFACT = 6

/** Further fields of a new item, by bag type. */
export const fresh: Record<number, (player: Player, tempId: number) => ItemDetails> = {
  4: () => ({ level: 0, exp: 0, propertyStr: '' }),
  [ARTIFACT]: () => ({ level: 1, equippedHeroId: 0 }),
  10: () => ({ place: 0, level: 0 }),
  12: () => ({ place: 0, level: 0 }),
}

/** By bag type: the templates whose items differ from each other, so that each has an entry of its own. */
export const differing: Record<number, (tempId: number) => boolean> = { [RING]: () => true }
