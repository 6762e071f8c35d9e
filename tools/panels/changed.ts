import { execFileSync, spawn } from 'node:child_process'
import { once } from 'node:events'
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { availableParallelism, tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { createInterface } from 'node:readline'
import { buildPack, TEST_PACK } from '../pack'
import { areKnown } from './names'
import type { SampleName } from './run'

const home = resolve(import.meta.dirname, '../..')
/** For each sample one line for each text and picture, as `testing/panels/looks.ts` writes them. */
type Looks = ReadonlyMap<string, readonly string[]>

interface Found {
  samples: readonly SampleName[]
  looks: Looks
}

/** Each process takes some 600 MB, and some seconds to start. */
const MOST_PROCESSES = 6
const PROCESSES_FOR_NAMES = 2
/** Both revisions are looked at by the same code. */
const TOOL = ['tools/panels/looks.ts', 'tools/panels/names.ts', 'testing/panels/looks.ts']

/** Prints which texts and pictures the named samples, or all, show differently than in a revision. False if a name is unknown. */
export async function printChanges(revision: string, names: readonly string[]): Promise<boolean> {
  const { samples: old, looks: before } = await looksAt(revision, names)
  const { samples, looks: now } = await examineIn(home, 'looks', names)
  let changed = 0
  for (const id of new Set([...before.keys(), ...now.keys()])) {
    const changes = changesOf(before.get(id) ?? [], now.get(id) ?? [])
    if (changes.length === 0) continue
    changed++
    console.log(`${id}${before.has(id) ? (now.has(id) ? '' : ' (gone)') : ' (new)'}`)
    for (const change of changes) console.log(`    ${change}`)
  }
  console.log(`${changed} of ${now.size} samples show something else than in ${revision}`)
  return areKnown(names, [...old, ...samples])
}

/** Prints what open screens keep although it is out of date: after a hidden half hour, a midnight and a new log-in. */
export async function printStale(names: readonly string[]): Promise<boolean> {
  const { samples, looks } = await examineIn(home, 'freshness', names)
  const unknown = [...looks].filter(([, [first]]) => first?.startsWith('? '))
  const stale = [...looks].filter(([id, lines]) => lines.length > 0 && !unknown.some(([other]) => other === id))
  for (const [id, lines] of stale)
    for (const line of [id, ...lines.map(text => `    ${text.replace('\t', ' ')}`)]) console.log(line)
  for (const [id, [reason]] of unknown) console.log(`${id} was not compared: ${reason.slice(2)}`)
  console.log(`${stale.length} of ${looks.size - unknown.length} samples show something that is out of date`)
  return areKnown(names, samples) && stale.length === 0
}

/** Unpacks a revision into a folder of its own for the time of the look. */
async function looksAt(revision: string, names: readonly string[]): Promise<Found> {
  const folder = mkdtempSync(join(tmpdir(), 'revision-'))
  try {
    const files = execFileSync('git', ['archive', revision], { cwd: home, maxBuffer: 2 ** 30 })
    execFileSync('tar', ['-x', '-C', folder], { input: files })
    symlinkSync(join(home, 'node_modules'), join(folder, 'node_modules'), 'junction')
    // What both revisions have in common need not be made again.
    cpSync(join(home, TEST_PACK), join(folder, TEST_PACK), { recursive: true })
    for (const file of TOOL) cpSync(join(home, file), join(folder, file))
    return await examineIn(folder, 'looks', names)
  } finally {
    rmSync(folder, { recursive: true, force: true })
  }
}

async function examineIn(folder: string, module: 'looks' | 'freshness', names: readonly string[]): Promise<Found> {
  if (!(await buildPack(TEST_PACK, folder))) throw new Error(`the resource pack in ${folder} has problems`)
  const processes = Math.min(names.length ? PROCESSES_FOR_NAMES : MOST_PROCESSES, availableParallelism())
  const shares = await Promise.all(
    Array.from({ length: processes }, (_, share) => run(folder, [module, `${share}`, `${processes}`, ...names])),
  )
  const looks = shares.flat()
  return { samples: looks.map(([sample]) => sample), looks: new Map(looks.map(([{ id }, lines]) => [id, lines])) }
}

async function run(folder: string, args: readonly string[]): Promise<[SampleName, lines: string[]][]> {
  const child = spawn(process.execPath, ['--max-semi-space-size=64', '--import', 'tsx', TOOL[0], ...args], {
    cwd: folder,
    env: { ...process.env, PACK: TEST_PACK },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const ended = once(child, 'close')
  const looks: [SampleName, string[]][] = []
  for await (const line of createInterface(child.stdout)) looks.push(JSON.parse(line))
  const [code] = await ended
  if (code !== 0) throw new Error(`looking at the samples in ${folder} ended with ${code}`)
  return looks
}

/** Lines that only one side has; what stands at the same place before and after becomes one line. */
export function changesOf(before: readonly string[], now: readonly string[]): string[] {
  const gone = without(before, now)
  const come = without(now, before)
  const changes: string[] = []
  for (const line of gone) {
    const [path, what] = line.split('\t')
    const next = come.findIndex(added => added.startsWith(`${path}\t`))
    const [after] = next < 0 ? ['\tnothing'] : come.splice(next, 1)
    changes.push(`${path}: ${what} → ${after.split('\t')[1]}`)
  }
  return [...changes, ...come.map(line => `${line.replace('\t', ': nothing → ')}`)]
}

function without(lines: readonly string[], others: readonly string[]): string[] {
  const counts = new Map<string, number>()
  for (const line of others) counts.set(line, (counts.get(line) ?? 0) + 1)
  return lines.filter(line => {
    const left = counts.get(line) ?? 0
    counts.set(line, left - 1)
    return left <= 0
  })
}
