import { expect, test } from 'vitest'
import { RedDot } from '#config/redDots/redDotId.table'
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

test('no two rows of a table have the same id, and no two red dots, which would share their count', () => {
  const redDots = { rows: Object.values(RedDot).map(id => ({ id })) }
  const twice = Object.entries({ ...allTables, redDots }).flatMap(([name, { rows }]) => {
    if (GROUPED.includes(name as TemplateListName)) return []
    const ids = (rows as readonly { id?: number }[]).flatMap(({ id }) => id ?? [])
    return ids.filter((id, i) => ids.indexOf(id) < i).map(id => `${name}: ${id}`)
  })
  expect(twice).toEqual([])
})
