/*
 * Plays through the card panels by taps and checks captions, money and payments. Dates are not
 * waited for but pushed: holdUntil sends a card record with a chosen end, and the panels must
 * follow it. `paid` lists the amounts paid so far, so a payment that should not happen shows up as
 * an extra entry.
 */
import { expect, test, vi } from 'vitest'
import { DAY_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { PrivilegeCardsMessage, PrivilegeDiscountMessage } from '#features/activities/welfare/messages'
import { dataHub, managerHub } from '#hubs'
import { moneyOf, newShopper, passMidnight, takeAwards } from '#testing/screen/shopping'
import type { ScreenClient } from '#testing/screenClient'

/**
 * validDate is in seconds, like now().
 */
const holdUntil = (client: ScreenClient, type: number, validDate: number) =>
  client.push(PrivilegeCardsMessage, { cards: [{ type, openDay: 1, validDate, dailyAward: 0 }] })

test('a month card is bought, claimed once a day and sold again when it has run out', async () => {
  const { client, paid } = await newShopper()
  await client.tap('iconGroup2/ZDJMTBYDshensuo')
  await client.tap('iconGroup2/icon6')
  await client.tap('welfareBasePanel:tabBar/tabBtn/#1')
  // Found by its text, not by its index, because the panel sorts the cards by state: once claimed,
  // this card is in the last row, #2.
  const button = 'exclusivePrivilegePanel:cardList/~持续30天/btn'
  await client.tap(button)
  await takeAwards(client)
  // Read after the purchase, so that the sum below leaves out whatever the purchase itself gave.
  const gold = moneyOf()
  await client.tap(button)
  await takeAwards(client)
  expect(client.text('cardList/#2/btn')).toBe('已领取')
  await client.tap('btn')
  await takeAwards(client)
  // The free gift is already claimed, so this second tap must add nothing to the sum.
  await client.tap('btn')
  expect(moneyOf()).toBe(gold + 100 + 20)

  await passMidnight(client)
  expect([client.text(button), client.text('exclusivePrivilegePanel:btn')]).toEqual(['领取', '领取'])
  // Type 2 is the month card. An end one second ago puts it on sale again.
  await holdUntil(client, 2, now() - 1)
  expect(client.text(button)).toBe('￥30')
  expect(paid).toEqual([30])
})

test('the perpetual card costs what its button shows, before and after the end of the discount', async () => {
  const { client } = await newShopper()
  // The payment is replaced by nothing, so the card stays unbought and the second tap meets a buy
  // button again.
  const pay = vi.spyOn(managerHub.rechargeManager, 'showPay').mockImplementation(() => {})
  await client.push(PrivilegeDiscountMessage, { endTime: now() + 5 })
  await client.open('exclusivePrivilegePanel')
  expect(client.text('cardList/#0/btn')).toBe('￥198')
  await client.tap('cardList/#0/btn')
  // Waits for the real countdown of the discount to end, which must hide the badge and change the
  // price without reopening the panel.
  await client.until(() => !client.isShown('cardList/#0/discount'))
  expect(client.text('cardList/#0/btn')).toBe('￥328')
  await client.tap('cardList/#0/btn')
  expect(pay.mock.calls.map(([product]) => product?.price)).toEqual([198, 328])
})

test('a supreme upgrade pays the difference that it shows; a lapsed tier is sold again; the days are capped', async () => {
  const { client, paid } = await newShopper()
  await client.open('supremePrivilegePanel')
  expect(client.isShown('previewBtn')).toBe(false)
  // The second round begins with the first tier owned, so it is an upgrade. The daily 60 can be
  // claimed again after it, but a second tap within a round gives nothing.
  for (const caption of ['￥30 开通', '￥68 升级']) {
    expect(client.text('buyBtn')).toBe(caption)
    await client.tap('buyBtn')
    await takeAwards(client)
    expect(client.text('dailyPos')).toBe('60')
    const gold = moneyOf()
    await client.tap('dailyPos')
    await takeAwards(client)
    await client.tap('dailyPos')
    expect(moneyOf()).toBe(gold + 60)
  }
  await client.tap('previewBtn')
  expect(client.cells('privilegeList').map(texts => texts.includes('新'))).toEqual([true, true, true, ...Array(5).fill(false)])
  await client.tapOutside()

  await holdUntil(client, 7, now() - 1)
  // A lapsed tier is opened again, with 开通 in the caption, and not upgraded.
  expect(client.text('buyBtn')).toBe('￥68 开通')
  // The two sides of the limit: with 1470 days left the tap must not pay, with 1469 it pays 128.
  await holdUntil(client, 7, dataHub.systemDateInfo.getTimeStampTodayHour() + 1470 * DAY_SEC)
  await client.tap('buyBtn')
  expect(paid).toEqual([30, 68])
  await holdUntil(client, 7, dataHub.systemDateInfo.getTimeStampTodayHour() + 1469 * DAY_SEC)
  await client.tap('buyBtn')
  expect(paid).toEqual([30, 68, 128])
})

test('the gem card is bought and claimed, and counts its days', async () => {
  const { client, paid } = await newShopper()
  await client.open('gemPerksPanel')
  await client.tap('heart')
  expect(client.isShown('infoTip')).toBe(true)
  await client.tap('panelBg')
  expect(client.isShown('infoTip')).toBe(false)
  // The first tap buys the card and leaves an award to claim; the second claims it without a
  // payment.
  for (const caption of ['领取', '已领取']) {
    await client.tap('btn')
    await takeAwards(client)
    expect(client.text('btn')).toBe(caption)
  }
  // The text must start with exactly 29: the pattern needs a non-digit next, so 290 would fail.
  expect(client.text('openLayer')).toMatch(/^29\D+$/)
  expect(paid).toEqual([30])
})
