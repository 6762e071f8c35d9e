import { mkdirSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs'
import { join } from 'node:path'

const DAY_MS = 86_400_000

/**
 * Moves a client that is built to where a running game may serve the last one. Whoever has that on his screen may still need some of
 * its scripts, which stay at least until the new one is replaced too.
 *
 * @param {string} from
 * @param {string} to
 */
export function moveClient(from, to) {
  mkdirSync(join(to, 'assets'), { recursive: true })
  /** @param {string} file */
  const dateOf = file => statSync(join(to, file), { throwIfNoEntry: false })?.mtimeMs ?? 0
  for (const name of readdirSync(join(to, 'assets')))
    if (dateOf('index.html') - dateOf(`assets/${name}`) > DAY_MS) rmSync(join(to, 'assets', name))
  // The page comes after the scripts that it names.
  for (const folder of ['assets', '.'])
    for (const file of readdirSync(join(from, folder), { withFileTypes: true }))
      if (file.isFile()) renameSync(join(from, folder, file.name), join(to, folder, file.name))
}
