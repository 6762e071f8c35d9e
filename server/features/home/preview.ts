import { FuncPreviewMessage, FuncPreviewRequest } from '#features/home/preview/messages'
import { configHub } from '#hubs'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { giveAwards } from '../gear/bag'
import { daysOf, profile } from '../profile/player'
import { hasOpened } from './openings'

const state = playerState('preview', () => ({ claimed: 0 }))

/** Whether a system is open, by the same rules as in the client. */
function isOpen(player: Player, systemOpenId: number): boolean {
  const row = configHub.systemOpenTemplateList.getItem(systemOpenId)
  if (!row) return false
  if (row.vip > 0 && profile(player).vipLevel >= row.vip) return true
  return hasOpened(player, row) && daysOf(player).roleDay >= row.reg_days
}

export const preview: Feature = {
  login: { idle: player => player.send(FuncPreviewMessage, state(player)) },
  requests: [
    on(FuncPreviewRequest, (player, { index }) => {
      const progress = state(player)
      const row = configHub.functionPreviewTemplateList.getTotleList().find(system => system.index === index)
      const bit = 2 ** (index - 1)
      if (!row || Math.floor(progress.claimed / bit) % 2 === 1 || !isOpen(player, row.openTempId)) refuse(Reason.nothingToClaim)
      progress.claimed += bit
      player.send(FuncPreviewMessage, progress)
      giveAwards(player, row.awardList)
    }),
  ],
}
