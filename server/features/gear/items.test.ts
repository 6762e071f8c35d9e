import { expect, test } from 'vitest'
import { BagTipsMessage, BagUseRequest } from '#features/gear/bag/messages'
import { TestClient, testWorld } from '../../testing'
import { countOf, give, itemsOf } from './bag'

const RANDOM_BOX = 1501001

test('any number of random boxes opens at once; the popup adds up equal awards', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('mia')
  const player = client.link.player!
  give(player, [{ itemId: RANDOM_BOX, count: 1000 }])
  const { id } = itemsOf(player).find(item => item.tempId === RANDOM_BOX)!
  client.ask(BagUseRequest, { bagType: 1, id, count: 1000 })
  expect(countOf(player, RANDOM_BOX)).toBe(0)
  const [{ entries }] = client.heard(BagTipsMessage)
  expect(new Set(entries.map(entry => entry.templateId)).size).toBe(entries.length)
})
