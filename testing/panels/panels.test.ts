import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { SHARES } from './shares/testShare'

test('each sample has a name of its own', () => {
  const ids = samples.map(sample => sample.id)
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([])
})

test('each share of the samples has its test file', () => {
  expect(Object.keys(import.meta.glob('./shares/*.test.ts'))).toHaveLength(SHARES)
})
