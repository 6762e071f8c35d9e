import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { readSaved, writeSaved } from './saveFile'

test.each(['{"players":[{"id":1,', 'null', '{"players":[{}]}'])('the damaged file %s outlives the next save', text => {
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const folder = mkdtempSync(join(tmpdir(), 'save-'))
  const file = join(folder, 'players.json')
  writeFileSync(file, text)
  expect(readSaved(file)).toBeUndefined()
  const saved = { started: 1, secret: 's', players: [] }
  writeSaved(file, saved)
  expect(readSaved(file)).toEqual(saved)
  expect(readdirSync(folder).map(name => readFileSync(join(folder, name), 'utf8'))).toContain(text)
  rmSync(folder, { recursive: true })
})
