import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { EFFECT_VALUES } from '#config/battle/effectValues.table'
import { SceneConst } from '#config/battle/sceneConst.table'
import { TRIGGER_VALUES } from '#config/battle/triggerValues.table'

test.each([
  [EFFECT_VALUES, /^(skill|buff)_effect_/],
  [TRIGGER_VALUES, /^passive_active_by_/],
])('each code stands once in the tables of values, under the file that holds its rule', (table, prefix) => {
  const nameOf = new Map(Object.entries(SceneConst).flatMap(([name, code]) => (prefix.test(name) ? [[String(code), name]] : [])))
  const told = Object.values(table).flatMap(codes => Object.keys(codes))
  expect(told.filter((code, i) => told.indexOf(code) < i)).toEqual([])
  const wrong = Object.entries(table).flatMap(([file, codes]) => {
    const source = readFileSync(join(import.meta.dirname, `${file}.ts`), 'utf8')
    return Object.keys(codes).flatMap(code =>
      new RegExp(`\\bS\\.${nameOf.get(code)}\\b`).test(source) ? [] : [`${file} ${code}`],
    )
  })
  expect(wrong).toEqual([])
})
