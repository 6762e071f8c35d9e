import { getOrMake } from '#core/maps'
import { seeded } from '#core/math/random'
import { createWorld, type Saved } from '#server/world'
import { ACCOUNTS, SERVER_ID } from './accounts'

const savedWorlds = new Map<string, string>()

/** The state of a world with the showcase account. It takes long to create, so it is created once and copied for every client. */
export function savedWorld(time: number, seed: number, log: (line: string) => void): Saved {
  const json = getOrMake(savedWorlds, `${time} ${seed}`, () => {
    const world = createWorld({ now: () => time, random: seeded(seed), log, saved: { started: time, secret: '', players: [] } })
    world.game.role(ACCOUNTS.showcase, SERVER_ID)
    return JSON.stringify(world.save())
  })
  return JSON.parse(json)
}
