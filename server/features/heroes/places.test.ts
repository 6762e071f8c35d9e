import { expect, test } from 'vitest'
import { SECOND_MS } from '#core/time/durations'
import { ElfActiveRequest } from '#features/leader/elf/messages'
import { configHub } from '#hubs'
import { GatePassResRequest, HeroBattleMessage, HeroBattleRequest } from '#net/messages'
import { UpBattleType } from '#state/upBattleType.table'
import { TestClient, testWorld } from '../../testing'
import { playerSide } from '../fights/sides'
import { FIGHTING, heroOf, lineUpsOf } from './roster'

test('a new hero fights as long as a place is free, and is relieved only by a better one, who takes over his levels', async () => {
  const { game } = await testWorld()
  const { roleTemplateList: roles } = configHub
  const [common, epic] = [3, 4].map(quality => roles.getBagList().findLast(id => roles.getInfo(id)!.quality === quality)!)
  for (const drawn of [common, epic]) {
    const client = new TestClient(game).logIn(`${drawn}`)
    const player = game.find(`${drawn}`)!
    const team = () => lineUpsOf(player).types[UpBattleType.MainLine].places.slice(0, FIGHTING)
    const winGates = (count: number) => {
      for (let i = 0; i < count; i++) {
        game.setTime(game.clock.now + 10 * SECOND_MS)
        client.ask(GatePassResRequest, {})
      }
    }
    winGates(5)
    game.command(player, 'hero', { id: drawn, level: 20 })
    expect(team()[3]).toBe(drawn)
    winGates(3)
    expect([team()[3] === drawn, heroOf(player, team()[3])!.level, team().includes(0)]).toEqual([drawn === epic, 20, false])
  }
})

test('two heroes who resonate never meet in a line-up', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('mia')
  const player = client.link.player!
  const lineUp = lineUpsOf(player).types[UpBattleType.MainLine]
  const [drawn, recruited] = [153, 142]
  const common = configHub.roleTemplateList.getBagList().filter(id => configHub.roleTemplateList.getInfo(id)!.quality === 3)
  for (const id of [drawn, ...common.slice(0, 4)]) game.command(player, 'hero', { id })
  for (let gate = 1; gate <= 8; gate++) {
    game.setTime(game.clock.now + 10 * SECOND_MS)
    client.ask(GatePassResRequest, {})
  }
  const { places } = lineUp
  expect([heroOf(player, recruited)?.level, places.includes(drawn), places.includes(recruited)]).toEqual([1, true, false])
  const send = (type: number, team: number[]) =>
    client.ask(HeroBattleRequest, { type, places: team, kind: 0, firstHero: 0, secondHero: 0 })
  const ask = (replaced: number, heroId: number) =>
    send(
      UpBattleType.MainLine,
      lineUp.places.map(id => (id === replaced ? heroId : id)),
    )
  ask(places.find(id => id !== drawn)!, recruited)
  expect(lineUp.places).toEqual(places)
  ask(drawn, recruited)
  expect(lineUp.places.includes(recruited)).toBe(true)
  // Two heroes who may not join each other stay in a line-up that already has both. Another line-up may take it over.
  const sail = lineUpsOf(player).types[UpBattleType.Sail]
  const both = [drawn, recruited, ...Array<number>(8).fill(0)]
  send(UpBattleType.Sail, both)
  expect(sail.places).not.toEqual(both)
  lineUp.places = both
  send(UpBattleType.Sail, both)
  expect(sail.places).toEqual(both)
})

test('the team at sea goes with the main one until the player makes it different, and fights with its elves', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('mia')
  const player = client.link.player!
  const [first, second, third, fourth] = configHub.roleTemplateList
    .getBagList()
    .filter(id => configHub.roleTemplateList.getInfo(id)!.quality === 3 && !heroOf(player, id))
  for (const id of [first, second, third]) game.command(player, 'hero', { id })
  game.command(player, 'elf', { id: 1 })
  const set = (type: number, ...team: number[]) => {
    const places = Array.from({ length: 10 }, (_, i) => team[i] ?? 0)
    client.ask(HeroBattleRequest, { type, places, kind: 0, firstHero: 0, secondHero: 0 })
    return toldOfSail().places.filter(id => id > 0)
  }
  const toldOfSail = () => client.heard(HeroBattleMessage)[0].lineUps.find(lineUp => lineUp.type === UpBattleType.Sail)!
  const { MainLine, Sail } = UpBattleType
  expect(set(MainLine, first, second)).toEqual([first, second])
  expect(set(MainLine, third)).toEqual([third])
  expect(set(Sail, third, first)).toEqual([third, first])
  expect(set(MainLine, second)).toEqual([third, first])
  game.command(player, 'hero', { id: fourth })
  const joined = [MainLine, Sail].map(type => lineUpsOf(player).types[type].places.includes(fourth))
  expect(joined).toEqual([true, false])
  client.ask(ElfActiveRequest, { type: MainLine, elves: [1] })
  expect(toldOfSail().elves).toEqual([1])
  expect(playerSide(player, Sail)).toMatchObject({ members: [{ templateId: third }, { templateId: first }], elves: [1] })
})
