import { existsSync, readFileSync, statSync } from 'node:fs'
import { dirname, join, relative, sep } from 'node:path'
import description from '../../package.json' with { type: 'json' }

interface Imports {
  /** Project files, relative to the root. */
  files: string[]
  packages: string[]
}

const IMPORT =
  /^\s*(?:import|export)\s+(?!type\b)(?:[\w*{][^'"`;]*?\sfrom\s+)?['"]([^'"]+)['"]|\bimport\(\s*['"]([^'"]+)['"]\s*\)/gm

/** Import aliases: "imports" in the project's package.json. */
const aliases: Record<string, string | undefined> = description.imports

function aliased(from: string): string {
  const [name, ...rest] = from.split('/')
  const path = aliases[from] ?? aliases[`${name}/*`]?.replace('*', rest.join('/'))
  if (!path) throw new Error(`package.json has no import alias for ${from}`)
  return path.slice('./'.length)
}

const isFile = (path: string) => existsSync(path) && statSync(path).isFile()

/** The run-time imports of a module, without type imports. */
export function importsOf(root: string, file: string): Imports {
  const imports: Imports = { files: [], packages: [] }
  const text = readFileSync(join(root, file), 'utf8').replace(/^\s*\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
  for (const [, fixed, late] of text.matchAll(IMPORT)) {
    const from = fixed ?? late
    if (from.startsWith('#')) {
      imports.files.push(aliased(from))
      continue
    }
    if (!from.startsWith('.')) {
      imports.packages.push(from)
      continue
    }
    const path = join(root, dirname(file), from)
    const target = [`${path}.ts`, join(path, 'index.ts'), path].find(isFile)
    if (target) imports.files.push(relative(root, target).split(sep).join('/'))
  }
  return imports
}
