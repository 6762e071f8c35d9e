// Shared by `npm start`, `npm test` and `npm run build`. Plain Node, since it runs before any package is installed.
import { spawn } from 'node:child_process'
import { accessSync, constants, readFileSync } from 'node:fs'
import { homedir } from 'node:os'
import { dirname, resolve } from 'node:path'
import { createInterface } from 'node:readline'
import { fileURLToPath } from 'node:url'
import { advice } from './advice.mjs'
import { isInstalled } from './installed.mjs'
import { lock } from './lock.mjs'

export const home = resolve(dirname(fileURLToPath(import.meta.url)), '..')
process.chdir(home)

/** With this code, a server asks `npm run dev` to start it again. */
export const AGAIN = 75

/**
 * Runs a command until it or this process ends, and returns its exit code. `take` is called for each line of output and may
 * suppress it.
 *
 * @param {string} command
 * @param {string[]} args
 * @param {{ take?: (line: string) => void, env?: NodeJS.ProcessEnv }} [options]
 * @returns {Promise<number>}
 */
export function run(command, args, { take, env } = {}) {
  return new Promise(done => {
    // Windows starts npm and npx only through a shell, and Node, whose path has a blank there, only without one.
    const shell = process.platform === 'win32' && command !== process.execPath
    const child = spawn(shell ? [command, ...args.map(quoted)].join(' ') : command, shell ? [] : args, {
      stdio: take ? ['ignore', 'pipe', 'pipe'] : 'inherit',
      env: { ...process.env, ...env },
      shell,
    })
    const end = () => child.kill()
    process.once('exit', end)
    for (const input of [child.stdout, child.stderr]) if (input && take) createInterface({ input }).on('line', take)
    child.on('error', error => {
      console.error(error.message)
      done(1)
    })
    child.on('close', code => {
      process.off('exit', end)
      done(code ?? 1)
    })
  })
}

/**
 * Quotes a word for the shell, which would take a blank or a "|" in it for its end.
 *
 * @param {string} word
 */
const quoted = word => (/^[\w./:=-]+$/.test(word) ? word : `"${word}"`)

/** @type {(...args: string[]) => [command: string, args: string[]]} */
export const node = (...args) => [process.execPath, ['--import', 'tsx', ...args]]

const NO_REGISTRY =
  'If npm gives no reason above, it cannot reach its registry: check the line and "npm config get registry", then start again.'

/** Installs the packages of the lock file if needed. Ends with a clear message if Node is too old for them. */
export async function prepare() {
  checkNode()
  if (home.includes('#')) fail(`Vite can't build the game in a folder with "#" in its path: ${home}`)
  if (!isInstalled()) await alone('.cache/installing', 'The packages are being installed already, waiting for that …', install)
}

async function install() {
  // Another process may have installed them during the wait.
  if (isInstalled()) return
  console.log('Installing packages …')
  // NODE_ENV=production would leave out what builds the game.
  const code = await run('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], { env: npmCache() })
  // npm 10 also reports a success when it has lost its line.
  if (code !== 0 || !isInstalled()) fail(`The packages could not be installed. ${NO_REGISTRY}`)
}

/** npm keeps its downloads in the user's home. In some containers he can't write there. */
function npmCache() {
  try {
    accessSync(homedir(), constants.W_OK)
  } catch {
    return { npm_config_cache: '.cache/npm' }
  }
}

/**
 * Does some work while no other process does the same in this folder. See `lock`.
 *
 * @template Result
 * @param {string} folder
 * @param {string} busy
 * @param {() => Promise<Result>} work
 */
export async function alone(folder, busy, work) {
  const release = await lock(folder, busy).catch(error => fail(advice(error.message) ?? error.stack))
  const result = await work()
  release()
  return result
}

/** `^20.19.0 || >=22.12.0` means 20.19 and what follows it within 20, and all from 22.12 on. */
function checkNode() {
  /** @type {string[]} */
  const least = JSON.parse(readFileSync('package.json', 'utf8')).engines.node.match(/\d+\.\d+/g)
  const [major, minor] = process.versions.node.split('.').map(Number)
  const same = least.find(version => version.startsWith(`${major}.`))
  if (same ? minor < Number(same.split('.')[1]) : major < Number.parseInt(least[least.length - 1], 10))
    fail(`Node ${least.join(' or ')} or later is needed, this is ${process.versions.node}.`)
}

/**
 * @param {string} reason
 * @returns {never}
 */
export function fail(reason) {
  console.error(reason)
  process.exit(1)
}
