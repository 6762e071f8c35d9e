import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { expect, test } from 'vitest'
import { unpackFiles } from '#engine/packedFiles'
import { STAMPS, stampOf, writeStamps } from './stamps'

test('only files that players load get a stamp, and small ones also come in one file', () => {
  const root = mkdtempSync(join(tmpdir(), 'stamps-'))
  const files = ['resources/tl501.txt', 'resources/NOTICE.txt', '.cache/portraits/1.png', 'resources/ui/a/a.lh']
  for (const file of files) {
    mkdirSync(dirname(join(root, file)), { recursive: true })
    writeFileSync(join(root, file), 'some')
  }
  writeStamps(root, [...files, 'resources/gone.txt'])
  const packed = readFileSync(join(root, 'resources/descriptions.txt'))
  expect(JSON.parse(readFileSync(join(root, STAMPS), 'utf8'))).toEqual({
    'resources/tl501.txt': stampOf(Buffer.from('some')),
    'resources/ui/a/a.lh': stampOf(Buffer.from('some')),
    'resources/descriptions.txt': stampOf(packed),
  })
  expect([...unpackFiles(new Uint8Array(packed)).keys()]).toEqual(['resources/ui/a/a.lh'])
  rmSync(root, { recursive: true })
})
