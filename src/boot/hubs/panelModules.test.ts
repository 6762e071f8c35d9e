import { expect, test } from 'vitest'
import { panelRecords } from '#config/panels/panelRecords'
import { panelModules } from './panelModules'

test('each class of the table of panels has its line in a panels.ts, and there is no other line', () => {
  expect(new Set(Object.keys(panelModules))).toEqual(new Set(panelRecords.map(({ panelClass }) => panelClass)))
})
