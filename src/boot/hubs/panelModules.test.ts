import { expect, test } from 'vitest'
import { panelRows } from '#config/panels/panelRecords.table'
import { panelModules } from './panelModules'

test('each class of the table of panels has its line in a panels.ts, and there is no other line', () => {
  expect(new Set(Object.keys(panelModules))).toEqual(new Set(panelRows.map(([, , className]) => className)))
})
