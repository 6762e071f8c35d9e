import { createHash } from 'node:crypto'
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

// A stamp is a hash of a file's content. The client asks for `name.stamp.ending`, so browsers can cache files forever, and
// changed file is loaded at once.

/** Written by the build. The client loads it before all other files. */
export const STAMPS = 'resources/stamps.json'

/** Leaves out files for the next build or the gallery, since every start of the game loads this list. */
const isForPlayers = (file: string) => file.startsWith('resources/') && !file.startsWith('resources/preview/')

export const stampOf = (data: Uint8Array): string => createHash('sha1').update(data).digest('base64url').slice(0, 4)

/** Writes down the stamps of a pack's files. */
export function writeStamps(root: string, files: Iterable<string>): void {
  const stamps: Record<string, string> = {}
  for (const file of [...files].sort())
    if (isForPlayers(file) && existsSync(join(root, file))) stamps[file] = stampOf(readFileSync(join(root, file)))
  const path = join(root, STAMPS)
  const text = JSON.stringify(stamps)
  if (existsSync(path) && readFileSync(path, 'utf8') === text) return
  writeFileSync(`${path}.${process.pid}`, text)
  renameSync(`${path}.${process.pid}`, path)
}
