import { beforeEach, expect, test } from 'vitest'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { usePlatform } from './platform'
import { type Cached, type Pooled, PoolManager } from './poolManager'
import { TickManager } from './time/tickManager'

let services: NodeServices
let pool: PoolManager

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  publishHubs({ configHub: { gameConfig: { isIos: () => false } } as never, dataHub: { battleSpeed: [1, 1, 1] } as never })
  publishHubs({ managerHub: { tickManager: new TickManager() } as never })
  pool = new PoolManager()
  pool.init()
})

class Bubble implements Pooled {
  __poolCount = 2
  destroyed = false
  log = ''
  putInPool() {
    this.log += 'p'
  }
  poolDispose() {
    this.log += 'd'
  }
}

test('plain pools keep what they gave out, once and up to their limit', () => {
  const [a, b, c] = [0, 1, 2].map(() => pool.getItemByClass('k', Bubble))
  const stranger = new Bubble()
  for (const bubble of [a, a, b, c, stranger]) pool.recover('k', bubble)
  expect([a.log, b.log, c.log, stranger.log]).toEqual(['p', 'p', 'd', 'd'])
  expect(pool.getItemByClass('k', Bubble)).toBe(a)
})

class Model implements Cached<{ id: number }> {
  destroyed = false
  disposed = false
  setResInfo() {}
  poolReset() {}
  poolDispose() {
    this.disposed = true
  }
}
const figure = { id: 5 }
const take = (scene: number) => pool.getObjClass('TlModel', Model, figure, scene)
const give = (model: Model, scene: number) => pool.recoverObj('TlModel', model, figure.id, scene)

test('models of the replay scene stay for 30 seconds, and never more than a hundred', () => {
  const loose = take(0)
  give(loose, 0)
  expect(loose.disposed).toBe(true)
  const model = take(2)
  give(model, 2)
  expect(take(2)).toBe(model)
  give(model, 2)
  services.step(29, 1000)
  expect(model.disposed).toBe(false)
  services.step(31, 1000)
  expect(model.disposed).toBe(true)
  const many = Array.from({ length: 101 }, () => take(2))
  for (const taken of many) give(taken, 2)
  services.step(30, 1)
  expect(many.filter(({ disposed }) => disposed)).toHaveLength(1)
})

test('the gate scene is emptied ten seconds after the last request', () => {
  const [idle, fighting] = [take(1), take(1)]
  give(idle, 1)
  pool.clearAllObjCache()
  services.step(1, 9000)
  pool.clearAllObjCache()
  services.step(1, 9000)
  expect(idle.disposed).toBe(false)
  services.step(1, 1000)
  expect(idle.disposed).toBe(true)
  give(fighting, 1)
  expect(fighting.disposed).toBe(true)
})
