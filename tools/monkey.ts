import { clientModules } from './clientModules'
import { readOptions } from './options'

// Runs the random player in the terminal.

const USAGE = 'npm run monkey -- [--seed S | --seed FIRST-LAST] [--steps N] [--missed]'

const { values } = readOptions(USAGE, {
  options: { seed: { type: 'string', default: '1' }, steps: { type: 'string', default: '5000' }, missed: { type: 'boolean' } },
})
const [, first, last = first] = /^(\d+)(?:-(\d+))?$/.exec(values.seed) ?? []
if (!first || !/^\d+$/.test(values.steps)) {
  console.error(USAGE)
  process.exit(2)
}

const print = (line: string) => process.stdout.write(`${line}\n`)
// The client's own log would hide the result.
console.log = () => {}
// An unhandled error belongs to the client, and must not end the process before the steps that caused it are printed.
process.on('uncaughtException', error => console.error(error))

const { runner, importsSettled } = await clientModules()
const { missedOf, PANEL_COUNT, playSeed } =
  await runner.import<typeof import('#testing/monkey/playSeed')>('/testing/monkey/playSeed.ts')

const reached = new Set<string>()
let hasFailed = false
for (let seed = Number(first); seed <= Number(last); seed++) {
  const played = await playSeed(seed, Number(values.steps), importsSettled)
  for (const name of played.reached) reached.add(name)
  hasFailed ||= played.fault !== null
  if (played.fault) print(`${played.fault}\nFAULT  npm run monkey -- --seed ${seed} --steps ${played.steps}\n`)
  else print(`ok     seed ${seed}, ${played.steps} steps, ${played.reached.size} panels`)
}
const missed = missedOf(reached)
if (values.missed) print(`not reached: ${missed.join(' ')}`)
print(`reached ${PANEL_COUNT - missed.length} of ${PANEL_COUNT} panels`)
process.exit(hasFailed ? 1 : 0)
