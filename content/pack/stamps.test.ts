import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { STAMPS, stampOf, writeStamps } from './stamps'

test('only files that players load get a stamp', () => {
  const root = mkdtempSync(join(tmpdir(), 'stamps-'))
  const files = ['resources/tl501.txt', 'resources/preview/contents.json', '.cache/portraits/1.png']
  for (const file of files) {
    mkdirSync(dirname(join(root, file)), { recursive: true })
    writeFileSync(join(root, file), 'some')
  }
  writeStamps(root, [...files, 'resources/gone.txt'])
  expect(JSON.parse(readFileSync(join(root, STAMPS), 'utf8'))).toEqual({ 'resources/tl501.txt': stampOf(Buffer.from('some')) })
  rmSync(root, { recursive: true })
})
