import { beforeEach, describe, expect, test } from 'vitest'
import { BagUseRequest } from '#features/gear/bag/messages'
import { GemUpgradeRequest } from '#features/gear/equip/messages'
import { ElfEquipMergeRequest } from '#features/leader/elf/messages'
import { MountCultivateRequest, MountEquipRePlaceRequest, MountUpStarRequest } from '#features/leader/wardrobe/messages'
import { FloatTipsMessage } from '#net/messages'
import { Reason } from '../../game/refusal'
import { TestClient, testWorld } from '../../testing'
import { give, itemsOf } from '../gear/bag'

const [MOUNT, LEADER] = [6, 7]
const [PLAIN_BOX, FINE_BOX] = [1501011, 1501014]
const [STONE, GEM, GRASS] = [1480101, 1403101, 1310001]

let client: TestClient
beforeEach(async () => {
  client = new TestClient((await testWorld()).game).logIn('mia')
})
const player = () => client.link.player!
const gain = (itemId: number, count: number) => give(player(), [{ itemId, count }])
const held = (itemId: number) => itemsOf(player()).filter(item => item.tempId === itemId)
const floats = () => client.heard(FloatTipsMessage).map(({ text }) => text)

test('fine pieces of the leader come with one to five stars, each in an entry of its own; plain ones are stacked', () => {
  const open = (box: number) => {
    gain(box, 200)
    const before = itemsOf(player())
    client.ask(BagUseRequest, { bagType: 5, id: held(box)[0].id, count: 200 })
    return itemsOf(player()).filter(item => !before.includes(item))
  }
  const fine = open(FINE_BOX)
  expect([fine.length, [...new Set(fine.map(({ level }) => level))].sort()]).toEqual([200, [1, 2, 3, 4, 5]])
  const plain = open(PLAIN_BOX)
  expect([plain.length < 50, new Set(plain.map(({ level }) => level))]).toEqual([true, new Set([0])])
})

test.each([
  ['soul stones', STONE, 3, (id: number) => client.ask(ElfEquipMergeRequest, { stoneId: id })],
  ['gems', GEM, 2, (id: number) => client.ask(GemUpgradeRequest, { itemId: id })],
])('merged %s lie on one stack', (_, itemId, need, merge) => {
  gain(itemId, 4 * need)
  for (let i = 0; i < 4; i++) merge(held(itemId)[0].id)
  expect([held(itemId), held(itemId + 1).map(({ count }) => count)]).toEqual([[], [4]])
})

describe('a second tap on a slow line is ignored silently', () => {
  test('for a star', () => {
    gain(GRASS, 100)
    for (const star of [1, 1]) client.ask(MountUpStarRequest, { type: MOUNT, star })
    expect([floats(), held(GRASS)[0].count]).toEqual([[], 95])
  })

  test('for a piece that is worn', () => {
    gain(FINE_BOX, 1)
    client.ask(BagUseRequest, { bagType: 5, id: held(FINE_BOX)[0].id, count: 1 })
    const piece = itemsOf(player()).at(-1)!
    for (let tap = 0; tap < 2; tap++) client.ask(MountEquipRePlaceRequest, { type: LEADER, pieceId: piece.id })
    expect([floats(), piece.place]).toEqual([[], expect.any(Number)])
  })
})

test('a request to use no pills at all is refused because they are too few, not too many', () => {
  client.ask(MountCultivateRequest, { type: MOUNT, kind: 1, count: 0 })
  expect(floats()).toEqual([Reason.tooPoor])
})
