import { expect, test, vi } from 'vitest'
import { managerHub } from '#hubs'
import { testScene } from '#testing/testWorld3d'
import { PreLoadController } from './preLoadController'

test('each effect plays once and then waits in the cache; endless and unknown ones do not hold the end up', () => {
  const figures = [{ id: 1, playTime: 200 }, { id: 2, type: 2, bulletSpeed: 2000 }, { id: 3 }]
  const roles = [
    { id: 10, usedEffectList: '1,2' },
    { id: 11, usedEffectList: '2,3,99' },
  ]
  const { screen, context } = testScene(figures, { roles })
  const showLoading = vi.spyOn(managerHub, 'showLoading')
  const done = vi.fn()
  const preload = new PreLoadController(context)
  preload.setCompleteCallBack(done)
  preload.addToFirstPreLoadListByHeroIds([10, 11, 12])
  screen.services.step(30)
  preload.addToFirstPreLoadListByHeroIds([])
  expect([showLoading.mock.calls.flat(), done.mock.calls.length]).toEqual([[0, 25, 50, 75], 1])
  expect(figures.map(({ id }) => managerHub.effectManager.create(id, 1)!.isFromCache)).toEqual([true, true, true])
})
