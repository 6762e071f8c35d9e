/*
 * Plays the mission panels through a test client: taps and drags go to nodes named by path, and
 * the checks read texts, open panels and the shared hubs. Commands and pushed messages bring about
 * the state that a test needs. Since results arrive later, the tests run the client or wait for a
 * condition before they check them.
 */
import { expect, test, vi } from 'vitest'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { MissionActiveMessage } from './messages'
import { TaskState } from './missionInfoList'
import { TaskCondition } from './taskCondition.table'
import { TaskType as T, TaskId } from './taskType.table'

type Client = Awaited<ReturnType<typeof screenClient>>

/**
 * Closing the award window matters beyond clearing the view: the achievement bar is recalculated
 * only on that event. The run afterwards gives a moving bar time to finish.
 */
async function closeAwards(client: Client): Promise<void> {
  await client.shown('getItemPanel')
  managerHub.uiManager.closePanel(PanelId.getItemPanel)
  await client.run(1500)
}

/**
 * Whatever opened after the gate command is closed last, so that it cannot cover the nodes a test
 * taps.
 */
async function newPlayerAt(gate: number): Promise<Client> {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate })
  await client.run()
  await client.closeAll()
  return client
}

async function openTasks(client: Client): Promise<void> {
  await client.tap('fightPanel:iconGroup1/ZDJMTBYDshensuo')
  await client.tap('fightPanel:iconGroup1/icon1')
  await client.shown('missionBasePanel')
}

test('a day task is claimed, fills the bar and opens a box; go buttons lead on', async () => {
  const client = await newPlayerAt(9)
  // The stub keeps the go button of the share task from reaching the real SDK and records the call
  // for the check below.
  const share = vi.spyOn(managerHub.sdkApi, 'wxZf').mockImplementation(() => {})
  await openTasks(client)
  expect([client.text('activeTitle'), client.text('scoreLabel')]).toEqual(['今日活跃度：', '0'])
  await client.tap('itemList/~每日登录/btn')
  await closeAwards(client)
  expect(client.text('scoreLabel')).toBe('10')
  // A claimed task sorts behind all other states, so another one has moved to the top.
  expect(client.cells('itemList')[0]).not.toContain('每日登录')
  await client.tap('box1')
  await closeAwards(client)
  expect(dataHub.missionInfoList.getActiveInfoByType(T.Day_Type)).toMatchObject({ claimedScore: 10, hasClaimable: false })

  await client.tap('weekBtn')
  expect([client.text('activeTitle'), client.text('scoreLabel')]).toEqual(['本周活跃度：', '10'])
  // The push raises the week score from 10 to 60. The label still reads 10 right afterwards,
  // because a rise runs instead of being set at once.
  await client.push(MissionActiveMessage, { type: T.Week_Type, score: 60, claimed: 0, time: 0 })
  expect(client.text('scoreLabel')).toBe('10')
  await client.until(() => client.text('scoreLabel') === '60')

  await client.tap('itemList/~坐享其成/btn')
  await client.shown('onHookPanel')
  await client.closeAll()
  await client.open('missionDailyPanel')
  await client.drag('itemList', { dy: -400 })
  // At gate 9 this task is locked, so its row shows only the title and the gate that opens it.
  expect(client.text('itemList/~心想事成')).toBe('心想事成 通过第10关后开放')
  await client.tap('itemList/~呼朋引伴/btn')
  await client.run()
  expect(share).toHaveBeenCalledOnce()
  // Claimable tasks sort first, so the share task is expected at the top once sharing has counted.
  expect(dataHub.missionInfoList.getInfoListByType(T.Day_Type)[0].template?.condition).toBe(TaskCondition.share)
})

test('what is done before its task opens can be claimed only then', async () => {
  const client = await newPlayerAt(9)
  const stateOf = (condition: number) =>
    dataHub.missionInfoList
      .getInfoListByType(T.Day_Type)
      .find(({ template }) => template?.condition === condition)
      ?.getState()
  await client.command('count', { what: 'wishes' })
  await client.run()
  // `getState` checks for a full count before it looks at the gate. Locked therefore also means
  // that the client has not received a full count for the wish yet.
  expect(stateOf(TaskCondition.wishes)).toBe(TaskState.locked)
  await client.command('gate', { gate: 10 })
  await client.until(() => stateOf(TaskCondition.wishes) === TaskState.claimable)
})

