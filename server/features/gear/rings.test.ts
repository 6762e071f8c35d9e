import { expect, test } from 'vitest'
import { RingRefineRequest, RingRefineResultMessage } from '#features/gear/ring/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { give, itemsOf } from './bag'

/** A ring with five random properties. */
const RING = 1402007
const SLOTS = 5

test('a refine never draws what the ring has or what waits in another slot, since a choice names no slot', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn()
  const player = client.link.player!
  const [[stone]] = configHub.ringTemplateList.getTemp(RING)!.reset_items
  give(player, [
    { itemId: RING, count: 1 },
    { itemId: stone, count: 1e6 },
  ])
  const ring = itemsOf(player).findLast(({ tempId }) => tempId === RING)!
  const waiting: number[] = []
  for (let i = 0; i < 500; i++) {
    client.ask(RingRefineRequest, { ringId: ring.id, mode: 2, slot: (i % SLOTS) + 1 })
    waiting[i % SLOTS] = client.heard(RingRefineResultMessage)[0].results[0].propertyId
    const all = [...ring.ringPropertyList!, ...waiting]
    expect(new Set(all).size).toBe(all.length)
  }
})
