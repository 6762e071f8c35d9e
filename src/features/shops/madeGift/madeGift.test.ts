/*
 * Plays through two custom packs on the screen: a free one that is filled and claimed, then a paid
 * one with one more place to fill.
 */
import { expect, test, vi } from 'vitest'
import { IconId } from '#features/home/icons/iconId.table'
import { managerHub } from '#hubs'
import { moneyOf, newShopper, takeAwards, tapOfferIcon } from '#testing/screen/shopping'

test('a custom pack is filled place by place, then taken or paid', async () => {
  const { client, paid } = await newShopper()
  const floats = vi.spyOn(managerHub.tipsManager, 'showFloatDesc')
  const buttons = () => [client.text('btn2'), client.text('btn1')]
  const gold = moneyOf()
  await tapOfferIcon(client, IconId.madeGift)
  await client.tap('itemList/#0/btn')
  // This pack has two places, so the first choice is also the last and the button says 完成.
  expect(buttons()).toEqual(['上一个', '完成'])
  await client.tap('btn1')
  // Finishing without a choice only shows a message; the panel stays open for the next taps.
  expect(floats).toHaveBeenLastCalledWith(10000952)
  for (const path of ['itemList/#1/gridPos', 'btn1', 'itemList/#0/btn']) await client.tap(path)
  await takeAwards(client)
  await client.drag('itemList', { dy: -400 })
  // The pack is now used up and has moved to the end of the list.
  expect([moneyOf() - gold, client.cells('itemList').at(-1)?.at(-1)]).toEqual([300, '已售罄'])
  await client.tap('itemList/~体验礼包/awardLayer/gridPos2')
  expect(floats).toHaveBeenLastCalledWith(10000955)
  await client.drag('itemList', { dy: 400 })
  await client.run(1000)

  await client.tap('itemList/~豪华礼包/awardLayer/gridPos3')
  // With three places, place 1 is not the last one, so the buttons cancel or go on.
  expect(buttons()).toEqual(['取消', '下一个'])
  for (const path of ['itemList/#0/gridPos', 'btn1', 'itemList/#3/gridPos', 'btn1', 'itemList/~豪华礼包/btn'])
    await client.tap(path)
  await takeAwards(client)
  expect([paid, client.text('itemList/~豪华礼包/limitLabel')]).toEqual([[18], '限购：1/3'])
})
