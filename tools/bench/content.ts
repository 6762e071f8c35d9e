import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { cpSync, mkdtempSync, readdirSync, rmSync, symlinkSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { reference } from './reference'
import type { Result } from './result'

const home = resolve(import.meta.dirname, '../..')
/** Not copied, since these are build results or very large. */
const LEFT_OUT = ['.git', '.cache', 'dist', 'node_modules', 'resources', 'shots', 'test-results']

/** Builds the resource pack from scratch, and again without changes. */
export async function contentSpeed(): Promise<Result[]> {
  // Uses a copy of the sources, so that the present pack and its caches do not change.
  const copy = mkdtempSync(join(tmpdir(), 'pack-'))
  try {
    for (const name of readdirSync(home))
      if (!LEFT_OUT.includes(name)) cpSync(join(home, name), join(copy, name), { recursive: true })
    symlinkSync(join(home, 'node_modules'), join(copy, 'node_modules'))
    const build = async () => {
      const unit = await reference()
      const start = performance.now()
      const child = spawn(process.execPath, ['--import', 'tsx', 'content/build.ts'], {
        cwd: copy,
        stdio: ['ignore', 'ignore', 'inherit'],
      })
      const [code] = await once(child, 'exit')
      if (code !== 0) throw new Error('the content build failed')
      return (performance.now() - start) / unit / 1000
    }
    return [
      { name: 'resource pack from nothing', value: await build(), unit: 'kref', most: 180 },
      { name: 'resource pack when nothing has changed', value: await build(), unit: 'kref', most: 3 },
    ]
  } finally {
    rmSync(copy, { recursive: true })
  }
}
