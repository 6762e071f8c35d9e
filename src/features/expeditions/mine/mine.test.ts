/*
 * Feeds server messages into the mine's state through test hubs and checks what comes out:
 * records, light, events and sent requests. Each test starts on new hubs, and `map` must run
 * before a test asks for a cell's record. The helpers further down play one use of a tool and its
 * answer for the tests of the tool lock.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import { testHubs } from '#testing/testHubs'
import { MineFuncMessage, MineFuncRequest, MineMapMessage } from './messages'
import type { MineItemInfo } from './mineItemInfo'

let hubs: ReturnType<typeof testHubs>
const mine = () => dataHub.mineInfo
const SOLID = 1

beforeEach(() => {
  hubs = testHubs()
  // With the panel closed, an answer would end the motion at once, and the tests of the lock could
  // not hold it.
  hubs.answers.hasShowPanel = true
})

/** The window as it is drawn: "." dug, "#" solid, "A" to "D" the parts of a chest. */
const map = (rows: string[], currentMetres = 0, reset = 0) =>
  hubs.receive(MineMapMessage, {
    reset,
    currentMetres,
    cells: rows.flatMap((line, y) =>
      [...line].map((cell, x) => ({
        column: currentMetres + x + 1,
        row: y + 1,
        state: cell === '.' ? 0 : cell === '#' ? SOLID : 101 + 'ABCD'.indexOf(cell),
      })),
    ),
  })
const lit = () =>
  [1, 2, 3, 4, 5, 6].map(row =>
    [1, 2, 3, 4, 5, 6].map(i => (mine().getItemInfo(mine().currentMetres + i, row)?.isLight ? '*' : '-')).join(''),
  )

// Light enters at column 1 of row 2 and passes through (2,2) to (2,3). The dug cells (5,3) and
// (5,4) touch no lit dug cell, so they stay dark.
test('light comes in from the left through what is dug', () => {
  map(['######', '..####', '#.##.#', '####.#', '######', '######'])
  expect(lit()).toEqual(['**----', '***---', '***---', '-*----', '------', '------'])
})

test('the four cells of a chest are one record, lit when any of them is', () => {
  const added: MineItemInfo[] = []
  mine().on(EventType.Mine_Map_Update, added, (_reset, list) => added.push(...list))
  map(['######', '..AC##', '##BD##', '######', '######', '######'])
  // `D` is 104 at (4,3): part 3 moves one column left and one row up, which gives the corner
  // (3,2).
  const chest = mine().getItemInfo(3, 2)!
  expect([mine().getItemInfo(3, 3), mine().getItemInfo(4, 2), mine().getItemInfo(4, 3)]).toEqual([chest, chest, chest])
  expect(chest).toMatchObject({ type: 1, stateId: 100, vecX: 3, vecY: 2, isLight: true })
  expect(added.filter(cell => cell.stateId === 100)).toEqual([chest])
})

test('cells that the map does not name count as dug, and known cells stay when columns are added', () => {
  map(['#', '#', '#', '#', '#'])
  expect(mine().getItemInfo(1, 6)).toMatchObject({ stateId: 0 })
  expect(mine().getItemInfo(2, 1)).toMatchObject({ stateId: 0 })
  const cell = mine().getItemInfo(1, 1)
  hubs.receive(MineMapMessage, { reset: 1, currentMetres: 0, cells: [{ column: 7, row: 1, state: SOLID }] })
  expect(mine().getItemInfo(1, 1)).toBe(cell)
})

const sent = () => hubs.sent.filter(({ id }) => id === MineFuncRequest.id).length
const use = (kind: number) => managerHub.copyMessageSender.sendMineFunc(kind, 1, 2)
const answer = () => hubs.receive(MineFuncMessage, { cells: [{ column: 1, row: 2, state: 0, awards: [] }] })

test('one tool at a time, until its answer was shown; a lost answer does not lock them', () => {
  use(1)
  use(2)
  expect([sent(), mine().currentPlayMotionType]).toEqual([1, 1])
  answer()
  // The answer has stopped the timer, so waiting past the 5000 ms of `PATIENCE` unlocks nothing;
  // only `endMotion` does.
  hubs.services.step(1, 6000)
  use(2)
  expect(sent()).toBe(1)
  mine().endMotion()
  use(2)
  // This request gets no answer, so here the timer runs out and the next use is sent as the third.
  hubs.services.step(1, 6000)
  use(2)
  expect(sent()).toBe(3)
  // When the player has left the mine, no answer is shown.
  hubs.answers.hasShowPanel = false
  answer()
  expect(mine().currentPlayMotionType).toBeNull()
})

// `told` counts the updates at the answer itself. A sickle's change is dispatched at once, a
// cart's waits for `toPlayChangeEvent`; that adds one update in both cases, and its second call
// adds none.
test.each([
  ['sickle', 1, 1],
  ['cart', 3, 0],
])('the motion of the %s shows the change of a cell only once', (_, kind, told) => {
  map(['######', '######'])
  const heard = vi.fn()
  mine().getItemInfo(1, 2)!.on(EventType.Mine_Item_Update, heard, heard)
  use(kind)
  answer()
  expect(heard).toHaveBeenCalledTimes(told)
  mine().getItemInfo(1, 2)!.toPlayChangeEvent()
  mine().getItemInfo(1, 2)!.toPlayChangeEvent()
  expect(heard).toHaveBeenCalledTimes(told + 1)
})
