import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { configHub } from '#hubs'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { daysOf } from '../profile/player'
import { gateOf } from './gates'

interface Progress {
  gate: number
  /** The server's day, from 1. */
  day: number
}

/** At the end of a day, it is still that day. */
const progressOf = (player: Player): Progress => ({ gate: gateOf(player), day: daysOf(player, player.day).openDay })

const isMet = (system: SystemOpenTemplateInfo, { gate, day }: Progress) => gate >= system.open_gate && day >= system.open_days

function isOpenAt(progress: Progress, panelId: number): boolean {
  const system = configHub.systemOpenTemplateList.getTmpByPanelId(panelId)
  return !system || isMet(system, progress)
}

/** Whether gate and day have opened a system for the player. */
export const hasOpened = (player: Player, system: SystemOpenTemplateInfo): boolean => isMet(system, progressOf(player))

/** The same for the system of a panel. */
export const hasReached = (player: Player, panelId: number): boolean => isOpenAt(progressOf(player), panelId)

const seen = new WeakMap<Player, Progress>()

/** Calls the features' `opens` when a gate or a new day unlocks the system of a panel. */
export const openings: Feature = {
  login: { end: player => seen.set(player, progressOf(player)) },
  tick(player) {
    const progress = progressOf(player)
    const before = seen.get(player) ?? progress
    seen.set(player, progress)
    if (progress.gate <= before.gate && progress.day <= before.day) return
    for (const { opens = {} } of player.server.features)
      for (const [panelId, tell] of Object.entries(opens))
        if (!isOpenAt(before, Number(panelId)) && isOpenAt(progress, Number(panelId))) tell(player)
  },
}
