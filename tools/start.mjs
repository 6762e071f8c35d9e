import { spawn } from 'node:child_process'
import { readdirSync, renameSync, rmSync } from 'node:fs'
import { alone, fail, node, prepare, run } from './setup.mjs'

// npm start [-- --port NUMBER …]: builds and serves the whole game at one address. See server/main.ts for the options.
// npm run dev: the same, but the client is rebuilt when its sources change.

await prepare()
const options = process.argv.slice(2)
// The server loads its code during the build, and opens its port when it receives the message "open".
const [command, args] = node('server/main.ts', '--save', '.cache/players.json', '--lively', ...options)
const server = spawn(command, args, { stdio: ['inherit', 'inherit', 'inherit', 'ipc'] })
const live = options.includes('--client')
// A wrong option ends the server at once, which also stops the builds.
server.on('exit', code => process.exit(code ?? 1))
process.on('SIGTERM', () => server.kill())
const builds = [
  run(...node('content/build.ts')),
  live ? 0 : alone('.cache/client', 'The client is being built already, waiting for that …', buildClient),
]
const [content, client] = await Promise.all(builds)
if (content !== 0) fail('The resource pack could not be built.')
if (client !== 0) fail('The client could not be built.')

// The terminal also sends this signal to the server, which saves the players and ends by itself.
process.on('SIGINT', () => {})
server.send('open')

/** Beside the present one, which a running game may serve, and which stays until the new one is whole. */
async function buildClient() {
  const options = ['--mode', 'test', '--logLevel', 'warn', '--outDir', 'dist/next']
  // Without npx, which would leave it running when it is ended itself.
  const code = await run(process.execPath, ['node_modules/vite/bin/vite.js', 'build', ...options])
  if (code === 0) {
    for (const older of readdirSync('dist')) if (older !== 'next') rmSync(`dist/${older}`, { recursive: true })
    renameSync('dist/next', 'dist/client')
  }
  return code
}
