import { readdirSync } from 'node:fs'
import { join } from 'node:path'

/** Files with this ending in a folder and its subfolders, relative to the project's root, in a fixed order. */
export const filesIn = (folder: string, ending: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => name.endsWith(ending))
    .map(name => join(folder, name).replaceAll('\\', '/'))
    .sort()
