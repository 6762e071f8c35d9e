import { expect, test } from 'vitest'
import { EventDispatcherBase } from './eventDispatcherBase'
import { clearFields, setFields } from './record'

test('a record takes only fields that it has and that are there', () => {
  const record = { count: 1, name: 'wood' }
  expect(setFields(record, { count: 2 })).toBe(record)
  expect(record).toEqual({ count: 2, name: 'wood' })
  const told: { count: number; title: string } = { count: 3, title: '' }
  const partly: { name?: string } = {}
  // @ts-expect-error: it has no title
  setFields(record, told)
  // @ts-expect-error: the name may be missing and would be lost
  setFields(record, partly)
  // @ts-expect-error: a number
  setFields(record, { count: '4' })
})

test('a cleared record begins anew, but for its listeners and the records in it', () => {
  class Counter extends EventDispatcherBase {
    count = 0
    names: string[] = []
    private seen = false
    readonly inner = new EventDispatcherBase()
    readonly look = () => (this.seen = true)
    hook: (() => void) | null = null
    isSeen = () => this.seen
  }
  const counter = new Counter()
  const { inner } = counter
  counter.on('changed', counter, counter.look)
  counter.count = 3
  counter.names.push('oak')
  counter.hook = counter.look
  clearFields(counter)
  expect([counter.count, counter.names]).toEqual([0, []])
  expect(counter.inner).toBe(inner)
  expect(counter.hook).toBe(counter.look)
  counter.event('changed')
  expect(counter.isSeen()).toBe(true)
  clearFields(counter)
  expect(counter.isSeen()).toBe(false)
})
