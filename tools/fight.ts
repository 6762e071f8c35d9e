import { publishTables } from '#server/tables'
import { sampleFile } from '#server/testing'
import { fightRandom } from './fight/random'
import { fightGate, fightLineups } from './fight/single'
import { readOptions } from './options'

// Runs fights with the sample tables and prints them in the terminal.

const USAGE = `npm run fight -- GATE [--heroes 101,111] [--food ID]
npm run fight -- 101,111 122,131      two line-ups of hero ids
  both take [--seed N] [--elves 1,2] [--power PERCENT], the own side's share of the expected power
npm run fight -- --random N [--seed N]   checks N fights of random line-ups, and lists the codes that never acted`

function numberOf(text: string): number {
  if (!/^\d+$/.test(text)) throw new Error(`"${text}" is not a whole number`)
  return Number(text)
}

const idsOf = (text: string) => (text === '' ? [] : text.split(',').map(numberOf))
const optional = <T>(text: string | undefined, read: (text: string) => T) => (text === undefined ? undefined : read(text))

function checkRandom(count: number, seed: number): string[] {
  if (count < 1) throw new Error(USAGE)
  const { lines, hasPassed } = fightRandom(count, seed)
  if (!hasPassed) process.exitCode = 1
  return lines
}

function run(): string[] {
  const text = { type: 'string' } as const
  const { values, positionals } = readOptions(USAGE, {
    allowPositionals: true,
    options: { seed: text, heroes: text, elves: text, food: text, power: text, random: text },
  })
  const options = {
    seed: numberOf(values.seed ?? '1'),
    heroes: optional(values.heroes, idsOf),
    elves: optional(values.elves, idsOf),
    food: optional(values.food, numberOf),
    share: numberOf(values.power ?? '100') / 100,
  }
  if (values.random !== undefined) return checkRandom(numberOf(values.random), options.seed)
  const [first, second] = positionals
  if (positionals.length === 1) return fightGate(numberOf(first), options)
  if (positionals.length === 2) return fightLineups(idsOf(first), idsOf(second), options)
  throw new Error(USAGE)
}

publishTables(await sampleFile())
try {
  console.log(run().join('\n'))
} catch (error) {
  // A plain `Error` means invalid arguments. Other errors are faults and are shown with their stack.
  const isRefusal = error instanceof Error && (error.constructor === Error || 'code' in error)
  console.error(isRefusal ? error.message : error)
  process.exitCode = 1
}
