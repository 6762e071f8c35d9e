import { expect, test } from 'vitest'
import type { TemplateListName } from '#config/templates/templateLists.table'
import { allTables } from '.'

/** Here an id names a group of rows, such as the waves of a gate. */
const GROUPED: readonly TemplateListName[] = [
  'bossRankAwardTemplateList',
  'gateTemplateList',
  'gateTokenTemplateList',
  'preLoadTemplateList',
  'researchTemplateList',
  'scriptItemTemplateList',
]

test('no two rows of a table have the same id', () => {
  const twice = Object.entries(allTables).flatMap(([name, { rows }]) => {
    if (GROUPED.includes(name as TemplateListName)) return []
    const ids = (rows as readonly { id?: number }[]).flatMap(({ id }) => id ?? [])
    return ids.filter((id, i) => ids.indexOf(id) < i).map(id => `${name}: ${id}`)
  })
  expect(twice).toEqual([])
})
