import { expect, test } from 'vitest'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { systems } from '../../home/systems'
import { link } from '../../items/item'
import { mainTasks } from './main'

test('each main task can be done when it comes: the system it leads to is open', () => {
  const gateOfLink = new Map(systems.filter(({ panelId }) => panelId).map(({ panelId, open_gate }) => [link(panelId), open_gate]))
  let passed = 0
  const early: string[] = []
  for (const { condition, needCount, completeHandlers, id } of mainTasks) {
    if (condition === TaskCondition.gate) passed = Math.max(passed, needCount)
    else if ((gateOfLink.get(completeHandlers) ?? 0) > passed) early.push(`${id} after gate ${passed}`)
  }
  expect(early).toEqual([])
})
