import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, test } from 'vitest'
import { isInstalled } from './installed.mjs'

const folder = mkdtempSync(join(tmpdir(), 'installed-'))
afterAll(() => rmSync(folder, { recursive: true }))
mkdirSync(join(folder, 'node_modules'))

const debian: NonNullable<Parameters<typeof isInstalled>[1]> = { os: 'linux', cpu: 'x64', libc: 'glibc' }
const game = { version: '1.2.0' }
const painter = (os: string, libc?: string) => ({
  version: '2.0.0',
  optional: true,
  os: [os],
  cpu: ['x64'],
  ...(libc && { libc: [libc] }),
})
const [onDebian, onAlpine, onMac] = [painter('linux', 'glibc'), painter('linux', 'musl'), painter('darwin')]
const other = { version: '3.0.0', optional: true }
writeFileSync(
  join(folder, 'package-lock.json'),
  JSON.stringify({ packages: { '': { version: '1.0.0' }, game, onDebian, onAlpine, onMac, other } }),
)

test.each<[string, object | string, typeof debian, boolean]>([
  ['all that this system needs', { game, onDebian }, debian, true],
  ['an older version', { game: { version: '1.1.0' }, onDebian }, debian, false],
  ['the folder of a Mac', { game, onMac }, debian, false],
  ['the folder of another kind of Linux', { game, onDebian }, { ...debian, libc: 'musl' }, false],
  ['a list that a loss of power has emptied', '', debian, false],
])('whether the installed packages match the lock file: %s', (_, installed, system, expected) => {
  const list = typeof installed === 'string' ? installed : JSON.stringify({ packages: installed })
  writeFileSync(join(folder, 'node_modules/.package-lock.json'), list)
  expect(isInstalled(folder, system)).toBe(expected)
})
