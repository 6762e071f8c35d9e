import { expect, test } from 'vitest'
import { advice } from './advice.mjs'

test.each([
  ['Error: ENOSPC: no space left on device, write\n    at writeFileSync', /^ENOSPC: .* write\nMake room/],
  ["Error: EACCES: permission denied, unlink '.cache/x'\n    at rmSync", /^EACCES: .*x'\nWhoever/],
  ["Error: EACCES, Permission denied: '.cache/x'\n    at rmSync", /^EACCES, .*x'\nWhoever/],
  ["Error: EROFS: read-only file system, mkdir '.cache/x'\n    at mkdirSync", /^EROFS: .*x'\nWhoever/],
  ['TypeError: picture is undefined', /^$/],
])('%s', (error, expected) => {
  expect(advice(error) ?? '').toMatch(expected)
})
