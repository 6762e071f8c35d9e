import { expect, test } from 'vitest'
import { inOneLine, isName, isTaken } from './names'

test.each([
  ['米娅', true],
  ['Mia 2', true],
  ['❤️小晨', true],
  ['', false],
  [' \u3000', false],
  ['\u200b', false],
  ['\u3164\u2800', false],
  ['\ue000', false],
  ['米\n娅', false],
  ['米\u2028娅', false],
  ['\u0301', false],
  ['Zoe\u0308', true],
  ['\u202e娅米', false],
])('that %j is a name is %s', (name, expected) => {
  expect(isName(name)).toBe(expected)
})

test.each([
  ['米娅', true],
  ['米 娅', true],
  ['米\u200a娅', true],
  ['米\u200b娅', true],
  ['米\u0591娅', true],
  ['米娅\u3164', true],
  ['米娅\ufe0f', true],
  ['米娅\ue000', true],
  ['米娅\u{1faff}', true],
  ['米娅❤️', false],
  ['e\u0301', true],
  ['e', false],
  ['系统', true],
  ['Gm', true],
  ['GM01', true],
  ['ＧＭ', true],
  ['VIP GM', true],
  ['BGM', false],
  ['gmy520', false],
])('that %j is taken is %s', (name, expected) => {
  expect(isTaken(name, ['米娅', 'é'])).toBe(expected)
})

test('a line stays one line, also with a face in it', () => {
  expect(inOneLine(`好\n\r\n${'\u2028'.repeat(90)}吧 #7`)).toBe('好 吧 #7')
})
