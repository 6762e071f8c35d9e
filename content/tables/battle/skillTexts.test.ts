import { expect, test } from 'vitest'
import { HEROES } from '../../figures/heroes.table'
import { elves } from '../leader/elves'
import { allTexts } from '../texts'
import { sampleTables } from '../write'
import { buffRows } from './buffs'
import { fieldRows } from './fields'
import { allSkills } from './skill'

/** A text gives percentages, seconds and amounts; entries hold ten-thousandths, milliseconds and the same amounts. */
const UNITS = [1, 100, 1000]
/** Numbers that follow from two others, by skill. */
const DERIVED: Readonly<Record<string, string>> = { 海市蜃楼: '20', 向阳而生: '7' }
const GROWTH = /（数值随英雄阶数提高到[\d.至]+倍）$/

test('each number in a skill\'s text is one that acts at its first level', () => {
  sampleTables()
  const skills = new Map(allSkills().map(row => [row.id, { ...row, skillList: row.skillList[0] }]))
  // Fields name a skill together with its level.
  const rows = new Map<number, object>([...skills, ...[...skills].map(([id, row]): [number, object] => [id * 100 + 1, row])])
  for (const row of [...buffRows, ...fieldRows]) rows.set(row.id, row)

  /** All numbers of a row and of the buffs, fields and hidden skills that it names. */
  function numbersOf(row: object, seen = new Set<object>()): number[] {
    if (seen.has(row)) return []
    seen.add(row)
    const numbers = JSON.stringify(row).match(/\d+/g)!.map(Number)
    return [...numbers, ...numbers.flatMap(id => (rows.has(id) ? numbersOf(rows.get(id)!, seen) : []))]
  }

  // Elves always use the first level, so their texts need no word about growth.
  expect(elves.every(({ skillId }) => skillId % 100 === 1)).toBe(true)
  const texts = allTexts()
  const wrong = [...skills.values()].flatMap(({ id, name, description, ...row }) => {
    // Hidden parts of a hero's skill have the text of the whole.
    if (HEROES.some(hero => hero.role === Math.floor(id / 10)) && id % 10 > 4) return []
    const text = texts[Number(description)].replace(GROWTH, '').replace('三成', '30%')
    // Stances and timed changes of a hero stand in hidden skills, which no entry names.
    const hidden = [...skills.values()].filter(skill => Math.floor(skill.id / 10) === Math.floor(id / 10) && skill.id % 10 > 4)
    const acting = new Set([row, ...hidden].flatMap(part => numbersOf(part)))
    const idle = (text.match(/\d+(\.\d+)?/g) ?? []).filter(number => DERIVED[name] !== number && !UNITS.some(unit => acting.has(Math.round(Number(number) * unit))))
    return idle.map(number => `${name}: ${number} in "${text}"`)
  })
  expect(wrong).toEqual([])
})

test('a text says how far its numbers grow, also those of buffs and hidden skills', () => {
  sampleTables()
  const texts = allTexts()
  const growthOf = (name: string) => texts[Number(allSkills().find(row => texts[row.id * 10 + 9] === name)!.description)].match(GROWTH)?.[0]
  const most = (times: number | string) => `（数值随英雄阶数提高到${times}倍）`
  expect(['破晓', '霞光盾', '王之誓约', '浴火重生', '花开不败', '九条命'].map(growthOf)).toEqual([most(1.4), most(1.4), most('1.4至1.7'), most(1.4), most(1.4), undefined])
})
