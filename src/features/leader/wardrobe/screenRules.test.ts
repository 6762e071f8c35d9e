/*
 * Checks two calculations through fixed tables of numbers: the level preview for gathered
 * experience, and the display of a boosted value.
 */
import { expect, test } from 'vitest'
import { ConditionType } from '#config/defines/conditionType.table'
import { ConditionTemplateInfo } from '#config/defines/defineTable'
import { boostedBy } from '#features/growth/outfit/supremeBoost'
import type { PrivilegeTemplateInfo } from '#features/shops/vip/privilegeTemplateList'
import { rows, testHubs } from '#testing/testHubs'
import { levelAt } from './wardrobeGrowth'

// The levels cost 100, 150 and 200. 249 leaves 149 after the first level. At the top level
// counting goes on from 250, so 500 gives 250 gathered, more than the cost.
test.each([
  [0, { level: 0, gathered: 0, cost: 100 }],
  [249, { level: 1, gathered: 149, cost: 150 }],
  [250, { level: 2, gathered: 0, cost: 200 }],
  [450, { level: 3, gathered: 200, cost: 200 }],
  [500, { level: 3, gathered: 250, cost: 200 }],
])('%i exp on a curve of three levels', (exp, preview) => {
  testHubs({ conditionTemplateList: rows(ConditionTemplateInfo, { id: ConditionType.Mount_UpExp_Data, value: '7,100,50,3' }) })
  expect(levelAt(7, exp)).toEqual(preview)
})

test.each([
  [500, 200, 210],
  [500, 3, 3],
  [1500, 200, 229],
  [1500, 20, 23],
])('a supreme boost of %i shows %i as %i', (boost, value, shown) => {
  // The boost counts ten-thousandths and the result is cut to a whole number: 3 * 1.05 stays 3,
  // and 200 * 1.15 is just under 230 in floating point.
  expect(boostedBy({ data: `6,${boost}` } as PrivilegeTemplateInfo, value)).toBe(shown)
})
