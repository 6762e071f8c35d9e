import { expect, test } from '@playwright/test'
import { build, type Rolldown } from 'vite'

test('a production build holds neither the stand-in shell nor anything for developers', async () => {
  const { output } = (await build({ mode: 'production', logLevel: 'error', build: { write: false } })) as Rolldown.RolldownOutput
  const modules = output.flatMap(file => (file.type === 'chunk' ? file.moduleIds : []))
  expect(modules.some(name => name.endsWith('/gameStart.ts'))).toBe(true)
  expect(modules.filter(name => /(standInShell|devPages|devCommand|\.dev|\.samples)\.ts$/.test(name))).toEqual([])
})
