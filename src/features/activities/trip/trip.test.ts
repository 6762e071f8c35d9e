import { expect, test } from 'vitest'
import { GuideStep } from '#config/guide/guideStep.table'
import { PanelId } from '#config/panels/panelId.table'
import { SECOND_MS } from '#core/time/durations'
import { dataHub, managerHub } from '#hubs'
import { tapIcon } from '#testing/screen/menuIcons'
import { takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { barFill, tripRows, tripScore } from './tripRules'

const TRIP_ICON = 8

test.each([
  [0, 0],
  [5, 26.5],
  [10, 53],
  [25, 53 + 108.3 * 1.5],
  [30, 60 + 2 * 108],
])('a score of %d fills %d pixels of the track', (score, filled) => {
  expect(barFill([{ score: 10 }, { score: 20 }, { score: 30 }], score)).toBeCloseTo(filled)
})

test('tasks earn points, the track is claimed up to a big award, and the list opens there', async () => {
  const client = await screenClient()
  await tapIcon(client, TRIP_ICON)
  await client.run()
  expect(client.text('bubble')).toBe('英雄宝箱 还差82积分')
  for (let task = 0; task < 9; task++) {
    await client.tap('taskList/#0/btn')
    await takeAwards(client)
    if (task > 0) continue
    // A tap on any cell claims, as long as there is something to claim.
    await client.tap('trackList/#3/gridPos')
    await takeAwards(client)
    expect([tripScore().claimedScore, client.text('nextLabel')]).toEqual([10, '10/18'])
  }
  expect(client.isShown('bubble')).toBe(false)
  await client.loseConnection(() => client.tap('big/icon'))
  await client.backTo('adventureTripPanel')
  await client.tap('big/icon')
  await takeAwards(client)
  expect([client.text('nextLabel'), client.text('bubble')]).toEqual(['90/98', '许愿卡 还差72积分'])

  await client.tap('awardBtn')
  await client.tap('itemList/~目标：90-122/itemList/#0')
  expect(client.panels[0]).not.toBe('adventureTripAwardPanel')
})

test('the guide is led to the last award, which is given by sex; the trip closes at midnight', async () => {
  const client = await screenClient()
  const [forMen, forWomen] = tripRows()
    .at(-1)!
    .awardList.map(item => item.tempId)
  const owned = () => [forMen, forWomen].map(id => dataHub.itemInfoList.getItemCount(id))
  await tapIcon(client, TRIP_ICON)
  await client.run()
  const panel = managerHub.uiManager.getPanel(PanelId.adventureTripPanel)!
  Object.assign(managerHub.newlyGuideManager, { getGuideTemp: () => ({ id: GuideStep.Adventure_Role }) })
  expect([panel.getGuideNode(), panel.getGuideNode()]).toEqual([null, null])
  await client.run()
  expect(client.text('bubble')).toContain('还差402积分')
  expect(panel.getGuideNode()?.component).toBe(client.node('big/icon'))
  // The award at which the guide points stays in view when points are added.
  await client.command('trip', { score: 30 })
  expect(client.text('bubble')).toContain('还差372积分')

  await client.command('time', { to: (dataHub.systemDateInfo.getTimeStampTodayHour() - 10) * SECOND_MS })
  await client.command('trip', { score: 402, claimed: 394 })
  const before = owned()
  await client.tap('big/icon')
  await takeAwards(client)
  expect(owned().map((count, i) => count - before[i])).toEqual(dataHub.selfPlayerInfo.userSex === 1 ? [1, 0] : [0, 1])
  expect([client.text('complete'), client.isShown('taskList')]).toEqual([expect.stringMatching(/\d\d:\d\d:\d\d后关闭$/), false])
  // After the end of the trip its tasks still progress.
  await client.command('gate', { gate: dataHub.selfPlayerInfo.currentGateId + 1 })
  await client.run(1500)
  expect(client.isOpen('adventureTripPanel')).toBe(true)
  await client.until(() => !client.isOpen('adventureTripPanel'))
  expect(dataHub.adventureTripInfo.getShowIcon()).toBe(false)
})
