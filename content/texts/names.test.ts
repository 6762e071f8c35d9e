import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { getOrMake } from '#core/maps'

// Code names its texts in `*Text.table.ts`, with the Chinese text behind each id, so that a reader knows what a screen says.

const root = join(import.meta.dirname, '../..')
const filesIn = (folder: string) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter(name => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map(name => ({ path: join(folder, name), code: readFileSync(join(root, folder, name), 'utf8') }))

const code = [...filesIn('src'), ...filesIn('server')]
const isNames = (file: { path: string }) => file.path.endsWith('Text.table.ts')

const texts: Record<number, string> = Object.assign(
  {},
  ...Object.values(import.meta.glob<Record<number, string>>('./**/*.table.ts', { eager: true, import: 'default' })),
)
/** What stands behind an id: the first line. */
const quote = (id: number) => texts[id]?.split(/\n|<br ?\/?>/)[0]

/** The features, or other folders, that show each named text, as in `SocialText.friends`. */
const shownBy = new Map<string, Set<string>>()
for (const { path, code: lines } of code.filter(file => !isNames(file))) {
  const place = /(features\W)?\w+/.exec(path.replace(/^(src|server)\W/, ''))![0]
  for (const [, table, alias = table] of lines.matchAll(/^import \{ (\w+)(?: as (\w+))? \} from '.*Text\.table'/gm))
    for (const [, name] of lines.matchAll(new RegExp(`\\b${alias}\\s*\\.(\\w+)`, 'g')))
      getOrMake(shownBy, `${table}.${name}`, () => new Set()).add(place)
}

test('every named text exists, reads as quoted behind its id, and stands with the feature that shows it', () => {
  const faults: string[] = []
  let count = 0
  for (const { path, code: lines } of code.filter(isNames)) {
    const table = /export const (\w+)/.exec(lines)![1]
    for (const [, name, id, comment] of lines.matchAll(/^ {2}(\w+): (\d+),(?: \/\/ (.*))?$/gm)) {
      count++
      if (comment !== quote(Number(id))) faults.push(`${path}: ${name}: ${id}, // ${quote(Number(id))}`)
      const [place, ...others] = shownBy.get(`${table}.${name}`) ?? []
      if (!place) faults.push(`${path}: ${name} is not used`)
      else if (table === 'SharedText' && others.length === 0 && place.startsWith('features'))
        faults.push(`${path}: only ${place} shows ${name}`)
    }
  }
  expect(faults).toEqual([])
  expect(count).toBeGreaterThan(1000)
})

test('no text stands in code as a bare number', () => {
  const bare = code
    .filter(file => !isNames(file))
    .flatMap(({ path, code }) => (code.match(/\b1000[01]\d{3}\b/g) ?? []).map(id => `${path}: ${id}`))
  expect(bare).toEqual([])
})
