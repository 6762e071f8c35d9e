import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, onTestFinished, test, vi } from 'vitest'
import { moveClient } from './client.mjs'

const moved = vi.hoisted(() => vi.fn())
vi.mock('node:fs', async original => {
  const real = await original<typeof import('node:fs')>()
  return { ...real, renameSync: (from: string, to: string) => moved(real.renameSync(from, to)) }
})

test('a page finds its scripts while a new client takes its place, and until the one after that', () => {
  const folder = mkdtempSync(join(tmpdir(), 'client-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const next = join(folder, 'next')
  const scripts = () => readdirSync(join(folder, 'assets')).sort()
  /** Builds a page with a script of its own and one that all have, and moves it. */
  const replace = (script: string, daysAgo: number) => {
    mkdirSync(join(next, 'assets'), { recursive: true })
    for (const [name, text] of Object.entries({ 'index.html': script, [`assets/${script}`]: '', 'assets/shared.js': '' })) {
      writeFileSync(join(next, name), text)
      const date = Date.now() / 1000 - daysAgo * 86_400
      utimesSync(join(next, name), date, date)
    }
    moveClient(next, folder)
    return scripts()
  }
  expect(replace('first.js', 9)).toEqual(['first.js', 'shared.js'])
  moved.mockImplementation(() => expect(scripts()).toContain(readFileSync(join(folder, 'index.html'), 'utf8')))
  expect(replace('second.js', 5)).toEqual(['first.js', 'second.js', 'shared.js'])
  expect(replace('third.js', 0)).toEqual(['second.js', 'shared.js', 'third.js'])
  expect(moved).toHaveBeenCalledTimes(9)
})
