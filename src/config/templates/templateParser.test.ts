import { beforeEach, describe, expect, test, vi } from 'vitest'
import { type SampleTable, table } from '#content/tables/sample'
import { tableFile } from '#content/tables/write'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { int8, int32, string } from '#core/binary/layout'
import { usePlatform } from '#core/platform'
import type { Services } from '#engine/services'
import { configHub, publishHubs } from '#hubs'
import { held, rowOf } from './templateInfo'
import { listOf } from './templateList'
import { TemplateParser } from './templateParser'

class Row extends rowOf(
  { id: int32, kind: int8 },
  { name: string, next: held(int32, id => configHub.mapTemplateList.getInfo(id)), end: int8 },
) {}

class RowList extends listOf(Row) {
  private readonly byKind = this.groupBy(row => row.kind)
  override getInfo(id: number) {
    return this.detailed(id)
  }
  getList() {
    return [...this.rows.values()]
  }
  getKind(kind: number) {
    return this.allDetailed(this.byKind.get(kind))
  }
}

const rows = (count: number, first = 1) =>
  table(
    Row,
    Array.from({ length: count }, (_, i) => ({
      id: first + i,
      kind: i % 2,
      name: `行${first + i}`,
      next: i < 2 ? first + i + 1 : 0,
      end: 7,
    })),
  )

describe('template data file', () => {
  const ticks = new Set<() => void>()
  const done = vi.fn()
  let parser: TemplateParser
  let percent: number
  let lists: Record<string, RowList>
  let now: number

  beforeEach(() => {
    now = 0
    usePlatform({ wallClock: () => now } as Services)
    vi.spyOn(console, 'error')
      .mockImplementation(() => {})
      .mockClear()
    ticks.clear()
    done.mockClear()
    percent = 0
    parser = new TemplateParser()
    lists = {
      mapTemplateList: new RowList(),
      roleTemplateList: new RowList(),
      skillTemplateList: new RowList(),
      buffTemplateList: new RowList(),
    }
    publishHubs({
      configHub: lists as never,
      managerHub: {
        templateParser: parser,
        showLoading: (more: number) => {
          now += 4
          percent += more
        },
        tickManager: {
          addTick: (tick: () => void, target: object) => ticks.add(tick.bind(target)),
          removeTick: () => ticks.clear(),
        },
      } as never,
    })
  })

  const start = (tables: [number, SampleTable][]) => parser.start(new ByteBuffer(tableFile(new Map(tables))), done, {})
  const tick = () => {
    for (const run of [...ticks]) run()
  }

  test('an empty file is complete on the first tick', () => {
    start([])
    expect(done).not.toHaveBeenCalled()
    tick()
    expect([done.mock.calls.length, parser.isAllParse, ticks.size, percent]).toEqual([1, true, 0, 0])
  })

  test('a tick ends inside the first table of more than 3000 rows', () => {
    start([
      [2, rows(5)],
      [4, rows(3000)],
      [8, rows(3001)],
      [6, rows(2)],
    ])
    tick()
    expect(Object.values(lists).map(list => [list.parseComplete, list.getList().length])).toEqual([
      [false, 3000],
      [true, 5],
      [true, 3000],
      [false, 0],
    ])
    tick()
    expect([lists.mapTemplateList.getList().length, lists.buffTemplateList.getList().length, done.mock.calls.length]).toEqual([
      3001, 2, 1,
    ])
    expect(percent).toBeCloseTo(20)
  })

  test('a slow device spreads the tables over more ticks', () => {
    start([2, 4, 8, 6].map(id => [id, rows(1)]))
    tick()
    expect([lists.skillTemplateList.parseComplete, parser.isAllParse]).toEqual([true, false])
    tick()
    expect(parser.isAllParse).toBe(true)
  })

  test('tables without a list are passed over', () => {
    start([
      [12, rows(9)],
      [200, rows(1)],
      [2, rows(4)],
      [24, rows(3)],
    ])
    tick()
    expect(lists.roleTemplateList.getList().map(row => row.id)).toEqual([1, 2, 3, 4])
    expect(percent).toBeCloseTo(5)
  })

  test('details are refused until the whole file is read, then read once and from their own bytes', () => {
    start([
      [8, rows(3001)],
      [2, rows(2)],
    ])
    tick()
    const early = lists.mapTemplateList.getInfo(1)!
    expect([early.isParsed, early.name]).toEqual([false, undefined])
    expect(console.error).toHaveBeenCalledWith(expect.stringContaining('模板表未全部解析完成'), 8)
    tick()
    // Each row asks for the next one while it is read.
    expect(lists.roleTemplateList.getInfo(2)).toMatchObject({ name: '行2', end: 7, next: { name: '行3', end: 7 } })
    expect(lists.mapTemplateList.getInfo(1)).toBe(early)
    expect([early.name, early.end]).toEqual(['行1', 7])
    expect(lists.mapTemplateList.getInfo2(null)).toBeNull()
    expect(lists.mapTemplateList.getInfo(5000)).toBeNull()
    expect(lists.skillTemplateList.getInfo(1)).toBeNull()
  })

  test('a later row of the same key takes the place of the earlier one, groups keep both', () => {
    const twice = { ...rows(3), rows: [...rows(3).rows, { id: 1, kind: 0, name: '新', next: 0, end: 1 }] }
    start([[2, twice]])
    tick()
    lists.roleTemplateList.getInfo(1)
    expect(lists.roleTemplateList.getList().map(row => [row.id, row.name])).toEqual([
      [1, '新'],
      [2, undefined],
      [3, undefined],
    ])
    expect(lists.roleTemplateList.getKind(0).map(row => row.name)).toEqual(['行1', '行3', '新'])
  })

  test('a table that does not end where it should is reported and spoils no other', () => {
    const bytes = tableFile(
      new Map([
        [2, rows(2)],
        [4, rows(2)],
      ]),
    )
    const broken = new ByteBuffer(bytes)
    // One row fewer than the bytes hold.
    broken.pos = 12
    broken.writeInt32(1)
    parser.start(broken, done, {})
    tick()
    expect(console.error).toHaveBeenCalledWith(expect.stringContaining('模板表ID：2'))
    expect(lists.skillTemplateList.getInfo(2)?.name).toBe('行2')
  })
})
