import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { EFFECT_VALUES } from '#config/battle/effectValues.table'
import { SceneConst } from '#config/battle/sceneConst.table'
import { TRIGGER_VALUES } from '#config/battle/triggerValues.table'

test.each([
  [EFFECT_VALUES, /^(skill|buff)_effect_/],
  [TRIGGER_VALUES, /^passive_active_by_/],
])('each code stands once in the table of values, under the file that holds its rule', (table, prefix) => {
  const names = Object.keys(SceneConst).filter(name => prefix.test(name))
  const nameOf = new Map(names.map(name => [String(SceneConst[name as keyof typeof SceneConst]), name]))
  const told = Object.entries(table).flatMap(([file, codes]) =>
    Object.keys(codes).map(code => ({ file, name: nameOf.get(code)! })),
  )
  expect(told.map(({ name }) => name).toSorted()).toEqual(names.toSorted())
  const sources = new Map(Object.keys(table).map(file => [file, readFileSync(join(import.meta.dirname, `${file}.ts`), 'utf8')]))
  expect(told.filter(({ file, name }) => !new RegExp(`\\bS\\.${name}\\b`).test(sources.get(file)!))).toEqual([])
})
