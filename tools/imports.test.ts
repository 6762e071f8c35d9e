import { readdirSync, readFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { parseSync } from 'vite'
import { expect, test } from 'vitest'
import { importsOf } from '#content/pack/imports'

// The rules about who may call whom, followed through all imports that exist at run time.

const root = join(import.meta.dirname, '..')
const slash = (path: string) => path.split(sep).join('/')

const files = ['src', 'content', 'server'].flatMap(room =>
  readdirSync(join(root, room), { recursive: true, encoding: 'utf8' })
    .map(name => slash(join(room, name)))
    .filter(name => name.endsWith('.ts') && !/\.(test|d)\.ts$/.test(name)),
)
const imports = new Map(files.map(file => [file, importsOf(root, file)]))

/** The shortest chain from a file to one that the test accepts. */
function chain(start: string, hit: (file: string) => boolean): string[] | null {
  const before = new Map<string, string | null>([[start, null]])
  for (const file of before.keys()) {
    if (file !== start && hit(file)) {
      const path = [file]
      for (let at = before.get(file); at; at = before.get(at)) path.unshift(at)
      return path
    }
    for (const imported of imports.get(file)?.files ?? []) if (!before.has(imported)) before.set(imported, file)
  }
  return null
}

const check = (broken: string[]) => expect(broken).toEqual([])

/** Modules that need a screen. The engine's `waits.ts` holds only numbers. */
const screens = /^src\/(engine\/(?!waits\.ts$)|scene|ui)\//
const headless =
  /^(src\/(battle|config|state)\/|server\/|content\/(?!gallery))|^src\/.*\/messages?\.ts$|^src\/features\/.*(Info|InfoList|MessageSender|TemplateList)\.ts$/
/** Views, samples and developers' pages lie beside what they show. */
const isForScreens = (file: string) => /\.(view|samples|dev)\.ts$/.test(file)

// biome-ignore format: a table
const cases: [rule: string, importer: RegExp, mustNotImport: RegExp][] = [
  ['the engine layer imports no other room',                       /^src\/engine\//,     /^(src|content|server|tools|testing)\/(?!engine\/)/],
  ['only the engine layer knows the graphics and sound libraries', /^src\/(?!engine\/)/, /^(three|pixi\.js|pixi-filters|howler|@tweenjs)/],
  ['content needs no server',                                      /^content\//,         /^server\//],
  ['only commands need tools',                                     /^(?!content\/build\.ts|server\/main\.ts)/, /^tools\//],
  ['the features of the server need no Node, since panels are checked with them in a page', /^server\/features\//, /^node:/],
]
test.each(cases)('%s', (_, importer, mustNotImport) => {
  const uses = [...imports].flatMap(([file, { files, packages }]) => [...files, ...packages].map(to => [file, to]))
  check(uses.filter(([file, to]) => importer.test(file) && mustNotImport.test(to)).map(use => use.join(' -> ')))
})

test('what runs without a screen reaches none', () => {
  const broken = files.filter(file => headless.test(file) && !isForScreens(file)).map(file => chain(file, to => screens.test(to)))
  check(broken.filter(path => path !== null).map(path => path.join(' -> ')))
})

test.each([
  ['text, red dot or panel', /(Text|redDotId|panelId)\.table\.ts$/, /^content\/(loose|paint|view)\//],
  ['item', /(items|itemId)\.table\.ts$/, /^content\/(paint|view)\//],
])('a new %s does not make all views and pictures anew', (_, tables, painters) => {
  const painting = files.filter(file => painters.test(file))
  check(painting.flatMap(file => chain(file, to => tables.test(to))?.join(' -> ') ?? []))
})

test('no module of the client awaits at its top level, where WebKit lets imports resolve too early', () => {
  const awaitsAtTop = (node: unknown): boolean => {
    if (typeof node !== 'object' || node === null) return false
    const { type, await: isAwaiting } = node as { type?: string; await?: boolean }
    if (type === 'AwaitExpression' || isAwaiting) return true
    return !/Function/.test(type ?? '') && Object.values(node).some(awaitsAtTop)
  }
  const awaits = (code: string) => code.includes('await') && awaitsAtTop(parseSync('client.ts', code).program)
  expect(awaits('for await (const one of all) use(one)')).toBe(true)
  expect(awaits('if (a) b = [await c]')).toBe(true)
  const client = files.filter(file => file.startsWith('src/'))
  check(client.filter(file => awaits(readFileSync(join(root, file), 'utf8'))))
})

// All three come from `platform` (src/core/platform.ts), so that tests can step the time and repeat what chance brings.
test('rules and state read no clock, no chance and no browser', () => {
  const forbidden =
    /\b(Date\.now|new Date\(\)|Math\.random|performance\.now|document\.|window\.|localStorage|setTimeout|setInterval)/
  const rooms = /^src\/(battle|config|state|core|net|features)\//
  check(
    files
      .filter(file => rooms.test(file) && !isForScreens(file))
      .flatMap(file => {
        const code = readFileSync(join(root, file), 'utf8').replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '')
        const word = forbidden.exec(code)?.[0]
        return word ? [`${file} uses ${word}`] : []
      }),
  )
})

test("only the lock screen, the pace of table parsing and the age of waiting messages read the device's clock", () => {
  const readers = files.filter(
    file => /^src\/(?!engine\/)/.test(file) && readFileSync(join(root, file), 'utf8').includes('.wallClock('),
  )
  expect(readers.sort()).toEqual([
    'src/config/templates/templateParser.ts',
    'src/features/profile/settings/ecoProPanel.ts',
    'src/net/socketManager.ts',
  ])
})

test('activities are built on payments, and shops on both, types included', () => {
  const order = ['payments', 'activities', 'shops']
  const broken = files.flatMap(file => {
    const level = order.indexOf(/^(?:src|server)\/features\/(\w+)\//.exec(file)?.[1] ?? '')
    const uses = level < 0 ? [] : readFileSync(join(root, file), 'utf8').matchAll(/'(?:#features|[./]*\.\.)\/(\w+)\/[^']*'/g)
    return [...uses].filter(([, feature]) => order.indexOf(feature) > level).map(([path]) => `${file} -> ${path}`)
  })
  check(broken)
})

test('a screen of another feature is imported only to be extended', () => {
  const feature = (file: string) => /^src\/features\/(\w+)\//.exec(file)?.[1]
  const screen = /(Panel|View|Item|Tip|Tips|Grid)\.ts$/
  const broken: string[] = []
  for (const file of files) {
    const home = feature(file)
    if (!home) continue
    for (const to of imports.get(file)!.files) {
      // The name alone is not enough: a record or a table may end in the same word.
      if (!screen.test(to) || !feature(to) || feature(to) === home || !chain(to, file => screens.test(file))) continue
      const name = /(\w+)\.ts$/.exec(to)![1]
      const extended = new RegExp(`extends ${name}\\b`, 'i').test(readFileSync(join(root, file), 'utf8'))
      if (!extended) broken.push(`${file} -> ${to}`)
    }
  }
  check(broken)
})
