import { parseArgs } from 'node:util'
import { type DayReport, playDays } from '../testing/economy/days'

// Plays the sample game for some days and prints what the player has reached. See "The pace" in docs/features.md.

const { values } = parseArgs({ options: { days: { type: 'string', default: '10' }, pay: { type: 'string', default: '0' } } })
/** First payment, month card and gate pass, with their gift indices. */
const PACKS: Readonly<Record<string, [product: number, index: number][]>> = {
  0: [],
  66: [
    [9001, 1],
    [12001, 0],
    [14001, 1],
  ],
}
const payments = PACKS[values.pay]
const days = Number(values.days)
if (!payments || !(days > 0)) {
  console.error('npm run days -- [--days N] [--pay 66]')
  process.exit(2)
}

const list = (counts: Record<string, number>) =>
  Object.entries(counts)
    .map(one => one.join(' '))
    .join(', ')
const print = (line: string) => process.stdout.write(`${line}\n`)

function report({ day, gate, level, power, won, visitsWithWins, stocks, diamonds, races }: DayReport): void {
  print(
    `day ${day}: gate ${gate}, level ${level}, power ${(power / 1e6).toFixed(1)}M, won ${won} gates in ${visitsWithWins} of 4 visits`,
  )
  print(`  left: ${list(stocks)}`)
  print(`  diamonds from: ${list(diamonds)}`)
  // The races end with the week.
  if (day % 7 === 0) print(`  races: ${list(races)}`)
}

// The client's own log would hide the result.
console.log = () => {}
await playDays(days, payments, report)
process.exit(0)
