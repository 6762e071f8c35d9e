import { expect, test } from 'vitest'
import { changesOf } from './changed'

test('what stands at the same place is one change, and rows that moved are none', () => {
  const before = ['head\t"铜币"', 'list/#0\t"甲"', 'list\ta.png', 'list\ta.png', 'foot\t"关闭"']
  expect(changesOf(before, [...before].reverse())).toEqual([])
  expect(changesOf(before, ['head\t"钻石"', 'list/#0\t"甲"', 'list\ta.png', 'list/#1\t"乙"'])).toEqual([
    'head: "铜币" → "钻石"',
    'list: a.png → nothing',
    'foot: "关闭" → nothing',
    'list/#1: nothing → "乙"',
  ])
})
