import { spawn } from 'node:child_process'
import { fail, node, prepare, run } from './setup.mjs'

// npm start [-- --port NUMBER …]: everything that the game needs, behind one address. See server/main.ts for the options.

await prepare()
if ((await run(...node('content/build.ts'))) !== 0) fail('The resource pack could not be built.')

const [command, args] = node('server/main.ts', '--save', '.cache/players.json', ...process.argv.slice(2))
const server = spawn(command, args, { stdio: 'inherit' })
// The terminal tells the server too: it saves the players and ends by itself.
process.on('SIGINT', () => {})
process.on('SIGTERM', () => server.kill('SIGTERM'))
server.on('exit', code => process.exit(code ?? 1))
