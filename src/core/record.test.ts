import { expect, test } from 'vitest'
import { setFields } from './record'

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
