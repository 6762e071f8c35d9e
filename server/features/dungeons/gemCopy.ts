import { GemCopyHpMessage, GemCopyOpenDotRequest, GemCopyScoreMessage } from '#features/dungeons/gemCopy/messages'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'

const STAMINA = 30

const state = playerState('gemCopy', ({ veteran }) => ({ score: veteran ? 860 : 0 }))

function tell(player: Player): void {
  player.send(GemCopyHpMessage, { left: STAMINA, total: STAMINA })
  player.send(GemCopyScoreMessage, { score: state(player).score })
}

/** The hunt for gems, as far as the modes hub shows it. */
export const gemCopy: Feature = {
  login: { modes: tell },
  requests: [on(GemCopyOpenDotRequest, tell)],
}
