import { existsSync, linkSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { Made } from './record'

type Result = Omit<Made, 'job' | 'key'>

const STORE = '.cache/store'

// What jobs have made, by their keys: a change that is taken back, or a return to another branch, makes nothing again.
// The files are hard links, which is safe because the pack's files are replaced and never written in place.

/** Puts the files of a result into the pack, if the store has it. */
export function restore(key: string, root: string): Result | null {
  const folder = join(STORE, key)
  if (!existsSync(folder)) return null
  const result: Result = JSON.parse(readFileSync(join(folder, 'result.json'), 'utf8'))
  for (const [i, file] of result.files.entries()) {
    const path = join(root, file)
    const temporary = `${path}.${process.pid}`
    mkdirSync(dirname(path), { recursive: true })
    linkSync(join(folder, String(i)), temporary)
    renameSync(temporary, path)
    // Renaming leaves both names when they are the same file.
    rmSync(temporary, { force: true })
  }
  return result
}

export function keep(key: string, root: string, result: Result): void {
  const temporary = join(STORE, `${key}.${process.pid}`)
  try {
    mkdirSync(temporary, { recursive: true })
    for (const [i, file] of result.files.entries()) linkSync(join(root, file), join(temporary, String(i)))
    writeFileSync(join(temporary, 'result.json'), JSON.stringify(result))
    renameSync(temporary, join(STORE, key))
  } catch {
    // Another build was quicker, or the disk has no hard links.
    rmSync(temporary, { recursive: true, force: true })
  }
}
