import { expect, test } from 'vitest'
import { MissionMessage } from '#features/profile/mission/messages'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub } from '#hubs'
import { TestClient, testWorld } from '../../testing'
import { skipMainTasks } from './missions'

test('what was done before a main task came counts for it', async () => {
  const { game } = await testWorld()
  const player = game.role('dreamer', 1)
  game.command(player, 'count', { what: 'wishes', times: 2 })
  const rows = configHub.taskTemplateList.getAll().filter(row => row.condition === TaskCondition.wishes)
  const taskOf = (type: number) => rows.find(row => row.type === type)!.id
  const main = configHub.taskTemplateList.getAll().filter(row => row.type === TaskType.MainTask_Type)
  skipMainTasks(
    player,
    main.findIndex(row => row.id === taskOf(TaskType.MainTask_Type)),
  )

  const client = new TestClient(game).logIn('dreamer')
  const told = client.heard(MissionMessage).flatMap(({ tasks }) => tasks)
  expect(told.find(task => task.id === taskOf(TaskType.MainTask_Type))).toMatchObject({ count: 2 })
})
