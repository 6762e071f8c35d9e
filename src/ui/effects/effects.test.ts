/*
 * Checks when screen effects and motion figures end, and what becomes of their files and nodes.
 * Time and loading stand under the tests' control: play and figureOf create and request, arrive
 * delivers the prefab, and services.step moves the clock. Each test gets a new screen from
 * beforeEach, with three figures in its table.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { dataHub, managerHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { SpineEffect } from './spineEffect'

/**
 * The motion "show" ends after 500 ms, before the 800 of FLASH, so there it is the figure's play
 * time that decides the end. "idle" loops and does not stop by itself.
 */
const anims = { show: { length: 500, tracks: [] }, idle: { length: 300, loop: true, tracks: [] } }
const figure = (id: number, playTime: number) => ({ id, path: `resources/res/spine/${id}.lh`, playTime })
const [FLASH, GLOW, OTHER] = [1, 2, 3]

let screen: ReturnType<typeof testScreen>
beforeEach(() => {
  const figures = rows(FigureTemplateInfo, figure(FLASH, 800), figure(GLOW, 0), figure(OTHER, 0))
  screen = testScreen({ tables: { figureTemplateList: figures } })
})

const arrive = (id: number) => screen.arrive(figure(id, 0).path, prefabNode('', { anims, auto: 'idle' }))
const play = (id: number, lifeTime?: number) => {
  const effect = managerHub.effectManager.createUIEffect(id)!
  effect.setParent(screen.root)
  effect.play(lifeTime)
  screen.services.step()
  return effect
}

test.each([
  [FLASH, undefined, 800],
  [FLASH, 1500, 1500],
  [GLOW, undefined, Number.POSITIVE_INFINITY],
])('effect %i played for %s lives %s ms from the moment it is there', (id, lifeTime, lives) => {
  const ended = vi.fn()
  const effect = play(id, lifeTime)
  effect.setCompleteCallBack(ended)
  // 2000 ms go by without the file. An effect's ticks begin in its loaded method, so even the 800
  // ms of FLASH are not used up here.
  screen.services.step(20, 100)
  arrive(id)
  // An endless life is watched for 5000 ms. With 800, seven steps reach 700 and the effect still
  // lives; the eighth makes 800, which is no longer below its life time.
  const most = Math.min(lives, 5000)
  screen.services.step(most / 100 - 1, 100)
  expect([effect.destroyed, ended.mock.calls.length]).toEqual([false, 0])
  screen.services.step(1, 100)
  expect(effect.destroyed).toBe(lives < 5000)
  expect(ended.mock.calls).toEqual(lives < 5000 ? [[effect]] : [])
})

test('an effect releases its file when the node that holds it is destroyed', () => {
  const effect = play(FLASH)
  arrive(FLASH)
  screen.root.destroy()
  screen.services.step(5)
  expect([effect.destroyed, screen.loaded.size]).toEqual([true, 0])
  expect(managerHub.effectManager.createUIEffect(99)).toBeNull()
})

const figureOf = (id: number, battleType = 0) => {
  const spine = new SpineEffect()
  spine.setBattleType(battleType)
  spine.setResId(id)
  screen.services.step()
  return spine
}

test('a figure tells of its end once its time has passed and it stands still, at the speed of its battle', () => {
  for (const [speed, time] of [
    [1, 800],
    [2, 400],
  ]) {
    dataHub.battleSpeed[1] = speed
    const ended = vi.fn()
    const spine = figureOf(FLASH, 1)
    // The file may not be there yet: the motion's name is kept, and loaded starts it later.
    spine.play('show', false, ended, spine, true)
    if (screen.waiting.length) arrive(FLASH)
    // At speed 1 this is 15 steps, 750 of 800 ms. At speed 2 it is 7 steps, 350 ms that count as
    // 700.
    screen.services.step(time / 50 - 1, 50)
    expect([ended.mock.calls.length, spine.getAnimName()]).toEqual([0, 'show'])
    screen.services.step(2, 50)
    expect([ended.mock.calls.length, spine.destroyed]).toEqual([1, true])
  }
})

test('a figure that loops has no end; another one takes its place when it is there', () => {
  const ended = vi.fn()
  const spine = figureOf(FLASH)
  arrive(FLASH)
  expect(spine.getAnimName()).toBe('idle')
  spine.play('idle', true, ended)
  // 3000 ms are far beyond the play time of 800, but the end also needs a stopped animator, which
  // a loop does not give.
  screen.services.step(30, 100)
  expect(ended).not.toHaveBeenCalled()
  const before = spine.childAt(0)
  spine.setResId(OTHER)
  // An id without a row returns before the release, so the request for OTHER stays alive and the
  // old figure stays in view until it arrives.
  spine.setResId(99)
  screen.services.step()
  expect(spine.childAt(0)).toBe(before)
  arrive(OTHER)
  expect([spine.childCount, before!.destroyed]).toEqual([1, true])
})
