import { mkdirSync, readdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

/** Files with this ending in a folder and its subfolders, relative to the project's root, in a fixed order. */
export const filesIn = (folder: string, ending: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => name.endsWith(ending))
    .map(name => join(folder, name).replaceAll('\\', '/'))
    .sort()

/** Writes a file in one step, since other processes may be reading or writing it. `flush` also keeps it through a loss of power. */
export function replaceFile(path: string, data: string | Uint8Array, options: { flush?: boolean } = {}): void {
  const draft = `${path}.${process.pid}`
  mkdirSync(dirname(path), { recursive: true })
  try {
    writeFileSync(draft, data, options)
    renameSync(draft, path)
  } catch (error) {
    // On a full disk, half a file would still take its room.
    rmSync(draft, { force: true })
    throw error
  }
}
