import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { DAY_MS } from '#core/time/durations'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { MadeGiftAwardRequest, MadeGiftSetRequest } from '#features/shops/offers/messages'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { countOf } from '../gear/bag'
import { offersOf } from './offers'
import { completePayment } from './payments'

test('each run sells the packs again, with the goods chosen before', async () => {
  const { game } = await testWorld()
  let client = new TestClient(game).logIn('mia')
  const player = game.find('mia')!
  const type = A.Type_MadeGift
  const [free, paid] = configHub.madeGiftTemplateList.getList(type)
  for (const { id, keyList } of [free, paid]) {
    const offered = keyList.map(([, key]) => configHub.weekActivityAwardTemplateList.getItemByType2(type, key)!.awardIdList[0])
    client.ask(MadeGiftSetRequest, { type, id, places: offered.map((awardId, i) => ({ place: i + 1, awardId })) })
  }
  const wishes = () => countOf(player, ItemId.WISH_BOX_CARD)
  const gain = (act: () => unknown) => {
    const before = wishes()
    act()
    return wishes() - before
  }
  const [product] = configHub.rechargeTemplateList.getList(2, RechargeFamily.Type_MadeGift, 1)
  const claim = (id = free.id) => client.ask(MadeGiftAwardRequest, { type, id })
  const pay = () => completePayment(player, product.id, paid.id)
  const all = () => [claim, claim, pay, pay, pay].map(gain)
  const once = [5, 0, 5, 5, 0]
  expect(all()).toEqual(once)
  game.setTime(game.clock.now + DAY_MS)
  expect(all()).toEqual([0, 0, 0, 0, 0])
  client.link.close()
  // The order is confirmed while he is away.
  game.setTime(game.clock.now + 7 * DAY_MS)
  expect(gain(pay)).toBe(5)
  client = new TestClient(game).logIn('mia')
  expect(all()).toEqual([5, 0, 5, 0, 0])

  claim(999)
  expect(Object.keys(offersOf(player).made)).not.toContain('999')
})
