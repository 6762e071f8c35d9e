import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { configHub } from '#hubs'
import { KeptSystemsMessage } from '#net/messages'
import { type Feature, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { daysOf } from '../profile/player'
import { gateOf } from './gates'

interface Progress {
  gate: number
  /** The server's day, from 1. */
  day: number
}

/** What opens each system, by `savedKey`. */
export type SystemRules = Readonly<Record<number, readonly [gate: number, day: number]>>

const state = playerState('openings', () => ({
  /** Systems that the player had opened before the tables asked for more. */
  kept: [] as number[],
}))

const progressOf = (player: Player): Progress => ({ gate: gateOf(player), day: daysOf(player).openDay })

const isMet = ([gate, day]: SystemRules[number], progress: Progress) => progress.gate >= gate && progress.day >= day

function isOpenAt(progress: Progress, panelId: number): boolean {
  const row = configHub.systemOpenTemplateList.getTmpByPanelId(panelId)
  return !row || isMet([row.open_gate, row.open_days], progress)
}

/** Whether gate and day have opened a system for the player, now or by earlier tables. */
export const hasOpened = (player: Player, { savedKey, open_gate, open_days }: SystemOpenTemplateInfo): boolean =>
  isMet([open_gate, open_days], progressOf(player)) || state(player).kept.includes(savedKey)

export function hasReached(player: Player, panelId: number): boolean {
  const row = configHub.systemOpenTemplateList.getTmpByPanelId(panelId)
  return !row || hasOpened(player, row)
}

/** The rules of the present tables, to be saved with the players. */
export function systemRules(): SystemRules {
  const { systemOpenTemplateList: systems } = configHub
  const rows = systems.getAll().map(({ id }) => systems.getItem(id)!)
  return Object.fromEntries(rows.map(row => [row.savedKey, [row.open_gate, row.open_days]]))
}

/** Lets saved players keep what the rules of their time had opened. */
export function keepOpened(players: readonly Player[], before: SystemRules): void {
  const stricter = Object.entries(systemRules()).filter(([key, [gate, day]]) => {
    const old = before[Number(key)]
    return old && (gate > old[0] || day > old[1])
  })
  if (stricter.length === 0) return
  for (const player of players) {
    const progress = { gate: gateOf(player), day: daysOf(player, player.day).openDay }
    const lost = stricter.filter(([key, rule]) => isMet(before[Number(key)], progress) && !isMet(rule, progress))
    const own = state(player)
    own.kept = [...new Set([...own.kept, ...lost.map(([key]) => Number(key))])]
  }
}

const seen = new WeakMap<Player, Progress>()

/** Calls the features' `opens` when a gate or a new day unlocks the system of a panel. */
export const openings: Feature = {
  login: {
    player(player) {
      const { kept } = state(player)
      if (kept.length > 0) player.send(KeptSystemsMessage, { systems: kept })
    },
    end: player => seen.set(player, progressOf(player)),
  },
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
