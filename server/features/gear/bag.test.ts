import { beforeEach, describe, expect, test } from 'vitest'
import { ItemId, PayType } from '#config/items/itemId.table'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { table } from '#content/tables/sample'
import { BagInfoMessage, BagTipsMessage } from '#features/gear/bag/messages'
import { MoneyCopperMessage } from '#net/messages'
import type { Player } from '../../game/player'
import { TestClient, testWorld } from '../../testing'
import { countOf, give, giveAwards, itemsOf, moneyOf, pay, take, tellItems } from './bag'

const item = (id: number, bag_type: number) => ({
  id,
  bag_type,
  category_id: 1,
  name: '',
  pic: '',
  sheet_pic: '',
  category_name: '',
  descriptionIdStr: '',
  quality: 1,
  property: '',
  can_use: false,
  can_strengthen: false,
  can_sell: false,
  deploy_event: '',
  can_batch: false,
  max_amount: 0,
  sortIndex: 0,
  single_use_amount: 0,
  get_path: '',
  get_deploy: '',
  quality_effect_show: '',
  panelId: 0,
  scriptArr: '',
})
const COPPER = ItemId.MONEY_ITEMID_COOPER
const STONE = 1203001
const RING = 700
const ARTIFACT = 600

let client: TestClient
let player: Player

beforeEach(async () => {
  const rows = [item(COPPER, 1), item(STONE, 1), item(RING, 7), item(ARTIFACT, 6)]
  const { game } = await testWorld({ tables: { itemtemplateList: table(ItemTemplateInfo, rows) } })
  client = new TestClient(game).logIn('mia')
  player = client.link.player!
  for (const { tempId, count = 1 } of itemsOf(player)) take(player, [{ itemId: tempId, count }])
  client.frames.length = 0
})

describe('items', () => {
  test('given and taken reach the client as bag entries, and money by its own message behind them', () => {
    give(player, [{ itemId: COPPER, count: 500 }], 3)
    expect(client.ids).toEqual([BagInfoMessage.id, MoneyCopperMessage.id, BagTipsMessage.id])
    expect(client.heard(BagTipsMessage)[0]).toMatchObject({ source: 3, entries: [{ templateId: COPPER, count: 500 }] })
    expect(pay(player, PayType.Copper, 501)).toBe(false)
    expect(pay(player, PayType.Copper, 500)).toBe(true)
    expect(client.heard(MoneyCopperMessage)).toEqual([{ count: 500 }, { count: 0 }])
    expect(client.heard(BagInfoMessage).at(-1)).toEqual({
      bagType: 1,
      entries: [{ exists: false, id: expect.any(Number), item: undefined }],
    })
  })

  test('the popup lists each item of several awards once', () => {
    const awards: [number, number][] = [
      [STONE, 2],
      [COPPER, 5],
      [STONE, 3],
    ]
    giveAwards(
      player,
      awards.map(([tempId, count]) => ({ tempId, count })),
    )
    const [{ entries }] = client.heard(BagTipsMessage)
    expect(entries.map(entry => [entry.templateId, entry.count])).toEqual([
      [STONE, 5],
      [COPPER, 5],
    ])
  })

  test('several costs are taken together or not at all, also when they name one item twice', () => {
    give(player, [
      { itemId: COPPER, count: 10 },
      { itemId: STONE, count: 5 },
    ])
    const cost = (copper: number, stone: number) => [
      { itemId: COPPER, count: copper },
      { itemId: STONE, count: stone },
      { itemId: STONE, count: 2 },
    ]
    expect(take(player, cost(1, 4))).toBe(false)
    expect([moneyOf(player, PayType.Copper), countOf(player, STONE)]).toEqual([10, 5])
    expect(take(player, cost(1, 3))).toBe(true)
    expect([moneyOf(player, PayType.Copper), countOf(player, STONE)]).toEqual([9, 0])
    expect(take(player, [{ itemId: COPPER, count: -5 }])).toBe(false)
  })

  test('rings stay apart, plain artifacts stack, a worn one goes last', () => {
    give(player, [
      { itemId: RING, count: 2 },
      { itemId: ARTIFACT, count: 1 },
    ])
    itemsOf(player).find(held => held.tempId === ARTIFACT)!.equippedHeroId = 9
    give(player, [{ itemId: ARTIFACT, count: 2 }])
    expect(itemsOf(player).map(held => [held.tempId, held.count])).toEqual([
      [RING, 1],
      [RING, 1],
      [ARTIFACT, 1],
      [ARTIFACT, 2],
    ])
    take(player, [{ itemId: ARTIFACT, count: 2 }])
    expect(itemsOf(player).at(-1)).toMatchObject({ equippedHeroId: 9, count: 1 })
  })

  test('unknown templates are left out and logged', () => {
    give(player, [{ itemId: 1, count: 1 }])
    expect(itemsOf(player)).toEqual([])
  })

  test('a full bag fits its frames', () => {
    give(player, [{ itemId: RING, count: 1000 }])
    client.frames.length = 0
    tellItems(player, itemsOf(player))
    expect(client.heard(BagInfoMessage).flatMap(message => message.entries)).toHaveLength(1000)
  })
})

test('a player who reconnects with an old bag hears what has left it', () => {
  give(player, [{ itemId: STONE, count: 1 }])
  const [{ id }] = itemsOf(player)
  player.drop()
  take(player, [{ itemId: STONE, count: 1 }])
  const again = new TestClient(player.server).logIn('mia')
  const [{ entries }] = again.heard(BagInfoMessage)
  expect([entries.at(-1)!.id, entries.some(entry => entry.exists)]).toEqual([id, false])
})
