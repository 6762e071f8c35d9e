import { spawn } from 'node:child_process'
import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { existsSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { lock } from './lock.mjs'

const home = resolve(import.meta.dirname, '..')
/** The small pack of the tests. */
export const TEST_PACK = '.cache/test'
/** Files of the client that are sources of a pack. */
const PACKED = /(\.view|\.table|TemplateLists?)\.ts$|^config[/\\]/

/** Builds the changed parts of a pack, '.' or `TEST_PACK`. */
export async function buildPack(pack = '.', project = home): Promise<boolean> {
  const args = ['--import', 'tsx', 'content/build.ts', ...(pack === TEST_PACK ? ['--test'] : [])]
  const [code] = await once(spawn(process.execPath, args, { cwd: project, stdio: 'inherit' }), 'close')
  return code === 0
}

/**
 * Returns the folder of the small pack and updates it if needed. `npm test` has already built it and sets PACK. A build takes
 * seconds even without changes, so it only runs if a source has changed, and for the first test file that needs it.
 */
export async function freshPack(): Promise<string> {
  if (process.env.PACK) return resolve(home, process.env.PACK)
  const stamp = join(home, TEST_PACK, 'sources')
  const state = stateOfSources()
  const isFresh = () => existsSync(stamp) && readFileSync(stamp, 'utf8') === state
  if (!isFresh()) {
    const release = await lock(join(home, TEST_PACK, 'updating'), 'waiting for the small resource pack')
    if (!isFresh() && (await buildPack(TEST_PACK))) writeFileSync(stamp, state)
    release()
  }
  return resolve(home, TEST_PACK)
}

function stateOfSources(): string {
  const hash = createHash('sha1')
  for (const folder of ['content', 'src'])
    for (const file of readdirSync(join(home, folder), { recursive: true, encoding: 'utf8' }).sort())
      if (folder === 'content' || PACKED.test(file)) hash.update(`${file} ${statSync(join(home, folder, file)).mtimeMs}\n`)
  return hash.digest('hex')
}
