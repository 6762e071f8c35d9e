import { GemCopyOpenDotRequest, GemCopyScoreMessage } from '#features/dungeons/gemCopy/messages'
import { type Feature, on, playerState } from '../../game/feature'

const state = playerState('gemCopy', () => ({ score: 0 }))

/** The hunt for gems, as far as the modes hub shows it. */
export const gemCopy: Feature = {
  requests: [on(GemCopyOpenDotRequest, player => player.send(GemCopyScoreMessage, { score: state(player).score }))],
}
