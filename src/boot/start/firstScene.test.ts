import { beforeEach, expect, test, vi } from 'vitest'
import { usePlatform } from '#core/platform'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { FirstScene } from './firstScene'

let services: NodeServices
/** Answers of files on their way. */
let coming: (() => void)[]
let held: Set<string>
let scene: FirstScene
let opening: string[]
const showLoadingView = vi.fn()
const enter = vi.fn()

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  coming = []
  held = new Set()
  opening = ['opening.lh', 'opening.atlas']
  const load = (url: string, done: (file: null, params: unknown) => void, target: object, ...[, , params]: unknown[]) => {
    held.add(url)
    coming.push(() => done.call(target, null, params))
  }
  publishHubs({
    managerHub: {
      hasScreen: true,
      showLoadingView,
      loaderManager: {
        ...{ loadHierarchy: load, loadSpriteSheet: load, loadTexture: load },
        removeLoader: (url: string) => held.delete(url),
      },
      newlyGuideManager: { getOpeningFiles: () => opening },
    } as never,
    dataHub: { selfPlayerInfo: { currentGateId: 0, userSex: 1 }, heroInfoList: { getBattleHeroIds: () => [7] } } as never,
    configHub: {
      gateTemplateList: { getListAfter: () => [{ mapId: 1, monsterList: [[8], [8]] }] },
      mapTemplateList: { getInfo: () => ({ getPictures: () => ['map.png'] }) },
      conditionTemplateList: { getValueList: () => [5, 6] },
      monsterTemplateList: { getInfo: (id: number) => ({ roleId: id + 1 }) },
      roleTemplateList: { getInfo: (id: number) => ({ figureId: 10 * id }) },
      figureTemplateList: { getInfo: (id: number) => ({ path: `${id}.glb` }) },
    } as never,
  })
  vi.clearAllMocks()
  scene = new FirstScene(enter)
})

const calls = () => [enter.mock.calls.length, showLoadingView.mock.calls.length]

test('files that come soon hold nobody up', () => {
  services.step(10)
  for (const arrive of coming) {
    expect(enter).not.toHaveBeenCalled()
    arrive()
  }
  expect(calls()).toEqual([1, 0])
  expect([...held]).toEqual(['opening.lh', 'opening.atlas', 'map.png', '50.glb', '70.glb', '90.glb'])
  services.step(2000)
  expect([calls(), held.size]).toEqual([[1, 0], 0])
})

test('on a slow line the player sees that something loads, and enters in the end while the rest still comes', () => {
  services.step(60)
  expect(calls()).toEqual([0, 1])
  services.step(600)
  expect([calls(), held.size]).toEqual([[1, 1], 6])
  for (const arrive of coming) arrive()
  services.step(200)
  expect([calls(), held.size]).toEqual([[1, 1], 0])
})

test('a player who has fought before waits only for the map', () => {
  scene.cancel()
  opening = []
  scene = new FirstScene(enter)
  expect([...held]).toEqual(['map.png'])
})

test('a player who leaves meanwhile does not enter', () => {
  services.step(5)
  scene.cancel()
  for (const arrive of coming) arrive()
  services.step(2000)
  expect([calls(), held.size]).toEqual([[0, 0], 0])
})
