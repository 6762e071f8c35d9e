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
const builds = [
  run(...node('content/build.ts', '--progress')),
  live ? 0 : run('npx', ['vite', 'build', '--mode', 'test', '--logLevel', 'warn']),
]
const [content, client] = await Promise.all(builds)
if (content !== 0) fail('The resource pack could not be built.')
if (client !== 0) fail('The client could not be built.')

// The terminal tells the server too: it saves the players and ends by itself.
process.on('SIGINT', () => {})
process.on('SIGTERM', () => server.kill('SIGTERM'))
if (server.exitCode !== null) process.exit(server.exitCode)
server.on('exit', code => process.exit(code ?? 1))
server.send('open')
