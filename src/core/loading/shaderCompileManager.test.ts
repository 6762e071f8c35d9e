import { expect, test } from 'vitest'
import { createNodeServices } from '#engine/node/index'
import { publishHubs } from '#hubs'
import { usePlatform } from '../platform'
import { TickManager } from '../time/tickManager'
import { ShaderCompileManager } from './shaderCompileManager'

test.each([
  [0, 'the first run', 'shader1', 147],
  [1, 'a later run', 'shader2', 74],
])('run %d, %s: reads %s and takes %d frames', (run, _, file, frames) => {
  const services = createNodeServices()
  usePlatform(services)
  if (run) services.storage.set('isFirstCompileShader', 'true')
  const shown: unknown[] = []
  let compiled = 0
  let percent = 0
  publishHubs({
    configHub: { gameConfig: { isNoSdkOrTestSdk: () => false } } as never,
    dataHub: { battleSpeed: [1, 1, 1], gateOutlineData: [1, 2, []] } as never,
  })
  const list = Array.from({ length: 147 }, () => ({ defineNames: [], passIndex: 0, subShaderIndex: 0 }))
  publishHubs({
    managerHub: {
      tickManager: new TickManager(),
      moduleControllers: { compileShader: () => compiled++ },
      showLoading: (share: number) => {
        percent += share
      },
      loaderManager: {
        loadJson(url: string, callback: (lists: unknown) => void, target: object) {
          expect(url).toBe(`resources/res/${file}.json`)
          callback.call(target, { PARTICLESHURIKEN: list, PBR: list })
        },
      },
      uiManager: { addLoginOpenPanel: (...args: unknown[]) => shown.push(args) },
    } as never,
  })
  const manager = new ShaderCompileManager()
  let done = false
  manager.setCompleteCallBack(() => {
    done = true
  }, {})
  manager.startCompile()
  services.step(frames - 1)
  expect([done, manager.isInParseShader, shown]).toEqual([false, true, []])
  services.step()
  expect([done, manager.isInParseShader, compiled, shown]).toEqual([true, false, 147, [[62, [1, 2, []]]]])
  expect(percent).toBeCloseTo(20, 0)
  expect(services.storage.get('isFirstCompileShader')).toBe('true')
})
