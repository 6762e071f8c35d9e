/*
 * Adds up the best that artifacts, star patterns, gems and talents can give of one property, and
 * compares it with the limit.
 */
import { expect, test } from 'vitest'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { allSkills } from '../battle/skill'
import { talents } from '../growth/talents'
import { artifacts } from './artifacts'
import { gems } from './gems'
import { starPatterns } from './starPatterns'

// More than this has no effect in a fight. The random properties of rings are not counted: the player chooses among them.
test.each([['rapid', 300], ['criticalAdd', 3750]] as const)('all that a hero grows gives at most as much %s as counts', (name, limit) => {
  // The key has the form of a pattern's `skills` value, skill id times 100 plus level.
  const skills = new Map(allSkills().flatMap(({ id, skillList }) => skillList.map(row => [`${id * 100 + row.level}`, row.skillEffect])))
  const rows: [source: string, properties: string][] = [
    ...artifacts.map((row): [string, string] => ['artifact', row.prop_list]),
    ...starPatterns.map((row): [string, string] => [`pattern ${row.type}`, `${row.props}|${skills.get(row.skills)}`]),
    ...gems.map((row): [string, string] => [`gem ${row.place}`, row.prop_list]),
    ...talents.map((row): [string, string] => [`talent ${row.groupId}`, row.propList]),
  ]
  const most: Record<string, number> = {}
  for (const [source, properties] of rows) {
    const values = properties.split('|').map(property => property.split(',').map(Number)).filter(([id]) => id === P[name])
    // Rows of one source exclude each other, so only the best counts. Different sources add up:
    // artifact 15 gives 25 × 6 = 150 `rapid` at level 20, and pattern 48 gives 70 from its `props`
    // at star 10.
    most[source] = Math.max(most[source] ?? 0, values.reduce((sum, [, value]) => sum + value, 0))
  }
  expect(Object.values(most).reduce((sum, value) => sum + value)).toBeLessThanOrEqual(limit)
})
