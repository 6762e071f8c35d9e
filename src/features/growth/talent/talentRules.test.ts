/*
 * Checks bar widths: rows of 1 and 2 nodes span three slots, so 3 * 11 + 2 * 92 = 217.
 */
import { expect, test } from 'vitest'
import { barWidth } from './talentRules'

test.each([
  [1, 1, 0],
  [1, 2, 217],
  [2, 3, 423],
  [4, 2, 320],
  [4, 5, 423],
])('rows of %i and %i nodes are joined by a bar of %i', (upper, lower, width) => {
  expect(barWidth(upper, lower)).toBe(width)
})
