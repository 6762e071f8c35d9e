import { expect, test } from 'vitest'
import { MINUTE_SEC, SECOND_MS } from '#core/time/durations'
import { IconId } from '#features/home/icons/iconId.table'
import { dataHub } from '#hubs'
import { tapIcon } from '#testing/screen/menuIcons'
import { claimAt, closeGreetings, passMidnight } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'

test('online awards unlock one by one, a round a day, up to the big award', async () => {
  const client = await screenClient()
  const wait = (seconds: number) => client.command('time', { skip: seconds * SECOND_MS })
  await wait(dataHub.activityInfo.getOnlineIconTimeDown() - 8)
  await tapIcon(client, IconId.onlineAwardIcon)
  await client.tap('listView/#1/gridPos')
  await client.tap('onlineAwardPanel:gridPos')
  expect(client.texts()).toEqual(expect.arrayContaining(['在线时间不足，请稍后再来领取', '领完所有轮次的奖励后才能领取']))
  await client.until(() => client.isShown('listView/#5') && client.text('listView/#1/timeLabel') !== '')
  expect([
    client.isShown('listView/#0/lock'),
    client.text('listView/#0/timeLabel'),
    client.text('listView/#2/timeLabel'),
  ]).toEqual([false, '', ''])
  await claimAt(client, 'listView/#0/gridPos')

  for (const round of [1, 2, 3]) {
    await wait(round * 31 * MINUTE_SEC)
    await closeGreetings(client)
    await tapIcon(client, IconId.onlineAwardIcon)
    await claimAt(client, 'listView/#5/gridPos')
    expect([client.text('barLabel'), client.isShown('timeDownLayer')]).toEqual([`${round}/3`, round < 3])
    if (round < 3) await passMidnight(client)
  }
  await claimAt(client, 'onlineAwardPanel:gridPos')
  expect(client.isShown('timeDownLayer')).toBe(true)
  await passMidnight(client)
  await closeGreetings(client)
  expect(dataHub.activityInfo.isOnlineAwardOpen()).toBe(false)
})
