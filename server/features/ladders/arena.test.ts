import { expect, test } from 'vitest'
import { seeded } from '#core/math/random'
import { DAY_MS } from '#core/time/durations'
import {
  ArenaBattleListMessage,
  ArenaBattleListRequest,
  ArenaBattleRequest,
  ArenaResultMessage,
} from '#features/ladders/arena/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { rigFights } from '../fights/fights'
import { FIGHTING, setAllLineUps } from '../heroes/roster'
import { profile } from '../profile/player'

/** Levels of the first heroes; the others have the last one. The weakest team has just the power to open the arena. */
const TEAMS = [[40], [90, 60, 40, 20, 1], [80], [300]]

test('until his first win a player is offered only weaker rivals, and beats the strongest of them with any heroes', async () => {
  const { game } = await testWorld()
  const { roleTemplateList: roles } = configHub
  const random = seeded(1)
  const common = roles.getBagList().filter(id => roles.getInfo(id)!.quality < 5)
  for (const levels of TEAMS)
    for (const account of [1, 2].map(team => `${levels} ${team}`)) {
      const client = new TestClient(game).logIn(account)
      const player = game.find(account)!
      const team = Array.from({ length: FIGHTING }, () => common.splice(Math.floor(random() * common.length), 1)[0])
      common.push(...team)
      for (const [i, id] of team.entries()) game.command(player, 'hero', { id, level: levels[i] ?? levels.at(-1) })
      setAllLineUps(player, team)

      const fightStrongest = (kind: number) => {
        const [{ opponents }] = client.ask(ArenaBattleListRequest, { kind }).heard(ArenaBattleListMessage)
        const [{ userId, fight }] = opponents.toSorted((a, b) => b.fight - a.fight)
        const [{ isWin }] = client.ask(ArenaBattleRequest, { userId, type: 1, skip: 1, param: 0 }).heard(ArenaResultMessage)
        return [opponents.length, fight < profile(player).fight, isWin]
      }
      rigFights(player, false)
      expect([account, ...[0, 1].map(fightStrongest)]).toEqual([account, [6, true, false], [6, true, true]])
    }
})

test('a player who has been away for weeks is offered rivals of his power', async () => {
  const { game } = await testWorld()
  const strongest = () => {
    const client = new TestClient(game).logIn()
    const [{ opponents }] = client.ask(ArenaBattleListRequest, { kind: 0 }).heard(ArenaBattleListMessage)
    client.link.onClosed()
    return Math.max(...opponents.map(({ fight }) => fight)) / profile(game.find('tolve')!).fight
  }
  strongest()
  game.setTime(game.clock.now + 28 * DAY_MS)
  expect(strongest()).toBeLessThan(1.2)
})
