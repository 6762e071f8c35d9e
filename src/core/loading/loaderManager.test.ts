import { beforeEach, expect, test } from 'vitest'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import type { Loader, Resource } from '#engine/services'
import { publishHubs } from '#hubs'
import { usePlatform } from '../platform'
import { PoolManager } from '../poolManager'
import { TickManager } from '../time/tickManager'
import { LoaderManager, PreloadType } from './loaderManager'

let services: NodeServices
let loads: LoaderManager
/** Downloads that the test answers. */
let asked: Map<string, (resource: Resource | null) => void>
let started: string[]
let freed: string[]

const resource = (url: string): Resource => ({
  url,
  type: 'picture',
  data: url,
  lock: false,
  users: 0,
  destroyed: false,
  destroy: () => freed.push(url),
})
const answer = (url: string, found = true) => {
  const done = asked.get(url)!
  asked.delete(url)
  done(found ? resource(url) : null)
}

beforeEach(() => {
  asked = new Map()
  started = []
  freed = []
  const loader: Partial<Loader> = {
    get loading() {
      return asked.size
    },
    load(url, _type, done) {
      started.push(url)
      asked.set(url, done)
    },
    cancel: url => asked.delete(url),
    clear: () => {},
    destroyUnused: () => {},
  }
  services = { ...createNodeServices(), loader: loader as never }
  usePlatform(services)
  publishHubs({ configHub: { gameConfig: { isIos: () => false } } as never, dataHub: { battleSpeed: [1, 1, 1] } as never })
  publishHubs({ managerHub: { tickManager: new TickManager(), poolManager: new PoolManager() } as never })
  loads = new LoaderManager()
  loads.init()
})

const user = () => {
  const got: unknown[] = []
  return {
    got,
    take: (file: Resource | null, params?: unknown) => got.push(params === undefined ? file?.data : [file?.data, params]),
  }
}

test('users of one file share one download, and it stays until the last has gone', () => {
  const [a, b] = [user(), user()]
  loads.loadTexture('p', a.take, a)
  loads.loadTexture('p', a.take, a)
  loads.loadTexture('p', b.take, b, undefined, null, 7)
  services.step()
  answer('p')
  expect([a.got, b.got, started]).toEqual([['p'], [['p', 7]], ['p']])
  const late = user()
  loads.loadTexture('p', late.take, late)
  expect(late.got).toEqual(['p'])
  for (const caller of [a, late]) loads.removeLoader('p', caller.take, caller)
  services.step(6)
  expect(freed).toEqual([])
  loads.removeLoader('p', b.take, b)
  services.step(3)
  expect(freed).toEqual(['p'])
})

test('a file that the screen still shows goes when it is gone from there', () => {
  const a = user()
  const shown = { ...resource('p'), users: 1 }
  loads.loadTexture('p', a.take, a)
  services.step()
  asked.get('p')!(shown)
  loads.removeLoader('p', a.take, a)
  services.step(6)
  expect(freed).toEqual([])
  shown.users = 0
  services.step(3)
  expect(freed).toEqual(['p'])
})

test('the highest value starts first, one a frame, and preloads last', () => {
  const { take } = user()
  loads.preLoad('pre', PreloadType.texture)
  loads.loadTexture('one', take, {}, 1)
  loads.loadTexture('two', take, {}, 2)
  loads.loadTexture('any', take, {})
  services.step()
  expect(started).toEqual(['any'])
  services.step(2)
  expect(started).toEqual(['any', 'two', 'one'])
  answer('any')
  answer('two')
  services.step(4)
  expect(started.at(-1)).toBe('pre')
})

test('a file counts as awaited once somebody wants it now, though it was first loaded ahead', () => {
  const { take } = user()
  loads.loadTexture('a.png', take, {}, 0)
  expect(loads.awaits()).toBe(false)
  loads.loadTexture('a.png', take, {})
  expect([loads.awaits(), loads.awaits('prefab')]).toEqual([true, false])
  services.frame.step(33)
  expect(loads.awaits()).toBe(true)
  expect(loads.awaits(null, services.frame.realNow)).toBe(false)
  answer('a.png')
  expect(loads.awaits()).toBe(false)
})

