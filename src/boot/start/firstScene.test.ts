import { beforeEach, expect, test, vi } from 'vitest'
import { usePlatform } from '#core/platform'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { loadFirstScene } from './firstScene'

let services: NodeServices
/** Answers of files on their way. */
let coming: (() => void)[]
const showLoadingView = vi.fn()
const enter = vi.fn()

beforeEach(() => {
  services = createNodeServices()
  usePlatform(services)
  coming = []
  const load = (_url: string, done: () => void) => coming.push(done)
  publishHubs({
    managerHub: {
      hasScreen: true,
      showLoadingView,
      loaderManager: { loadHierarchy: load, loadSpriteSheet: load, loadTexture: load, removeLoader() {} },
      newlyGuideManager: { getOpeningFiles: () => ['opening.lh', 'opening.atlas'] },
    } as never,
    dataHub: { isFirstInit: true, selfPlayerInfo: { currentGateId: 0 } } as never,
    configHub: {
      gateTemplateList: { getListAfter: () => [{ mapId: 1 }] },
      mapTemplateList: { getInfo: () => ({ getPictures: () => ['map.png'] }) },
    } as never,
  })
  vi.clearAllMocks()
  loadFirstScene(enter)
})

test('files that come soon hold nobody up', () => {
  services.step(10)
  for (const arrive of coming) {
    expect(enter).not.toHaveBeenCalled()
    arrive()
  }
  services.step(2000)
  expect([enter.mock.calls.length, showLoadingView.mock.calls.length]).toEqual([1, 0])
})

test('on a slow line the player sees that something loads, and enters in the end whatever is missing', () => {
  services.step(60)
  expect([enter.mock.calls.length, showLoadingView.mock.calls.length]).toEqual([0, 1])
  services.step(600)
  for (const arrive of coming) arrive()
  expect([enter.mock.calls.length, showLoadingView.mock.calls.length]).toEqual([1, 1])
})
