import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { type DayReport, playDays } from '#testing/economy/days'
import { readOptions } from './options'

// Plays the sample game for some days and prints what the player has reached. See "The pace" in docs/features.md.

const option = (value: string) => ({ type: 'string', default: value }) as const
const USAGE = 'npm run days -- [--days N] [--pay 66] [--seed N]'
const { values } = readOptions(USAGE, { options: { days: option('10'), pay: option('0'), seed: option('1') } })
/** The first product of each family, with its gift index. */
const PACKS: Readonly<Record<string, [family: number, index: number][]>> = {
  0: [],
  66: [
    [RechargeFamily.Type_FirstRecharge, 1],
    [RechargeFamily.Type_Monthly_Card, 0],
    [RechargeFamily.Type_GatePass, 1],
  ],
}
const payments = PACKS[values.pay]
const [days, seed] = [Number(values.days), Number(values.seed)]
if (!payments || !(days > 0 && seed > 0)) {
  console.error(USAGE)
  process.exit(2)
}

const list = (counts: Record<string, number>) =>
  Object.entries(counts)
    .map(entry => entry.join(' '))
    .join(', ')
const print = (line: string) => process.stdout.write(`${line}\n`)

function report({ day, gate, level, power, won, team, opened, stocks, races }: DayReport): void {
  print(
    `day ${day}: gate ${gate}, level ${level}, power ${(power / 1e6).toFixed(1)}M, gates won in its visits ${won.join(' + ')}`,
  )
  print(`  team: ${team.join(', ')}`)
  if (opened.length > 0)
    print(`  opened: ${opened.slice(0, 9).join(', ')}${opened.length > 9 ? ` and ${opened.length - 9} more` : ''}`)
  for (const [name, { left, flow }] of Object.entries(stocks)) print(`  ${name} ${left}: ${list(flow)}`)
  // The races end with the week.
  if (day % 7 === 0) print(`  races: ${list(races)}`)
}

// The client's own log would hide the result.
console.log = () => {}
await playDays({ days, payments, seed }, report)
process.exit(0)
