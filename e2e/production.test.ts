import { expect, test } from '@playwright/test'
import { build, type Rolldown } from 'vite'

test('a production build holds nothing for developers, and no window has a script of its own', async () => {
  const { output } = (await build({ mode: 'production', logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput
  const scripts = output.filter(file => file.type === 'chunk')
  const modules = scripts.flatMap(({ moduleIds }) => moduleIds)
  expect(modules.some(name => name.endsWith('/gameStart.ts'))).toBe(true)
  expect(modules.filter(name => /(standInShell|devPages|devCommand|\.dev|\.samples)\.ts$/.test(name))).toEqual([])
  // The others are parts of a library that the game does not ask for.
  const own = scripts.filter(({ moduleIds }) => moduleIds.some(name => !name.includes('node_modules')))
  expect(own.map(({ name }) => name).sort()).toEqual(['again', 'game', 'gameStart', 'index', 'windows', 'world'])
})
