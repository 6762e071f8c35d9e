import { expect, test } from 'vitest'
import { MissionMessage } from '#features/profile/mission/messages'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { TaskType } from '#features/profile/mission/taskType.table'
import { configHub } from '#hubs'
import { artifactsOf } from '../../../content/tables/gear/artifacts'
import { TestClient, testWorld } from '../../testing'
import { give } from '../gear/bag'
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

test('equal artifacts are as many as they are', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn('collector')
  const [task] = configHub.taskTemplateList.getAll().filter(row => row.condition === TaskCondition.artifacts)
  give(game.find('collector')!, [{ itemId: artifactsOf(3)[0], count: 4 }])
  game.tick()
  expect(
    client
      .heard(MissionMessage)
      .flatMap(({ tasks }) => tasks)
      .findLast(({ id }) => id === task.id),
  ).toMatchObject({ count: 4 })
})
