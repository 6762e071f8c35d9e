import { existsSync, readFileSync, statSync } from 'node:fs'
import { dirname, join, relative, sep } from 'node:path'
import description from '../package.json' with { type: 'json' }

export interface Imports {
  /** Files of the project, from its root. */
  files: string[]
  packages: string[]
}

const IMPORT =
  /^\s*(?:import|export)\s+(?!type\b)(?:[\w*{][^'"`;]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(\s*['"]([^'"]+)['"]\s*\)/gm

/** Files that are imported by a name of their own: "imports" of the project's package.json. */
const shortcuts: Record<string, string> = Object.fromEntries(
  Object.entries(description.imports).map(([name, path]) => [name, path.slice(2)]),
)

const isFile = (path: string) => existsSync(path) && statSync(path).isFile()

/** What a module imports at run time; type imports vanish. */
export function importsOf(root: string, file: string): Imports {
  const found: Imports = { files: [], packages: [] }
  const text = readFileSync(join(root, file), 'utf8').replace(/\/\*[\s\S]*?\*\//g, '')
  for (const [, fixed, late] of text.matchAll(IMPORT)) {
    const from = fixed ?? late
    if (from in shortcuts) {
      found.files.push(shortcuts[from])
      continue
    }
    if (!from.startsWith('.')) {
      found.packages.push(from)
      continue
    }
    const path = join(root, dirname(file), from)
    const target = [`${path}.ts`, join(path, 'index.ts'), path].find(isFile)
    if (target) found.files.push(relative(root, target).split(sep).join('/'))
  }
  return found
}
