import { createHash } from 'node:crypto'
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { replaceFile } from './files'
import { packFiles } from './packFiles'

// A stamp is a hash of a file's content. The client asks for `name.stamp.ending`, so browsers can cache files forever, and a
// changed file is loaded at once.

/** Written by the build. The client loads it before all other files. */
export const STAMPS = 'resources/stamps.json'

/** Leaves out what no client loads, since every start of the game loads this list. */
const isForPlayers = (file: string) => /^resources\/(?!NOTICE)/.test(file)

export const stampOf = (data: Uint8Array): string => createHash('sha1').update(data).digest('base64url').slice(0, 4)

/** The stamps of several files, one after the other. Missing files have none. */
export const stampsOf = (paths: string[]): string =>
  paths.map(path => (existsSync(path) ? stampOf(readFileSync(path)) : '')).join('')

/** What describes screens, pictures and effects, in one file: `startSettings.descriptions`. */
const DESCRIPTIONS = 'resources/descriptions.txt'
/** Small files that one download brings together: each by itself would take longer than what is in it. */
const isDescription = (file: string) =>
  /^resources\/(ui|res\/spine)\/.*\.(lh|atlas)$|^resources\/res\/effect\/.*\.json$/.test(file)

/** Packs the small files of a pack together, and writes down the stamps of all. */
export function writeStamps(root: string, files: Iterable<string>): void {
  const stamps: Record<string, string> = {}
  const descriptions = new Map<string, Uint8Array>()
  for (const file of [...files].sort()) {
    if (!isForPlayers(file) || !existsSync(join(root, file))) continue
    const data = readFileSync(join(root, file))
    stamps[file] = stampOf(data)
    if (isDescription(file)) descriptions.set(file, data)
  }
  const packed = packFiles(descriptions)
  stamps[DESCRIPTIONS] = stampOf(packed)
  write(join(root, DESCRIPTIONS), packed)
  write(join(root, STAMPS), Buffer.from(JSON.stringify(stamps)))
}

function write(path: string, data: Uint8Array): void {
  if (!existsSync(path) || !readFileSync(path).equals(data)) replaceFile(path, data)
}
