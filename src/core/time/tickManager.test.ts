import { beforeEach, describe, expect, test } from 'vitest'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { setErrorHook } from '../errorHook'
import { EventDispatcherBase } from '../eventDispatcherBase'
import { usePlatform } from '../platform'
import { TickManager } from './tickManager'

let services: NodeServices
let ticks: TickManager
let calls: string[]
const errors: unknown[] = []
setErrorHook(error => errors.push(error))

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  publishHubs({ dataHub: { battleSpeed: [1, 2, 1] } as never })
  ticks = new TickManager()
  calls = []
  errors.length = 0
})

const named = (name: string, also?: () => void) => () => {
  calls.push(name)
  also?.()
}
const frame = () => {
  calls = []
  services.step()
  return calls.join('')
}

describe('frame tick', () => {
  test('the newest runs first; what is added or removed meanwhile waits or is skipped', () => {
    const owner = {}
    const a = named('a')
    const late = named('d')
    const c = named('c', () => {
      ticks.addTick(late, owner)
      ticks.removeTick(a, owner)
    })
    for (const tick of [a, named('b'), c]) ticks.addTick(tick, owner)
    expect(frame()).toBe('cb')
    expect(frame()).toBe('dcb')
  })

  test('a pair removed and added again keeps its place and its battle type', () => {
    const owner = {}
    const elapsed: number[] = []
    const timed = (ms: number) => elapsed.push(ms)
    ticks.addTick(timed, owner, 1)
    ticks.addTick(named('b'), owner)
    ticks.removeTick(timed, owner)
    ticks.addTick(timed, owner, 0)
    expect(ticks.containTick(timed, owner)).toBe(0)
    services.step(1, 33)
    expect(elapsed).toEqual([66])
  })

  test('a tick that throws stops no other', () => {
    ticks.addTick(named('a'), {})
    ticks.addTick(() => {
      throw new Error('broken')
    }, {})
    expect([frame(), frame()]).toEqual(['a', 'a'])
    expect(errors).toHaveLength(2)
  })

  test('the rate is told at most twice a second', () => {
    const shown: string[] = []
    ticks.showRate = text => shown.push(text)
    services.step(13, 100)
    expect(shown).toEqual(['FPS:10 AVGFPS:30', 'FPS:10 AVGFPS:30'])
  })
})

describe('events', () => {
  test('a list is spread, a list in a list arrives as one argument', () => {
    const heard: unknown[][] = []
    const dispatcher = new EventDispatcherBase()
    dispatcher.on('a', {}, (...args: unknown[]) => heard.push(args))
    const name: string = 'a'
    for (const payload of [[1, 2], [[1, 2]], 3, undefined]) dispatcher.event(name, payload)
    expect(heard).toEqual([[1, 2], [[1, 2]], [3], []])
  })

  test('listeners may come and go while an event runs, and one that throws stops no other', () => {
    const dispatcher = new EventDispatcherBase()
    const owner = {}
    const second = named('b')
    const first = named('a', () => {
      dispatcher.off('x', owner, second)
      dispatcher.off('x', owner, first)
      dispatcher.on('x', owner, named('d'))
      throw new Error('broken')
    })
    for (const handler of [first, second, named('c')]) dispatcher.on('x', owner, handler)
    dispatcher.event('x')
    expect(calls.join('')).toBe('ac')
    dispatcher.event('x')
    expect(calls.join('')).toBe('accd')
    expect(errors).toHaveLength(1)
  })
})
