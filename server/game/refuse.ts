import { FloatTipsMessage } from '#net/messages'
import type { Player } from './player'

/** Tells a player why a request does nothing, in a float message. */
export const refuse = (player: Player, text: string): void => player.send(FloatTipsMessage, { kind: 1, text })
