import { expect, test } from 'vitest'
import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { fightGate, fightLineups } from './single'

publishTables(await sampleFile())
const seed = 1

test('a boss gate tells its waves, skills, ultimates and summons, and ends in the statistics', () => {
  const text = fightGate(30, { seed }).join('\n')
  expect(text).toMatch(/wave 1 of 3.* uses .*wave 3 of 3.*enemy \S+ \(\d+\) is summoned.*gate 30 won.*dealt +taken/s)
  expect(text).toMatch(/own \S+ \(101\) uses its ultimate/)
  expect(text).toMatch(/^ +[1-9]\d* .*\(154\)$/m)
})

test('two line-ups fight the same for one seed', () => {
  const fight = () => fightLineups([101, 111], [122, 131], { seed })
  expect(fight().join('\n')).toMatch(/falls.*(won|lost).*dealt/s)
  expect(fight()).toEqual(fight())
})

test.each([
  [() => fightGate(0, { seed }), 'There is no gate 0'],
  [() => fightGate(9, { seed, elves: [99] }), 'There is no elf 99'],
  [() => fightGate(9, { seed, food: 99 }), 'There is no food 99'],
  [() => fightLineups([101], [7], { seed }), 'There is no hero 7'],
])('what the tables lack is refused (%#)', (fight, message) => {
  expect(fight).toThrow(message)
})
