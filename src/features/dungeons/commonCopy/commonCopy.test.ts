import { expect, test, vi } from 'vitest'
import { dataHub, managerHub } from '#hubs'
import { enterMode, watchReplay } from '#testing/screen/modes'
import { takeAwards } from '#testing/screen/shopping'
import { screenClient } from '#testing/screenClient'
import { firstStep } from './commonCopyRules'

const MAIN = 'commonCopyMainPanel'
const DETAIL = 'commonCopyInfoPanel'
const TICKET = 1301003

async function inCopy() {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 80 })
  await client.closeAll()
  await enterMode(client, '百炼秘境', MAIN)
  return { client, floats: vi.spyOn(managerHub.tipsManager, 'showFloatTip') }
}

test('the strip of difficulties follows the cleared one up to the last three', () => {
  expect([0, 1, 2, 12, 13, 14, 15].map(cleared => firstStep(cleared, 15))).toEqual([1, 1, 2, 12, 13, 13, 13])
})

test('fight, sweep, use up the tries, and go on with a ticket', async () => {
  const { client, floats } = await inCopy()
  await client.tap('mapList/#3/mainImg')
  await client.tap('mapList/#4/mainImg')
  expect(floats.mock.calls.flat()).toEqual(['主线196关解锁', '该副本暂未开放，敬请期待'])
  expect(client.text('mapList/#2/timesLabel')).toBe('剩余挑战次数：2')

  await client.command('nextFight', { win: true, times: 3 })
  await client.tap('mapList/#1/mainImg')
  await client.tap('sweepBtn')
  expect(floats).toHaveBeenLastCalledWith('通关该难度后解锁扫荡功能')
  await client.tap('fightBtn')
  await watchReplay(client, 'commonCopyWinPanel')
  expect(client.text('nextLayer/moneyLabel')).toBe('挑战次数：1/2')
  await client.tap('sureBtn')
  await client.tap(`${DETAIL}:sweepBtn`)
  await client.tap('btn2')
  await takeAwards(client)
  await client.tap(`${DETAIL}:fightBtn`)
  expect([floats.mock.lastCall, client.text('timesLabel'), client.text('ticketLabel')]).toEqual([
    ['当前挑战次数不足'],
    '挑战次数：0/2',
    '×0',
  ])

  await client.command('give', { item: TICKET, count: 2 })
  await client.backTo(DETAIL)
  expect(client.text('ticketLabel')).toBe('×2')
  await client.tap('fightBtn')
  await client.tap('dialogTipPanel:checkBox')
  await client.tap('dialogTipPanel:rightBtn')
  await watchReplay(client, 'commonCopyWinPanel')
  expect(client.isOpen(DETAIL)).toBe(false)
  // The question was silenced for the day.
  await client.tap('nextLayer/nextBtn')
  await watchReplay(client, 'commonCopyWinPanel')
  expect([client.isShown('nextLayer'), dataHub.commonCopyInfo.getPassIndex(1)]).toEqual([false, 3])
  await client.tap('sureBtn')
  expect([client.text('mapList/#1/timesLabel'), dataHub.itemInfoList.getItemCount(TICKET)]).toEqual(['剩余挑战次数：0', 0])
})

test('a sweep that is lost with the connection costs nothing; the last difficulty ends the fights', async () => {
  const { client, floats } = await inCopy()
  await client.command('commonCopy', { passed: 15 })
  await client.tap('mapList/#1/mainImg')
  await client.tap('=已通关')
  expect(floats).toHaveBeenLastCalledWith('恭喜已通关所有难度！')
  await client.tap('sweepBtn')
  await client.loseConnection(() => client.tap('btn2'))
  await client.backTo(DETAIL)
  expect(client.text('timesLabel')).toBe('挑战次数：2/2')
  await client.tap('sweepBtn')
  await client.tap('btn2')
  await takeAwards(client)
  expect(client.text('timesLabel')).toBe('挑战次数：1/2')
})
