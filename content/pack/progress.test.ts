import { expect, test } from 'vitest'
import { weigh } from './progress'
import type { Step } from './step'

test('the first build can tell how far it is, though no step has written its files', async () => {
  const steps = import.meta.glob<Step>(['../steps/*.ts'], { eager: true, import: 'default' })
  expect(await weigh(Object.values(steps), { root: 'nowhere', scale: 1, test: true, replacements: {} })).toBeGreaterThan(1000)
})
