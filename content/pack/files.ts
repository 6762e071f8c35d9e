import { readdirSync } from 'node:fs'
import { join } from 'node:path'

/** Files of a folder and those below it by their ending, from the project's root, in a fixed order. */
export const filesIn = (folder: string, ending: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => name.endsWith(ending))
    .map(name => join(folder, name).replaceAll('\\', '/'))
    .sort()