test('a third prefab waits for the units of the first two, but not if these hang; a fighter waits for all of them', () => {
  const { take } = user()
  const load = (name: string) => loads.loadHierarchy(`resources/ui/${name}.lh`, take, {})
  for (const name of ['a', 'b', 'c']) load(name)
  services.step(5)
  expect(started).toHaveLength(2)
  answer('resources/ui/a.lh')
  services.step()
  expect(started).toHaveLength(3)
  loads.loadHierarchy('fighter.lh', take, {}, 2)
  services.frame.step(3100)
  expect(started).toHaveLength(3)
  load('d')
  services.step()
  expect(started.slice(3)).toEqual(['resources/ui/d.lh'])
})

test('on a slow line a fighter gives its units to a window, and goes on loading', () => {
  const caller = user()
  for (const name of ['a', 'b']) loads.loadHierarchy(`${name}.lh`, caller.take, caller, 2)
  services.step(2)
  loads.loadTexture('soon', caller.take, caller)
  services.step()
  // Fighters keep their units on a usual line, and if the next file is no more urgent.
  expect([...asked.keys()]).toEqual(['a.lh', 'b.lh'])
  services.frame.step(3100)
  expect([...asked.keys()]).toEqual(['a.lh', 'b.lh', 'soon'])
  loads.loadHierarchy('c.lh', caller.take, caller, 2)
  answer('soon')
  loads.loadHierarchy('window.lh', caller.take, caller)
  services.step(3)
  expect([...asked.keys()]).toEqual(['a.lh', 'b.lh', 'window.lh'])
  // What a fighter has given away does not count twice.
  answer('a.lh')
  services.step(3)
  expect([...asked.keys()]).toEqual(['b.lh', 'window.lh'])
  answer('b.lh')
  services.step()
  for (const name of ['window.lh', 'c.lh']) answer(name)
  expect(started).toHaveLength(5)
  expect(caller.got).toEqual(['soon', 'a.lh', 'b.lh', 'window.lh', 'c.lh'])
})

test('a failed load is told, blocks nothing, and is tried again at the next request', () => {
  const caller = user()
  for (const name of ['a', 'b']) loads.loadHierarchy(`resources/ui/${name}.lh`, caller.take, caller)
  services.step(2)
  for (const name of ['a', 'b']) answer(`resources/ui/${name}.lh`, false)
  expect(caller.got).toEqual([undefined, undefined])
  loads.loadTexture('p', caller.take, caller)
  loads.loadHierarchy('resources/ui/a.lh', caller.take, caller)
  services.step(2)
  answer('resources/ui/a.lh')
  expect(caller.got.at(-1)).toBe('resources/ui/a.lh')
  expect(started).toHaveLength(4)
})

test('a file that comes late, after a failure, reaches all who still want it, but one that was only loaded ahead is given up', () => {
  const [caller, other] = [user(), user()]
  loads.loadTexture('p', caller.take, caller)
  loads.loadTexture('ahead', caller.take, caller, 0)
  services.step(2)
  const late = asked.get('p')!
  late(null)
  answer('ahead', false)
  expect([...asked.keys()]).toEqual(['p'])
  loads.loadTexture('p', other.take, other)
  late(resource('p'))
  expect([caller.got, other.got]).toEqual([[undefined, undefined, 'p'], ['p']])
  services.step(2)
  for (const name of ['a', 'b', 'c', 'd']) loads.loadTexture(name, caller.take, caller)
  services.step(4)
  expect([...asked.keys()]).toEqual(['p', 'a', 'b', 'c', 'd'])
})

test('a file that arrives after its last user has gone is dropped', () => {
  const caller = user()
  loads.loadTexture('p', caller.take, caller)
  services.step()
  const late = asked.get('p')!
  loads.removeLoader('p', caller.take, caller)
  services.step(3)
  late(resource('p'))
  expect([caller.got, freed]).toEqual([[], ['p']])
})

test('two files are loaded ahead at a time, also after a second log-in has asked for one that was still on its way', () => {
  for (let logIns = 0; logIns < 2; logIns++) {
    loads.preLoad('a', PreloadType.texture)
    services.step(6)
  }
  answer('a')
  for (const url of ['b', 'c', 'd']) loads.preLoad(url, PreloadType.texture)
  services.step(12)
  expect(started).toEqual(['a', 'd', 'c'])
})
