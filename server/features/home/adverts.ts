import { type Feature, playerState } from '../../game/feature'
import type { Player } from '../../game/player'

/**
 * The offers that greet a player at the first log-in of a day: one a day, in turn. The client opens `firstRecharge` and `twins`
 * by itself if they arrive after the gate, so on all other days they are sent before it. It greets once with `outfits`, which
 * nothing holds back.
 */
const ADVERTS = ['outfits', 'firstRecharge', 'twins', 'gatePass', 'limited', 'pigGift', 'pass'] as const
type Advert = (typeof ADVERTS)[number]

/** Whether the player could buy something of an advert. Features add theirs. */
export const offered = {} as Record<Advert, (player: Player) => boolean>

const state = playerState('adverts', ({ server, veteran }) => ({
  /** The role's first day, on which nothing else greets it. */
  since: veteran ? 0 : server.clock.day,
  /** The day on which each advert has greeted the player last. */
  shown: {} as Partial<Record<Advert, number>>,
  /** The advert of this log-in. */
  now: null as Advert | null,
}))

function choose(player: Player): Advert | null {
  const { day } = player.server.clock
  const { since, shown } = state(player)
  const due = ADVERTS.filter(name => offered[name](player))
  if (due.includes('outfits')) return 'outfits'
  if (since === day || Object.values(shown).includes(day)) return null
  return due.sort((a, b) => (shown[a] ?? 0) - (shown[b] ?? 0))[0] ?? null
}

export const greetsWith = (player: Player, name: Advert): boolean => state(player).now === name

export const hasGreetedWith = (player: Player, name: Advert): boolean => state(player).shown[name] !== undefined

export const adverts: Feature = {
  login: {
    clock(player) {
      state(player).now = choose(player)
    },
  },
  arrived(player) {
    const { now, shown } = state(player)
    if (now) shown[now] = player.server.clock.day
  },
}
