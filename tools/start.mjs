import { spawn } from 'node:child_process'
import { fail, node, prepare, run } from './setup.mjs'

// npm start [-- --port NUMBER …]: everything that the game needs, behind one address. See server/main.ts for the options.
// npm run dev: the same, with the client made anew while its sources change.

await prepare()
const options = process.argv.slice(2)
// It loads its code while the rest is built, and opens when it is told to.
const [command, args] = node('server/main.ts', '--save', '.cache/players.json', '--lively', ...options)
const server = spawn(command, args, { stdio: ['inherit', 'inherit', 'inherit', 'ipc'] })
const live = options.includes('--client')
// A wrong option ends it at once, and the builds with it.
const starting = new AbortController()
const { signal } = starting
server.once('exit', () => starting.abort())
const builds = [
  run(...node('content/build.ts', '--progress'), { signal }),
  live ? 0 : run('npx', ['vite', 'build', '--mode', 'test', '--logLevel', 'warn'], { signal }),
]
const [content, client] = await Promise.all(builds)
if (signal.aborted) process.exit(server.exitCode ?? 1)
if (content !== 0) fail('The resource pack could not be built.')
if (client !== 0) fail('The client could not be built.')

// The terminal tells the server too: it saves the players and ends by itself.
process.on('SIGINT', () => {})
process.on('SIGTERM', () => server.kill('SIGTERM'))
server.on('exit', code => process.exit(code ?? 1))
server.send('open')
