import { clientModules } from '../clientModules'
import { isNamed } from './names'

// node --import tsx tools/panels/looks.ts looks|freshness SHARE SHARES [NAME…]: one of the processes of `npm run panels --
// --changed` and `--stale`. Prints what that module of `testing/panels` finds in each `SHARES`th of the named samples, from
// number `SHARE` on, as lines of JSON.

const [module, share, shares, ...names] = process.argv.slice(2)
console.log = () => {}
console.warn = () => {}
console.error = () => {}

const { runner, importsSettled } = await clientModules()
const { examine, samples } = await runner.import<typeof import('#testing/panels/looks')>(`/testing/panels/${module}.ts`)
// Ignores errors that a sample throws later on. A client that does not load still ends the process.
process.on('uncaughtException', () => {})
const wanted = samples.filter(sample => !names.length || names.some(name => isNamed(name, sample)))
for (const [i, sample] of wanted.entries()) {
  if (i % Number(shares) !== Number(share)) continue
  const { id, folder } = sample
  const line = JSON.stringify([{ id, folder }, await examine(sample, importsSettled)])
  await new Promise(done => process.stdout.write(`${line}\n`, done))
}
process.exit()
