import { expect, test } from 'vitest'
import { inOneLine, isName, looksLike } from './names'

test.each([
  ['米娅', true],
  ['Mia 2', true],
  ['❤️小晨', true],
  ['', false],
  [' \u3000', false],
  ['\u200b', false],
  ['\u3164\u2800', false],
  ['米\n娅', false],
  ['米\u2028娅', false],
  ['\u0301', false],
  ['Zoe\u0308', true],
  ['\u202e娅米', false],
])('that %j is a name is %s', (name, expected) => {
  expect(isName(name)).toBe(expected)
})

test('names that look the same are doubles', () => {
  const doubles = ['米娅 ', '米\u200b娅', '米娅\u3164', '米娅\ufe0f', '米娅'].map(name => looksLike('米娅', name))
  expect(doubles).toEqual(Array(5).fill(true))
  expect([looksLike('é', 'e\u0301'), looksLike('Mia 2', 'Mia2')]).toEqual([true, false])
})

test('a line stays one line, also with a face in it', () => {
  expect(inOneLine(`好\n\r\n${'\u2028'.repeat(90)}吧 #7`)).toBe('好 吧 #7')
})
