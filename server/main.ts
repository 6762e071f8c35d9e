import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import { parseArgs } from 'node:util'
import sirv from 'sirv'
import { listen } from './game/listen'
import { publishTables } from './tables'
import { serve, type WebOptions, webServer } from './web/webServer'
import { createWorld, type Saved } from './world'

// node --import tsx server/main.ts [--host ADDRESS] [--port NUMBER] [--pack FOLDER] [--client dev|built|none] [--save FILE]
// Starts the web services, the game server and the client behind one address, and prints it.

const { values } = parseArgs({
  options: {
    /** Only this machine, unless told otherwise. */
    host: { type: 'string', default: process.env.HOST ?? '127.0.0.1' },
    /** Taken ports are passed by. */
    port: { type: 'string', default: process.env.PORT ?? '8080' },
    /** The folder that holds `resources`. */
    pack: { type: 'string', default: '.' },
    client: { type: 'string', default: 'dev' },
    /** Keeps players from one start to the next. */
    save: { type: 'string' },
  },
})

const pack = resolve(values.pack)
publishTables(readFileSync(join(pack, 'resources/tl501.txt')))
const world = createWorld({ log: line => console.log(line), saved: load(values.save) })
const game = await nextFree(Number(values.port) + 1, port => listen(world.game, values.host, port))
const closing: (() => unknown)[] = [game.close]
const client = await clientPages(values.client)
const options: WebOptions = { ...world, gamePort: game.port, pack, client }
const web = await nextFree(Number(values.port), port => serve(webServer(options), values.host, port))
closing.unshift(web.close)

const saving = values.save ? setInterval(save, 30_000) : undefined
console.log(`http://${values.host === '127.0.0.1' ? 'localhost' : values.host}:${web.port}/`)
for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, stop)

async function stop(): Promise<void> {
  clearInterval(saving)
  save()
  await Promise.all(closing.map(close => close()))
  process.exit()
}

/** The built client, or the one that Vite makes while it is asked for. */
async function clientPages(kind: string): Promise<WebOptions['client']> {
  if (kind === 'built') return sirv('dist', { single: true, etag: true })
  if (kind !== 'dev') return undefined
  const { createServer } = await import('vite')
  const vite = await createServer({ server: { middlewareMode: true }, appType: 'spa' })
  closing.push(() => vite.close())
  return vite.middlewares
}

async function nextFree<T>(port: number, open: (port: number) => Promise<T>): Promise<T> {
  for (let i = port; ; i++) {
    try {
      return await open(i)
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE' || i > port + 100) throw error
    }
  }
}

function load(file: string | undefined): Saved | undefined {
  if (!file) return undefined
  try {
    return JSON.parse(readFileSync(file, 'utf8'))
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'ENOENT')
      console.warn(`${file} can't be read, so all players start anew:`, error)
    return undefined
  }
}

/** Whole or not at all: a start in the middle of a write would lose everybody. */
function save(): void {
  if (!values.save) return
  mkdirSync(dirname(values.save), { recursive: true })
  writeFileSync(`${values.save}.new`, JSON.stringify(world.save()))
  renameSync(`${values.save}.new`, values.save)
}
