import { expect, test } from 'vitest'
import { ItemId as I } from '#config/items/itemId.table'
import { TenDrawMessage, TenDrawRequest, WishDrawMessage, WishDrawRequest } from '#features/shops/draw/messages'
import { configHub } from '#hubs'
import { Draws } from '../../../content/tables/rules'
import { TestClient, testWorld } from '../../testing'
import { give } from '../gear/bag'

test('with the worst luck ten wishes bring a legendary hero, however lucky the free draws between them were', async () => {
  let luck = 0
  const { game } = await testWorld({ random: () => luck })
  const client = new TestClient(game).logIn('newcomer')
  give(game.find('newcomer')!, [{ itemId: I.WISH_BOX_CARD, count: Draws.sureWish }])
  for (let i = 1; i < Draws.sureWish; i++) client.ask(WishDrawRequest, { count: 1 })
  luck = 0.99
  expect(client.ask(TenDrawRequest, { slot: 1 }).heard(TenDrawMessage)).toHaveLength(1)
  luck = 0
  const [{ won }] = client.ask(WishDrawRequest, { count: 1 }).heard(WishDrawMessage)
  const [hero] = won.heroes
  expect(configHub.roleTemplateList.getInfo(hero)?.quality).toBe(5)
})
