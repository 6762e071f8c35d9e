import type { HeadlessClient } from '#boot/start/headless'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { templateListNames } from '#config/templates/templateLists.table'
import { table } from '#content/tables/sample'
import { sampleTables, tableFile } from '#content/tables/write'
import { configHub, dataHub, managerHub } from '#hubs'
import type { Item } from '#server/features/gear/bag'
import type { Hero } from '#server/features/heroes/roster'
import type { Player } from '#server/game/player'
import { testClient } from '#testing/testClient'
import { reference } from './reference'
import { median, type Result } from './result'

const HEROES = 200
const ITEMS = 1000
const ROUNDS = 9
const DOT_FRAMES = 200
const FIRST_ROLE = 20_000

/** The sample tables with as many heroes as the measurement needs. */
async function crowdedTables(): Promise<Uint8Array> {
  const tables = sampleTables()
  const id = Number(Object.entries(templateListNames).find(([, name]) => name === 'roleTemplateList')![0])
  const roles = tables.get(id)!.rows as Parameters<typeof table<typeof RoleTemplateInfo>>[1]
  const heroes = roles.filter(role => role.isBagShow)
  const more = Array.from({ length: HEROES }, (_, i) => ({ ...heroes[i % heroes.length], id: FIRST_ROLE + i }))
  return tableFile(new Map([...tables, [id, table(RoleTemplateInfo, [...roles, ...more])]]))
}

/** Gives the heroes gems, rings and artifacts, and fills the bag with all kinds of items. */
function enrich(player: Player): void {
  const { itemtemplateList: known } = configHub
  const templates = [...(known as unknown as { rows: Map<number, unknown> }).rows.keys()].flatMap(id => known.getTemp(id) ?? [])
  const bag = player.parts.bag as { nextId: number; items: Record<number, Item> }
  const { list } = player.parts.heroes as { list: Record<number, Hero> }
  bag.items = {}
  const add = (tempId: number, bagType: number, more: Partial<Item> = {}) => {
    const item = { id: bag.nextId++, tempId, bagType, count: 1 + (bag.nextId % 50), ...more }
    bag.items[item.id] = item
    return item.id
  }
  const of = (bagType: number) => templates.filter(({ bag_type }) => bag_type === bagType)
  const [artifacts, rings, gems] = [of(6), of(7), of(8)]
  for (let i = 0; i < HEROES; i++) {
    const id = FIRST_ROLE + i
    const worn = i < 60
    const gem = (place: number) => gems.filter(item => configHub.gemTemplateList.getTemp(item.id)?.place === place)[i % 12].id
    const artifact = artifacts[i % artifacts.length].id
    if (worn) add(artifact, 6, { level: 1, equippedHeroId: id, count: 1 })
    list[id] = {
      skinId: 0,
      starCount: i % 6,
      stage: 3,
      level: 60,
      equipLevels: [50, 50, 50, 50],
      starPatterns: [],
      artifactId: worn ? artifact : 0,
      artifactLevel: worn ? 1 : 0,
      gems: worn ? [1, 2, 3, 4].map(place => add(gem(place), 8, { equippedHeroId: id, count: 1 })) : [],
      rings: worn
        ? [0, 1].map(side => add(rings[(i + side) % rings.length].id, 7, { ringPropertyList: [], count: undefined }))
        : [0, 0],
    }
  }
  for (let i = 0; Object.keys(bag.items).length < ITEMS; i++) {
    const { id, bag_type } = templates[(i * 7) % templates.length]
    add(id, bag_type, { level: 1, equippedHeroId: 0, place: 0, ringPropertyList: [], propertyStr: '', exp: 0 })
  }
  const { types } = player.parts.lineUps as { types: Record<number, { places: number[] }> }
  for (const type of Object.values(types)) type.places = Array.from({ length: 10 }, (_, i) => FIRST_ROLE + i)
}

/** Opens all systems, so that the red-dot rules have the most work. */
function openSystems(): void {
  Object.defineProperty(managerHub, 'systemOpenTester', { value: { isCanShow: () => true } })
}

/** Milliseconds of script in one frame. */
async function frameTime(client: HeadlessClient): Promise<number> {
  await new Promise(resolve => setImmediate(resolve))
  const start = performance.now()
  client.services.step()
  return performance.now() - start
}

/** How long the client needs for the log-in messages of a player with a lot of data. */
export async function burstSpeed(): Promise<Result[]> {
  const { log } = console
  console.log = () => {}
  const tables = await crowdedTables()
  const files = (address: string) => (address.includes('tl501') ? tables : address.endsWith('C.txt') ? new Uint8Array(4) : '{}')
  const { client, game } = await testClient({ files })
  await client.logIn()
  openSystems()
  enrich(game.find('tolve')!)
  const bursts: number[] = []
  const later: number[] = []
  const unit = await reference()
  for (let round = 0; round < ROUNDS; round++) {
    managerHub.reConnect()
    dataHub.loginBinFinish = false
    let applied = 0
    while (!dataHub.loginBinFinish) applied = await frameTime(client)
    // The bag fires its events in the next frame; the red dots follow one by one.
    bursts.push(applied + (await frameTime(client)))
    const frames: number[] = []
    for (let i = 0; i < DOT_FRAMES; i++) frames.push(await frameTime(client))
    later.push(Math.max(...frames))
  }
  console.log = log
  return [
    {
      name: `log-in with ${dataHub.heroInfoList.getHeroCount()} heroes, ${ITEMS} items`,
      value: median(bursts) / unit,
      unit: 'ref',
      most: 50,
    },
    { name: '  the first time', value: bursts[0] / unit, unit: 'ref' },
    { name: '  longest frame of its red dots', value: median(later) / unit, unit: 'ref', most: 33 },
  ]
}
