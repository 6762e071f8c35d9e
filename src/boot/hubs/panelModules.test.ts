import { expect, test } from 'vitest'
import { panelRows } from '#config/panels/panelRecords.table'
import { panelModules } from './panelModules'

test('the lines of all panels.ts name classes of the table of panels', () => {
  const names = new Set(['PlaceholderPanel', ...panelRows.map(([, , className]) => className)])
  expect(Object.keys(panelModules).filter(name => !names.has(name))).toEqual([])
})