test('achievements fill the level bar, whose box leads to the next level', async () => {
  const client = await newPlayerAt(60)
  await openTasks(client)
  await client.tap('=成就任务')
  await client.shown('missionAchievementPanel')
  expect(client.text('missionBasePanel:titleLabel')).toBe('成就任务')
  // No box can be claimed yet, so the tap opens the preview.
  await client.tap('boxBtn')
  await client.shown('previewAwardPanel')
  managerHub.uiManager.closePanel(PanelId.previewAwardPanel)
  // The list is sorted anew after a claim, so row 0 is a different task each time. Three claims
  // bring the score to 30, the goal of the first box.
  for (let claims = 0; claims < 3; claims++) {
    await client.tap('itemList/#0/btn')
    await closeAwards(client)
  }
  const level = () => ['levelLabel', 'scoreLabel', 'downLabel'].map(path => client.text(path))
  expect(level()).toEqual(['等级：0', '30/30', '开启宝箱还需成就点：0'])
  await client.tap('boxBtn')
  await closeAwards(client)
  // Claiming the box at 30 makes the one at 55 the target, and 55 - 30 = 25 points are missing.
  expect(level()).toEqual(['等级：1', '30/55', '开启宝箱还需成就点：25'])

  await client.closeAll()
  // The claimed score reaches the last goal, 505, so no unclaimed row is left. The label keeps
  // that goal, and the level is the number of rows, 20.
  await client.push(MissionActiveMessage, { type: T.Achievement_Type, score: 520, claimed: 505, time: 0 })
  await client.open('missionAchievementPanel')
  await client.run(1500)
  expect(level()).toEqual(['等级：20', '520/505', '所有宝箱都已开启'])
})

test('the tip of a finished main task comes once, lets taps through and leaves by itself', async () => {
  const client = await screenClient()
  await client.closeAll()
  await client.tap('taskLayer/RWTSheidi')
  await client.shown('mainTaskTip')
  managerHub.uiManager.closePanel(PanelId.getItemPanel)
  // The stamp is hidden until the slide has ended, so this check has to come before the wait.
  expect([client.text('mainTaskTip:layer/progressLabel'), client.isShown('mainTaskTip:layer/stamp')]).toEqual(['300/300', false])
  await client.until(() => client.isShown('mainTaskTip:layer/stamp'))
  // The tip lies over this part of the player's head.
  await client.tap({ x: 100, y: 70 })
  expect([client.isOpen('mainTaskTip'), client.isOpen('playerInfoPanel')]).toEqual([true, true])
  await client.until(() => !client.isOpen('mainTaskTip'))
  // Changes another count after the tip has closed, to see that the tip does not come back for the
  // same task.
  await client.command('count', { what: 'eggs' })
  await client.run()
  expect(client.isOpen('mainTaskTip')).toBe(false)
})

test('opening a screen completes only the task of that screen; every achievement box can be reached', async () => {
  const client = await newPlayerAt(30)
  const { missionInfoList: tasks } = dataHub
  // The value sent is the id of the opened panel, so only the task for that panel may count it.
  managerHub.missionMessageSender.sendClientFinish(TaskCondition.openPanel, PanelId.supremePrivilegePanel)
  await client.run()
  expect(tasks.getItemInfoByTypeId(T.Day_Type, TaskId.OpenSuperPrivilege_Id)?.count).toBe(1)
  expect(tasks.getItemInfoByTypeId(T.Achievement_Type, TaskId.OpenCustomTenDraw_Id)?.count).toBe(0)

  const achievements = configHub.taskTemplateList.getAll().filter(row => row.type === T.Achievement_Type)
  // A sum below the highest box score would leave that box out of reach even with every
  // achievement claimed.
  const points = achievements.reduce((sum, row) => sum + row.active, 0)
  expect(points).toBeGreaterThanOrEqual(configHub.taskActiveTemplateList.getMaxScoreByType(T.Achievement_Type))
})

test('a claim that is lost with the connection can be made again', async () => {
  const client = await screenClient()
  await openTasks(client)
  // Sending changes nothing in the client's list, so the task is still claimable after the
  // reconnection and the second tap submits it again.
  await client.loseConnection(() => client.tap('itemList/~每日登录/btn'))
  await client.backTo('missionDailyPanel')
  await client.tap('itemList/~每日登录/btn')
  await closeAwards(client)
  expect(client.text('scoreLabel')).toBe('10')
})
