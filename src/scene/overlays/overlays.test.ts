import { expect, test } from 'vitest'
import { managerHub } from '#hubs'
import { FRAME, testFightScene } from '#testing/testFightScene'
import { SceneType } from '../sceneContext'

test('the HP bar drops at once and its trail follows in 20 frames; a heal takes the trail along', () => {
  const { add, viewOf, run } = testFightScene()
  const hero = add()
  const bar = viewOf(hero).bloodBar!
  hero.setCurHp(750)
  run(10 * FRAME)
  expect([bar.hpBar.scaleX, bar.trailBar.scaleX]).toEqual([0.75, expect.closeTo(0.875)])
  run(10 * FRAME)
  expect(bar.trailBar.scaleX).toBe(0.75)
  hero.setCurHp(900)
  run(FRAME)
  expect(bar.trailBar.scaleX).toBe(0.9)
  hero.setCurHp(-5)
  expect(bar.hpBar.scaleX).toBe(0)
})

test('a bar is centred over its fighter in the layer of its scene, and shows anger and shield when there are any', () => {
  const { add, viewOf, overlays } = testFightScene([], {}, SceneType.replay)
  const hero = add({ x: 1, z: 2 })
  const monster = add({ isEnemy: true, x: -3 }, fighter => Object.assign(fighter, { angerBarVisible: false }))
  const [bar, enemyBar] = [hero, monster].map(fighter => viewOf(fighter).bloodBar!)
  const head = managerHub.commonUtil.worldPosToUI2DPos({ x: 1, y: 2, z: 2 })
  expect([bar.x, bar.y, overlays()]).toEqual([head.x - 33, head.y, [enemyBar, bar]])
  expect([enemyBar.hpBar.skin, enemyBar.angerBg.visible]).toEqual([expect.stringContaining('jindutiaoH'), false])
  hero.setAngerUpdate(250)
  hero.setShield(30, 60)
  expect([bar.angerBar.scaleX, bar.shieldBar.scaleX, bar.shieldBg.visible]).toEqual([0.25, 0.5, true])
  hero.setShield(0, 0)
  expect(bar.shieldBg.visible).toBe(false)
})

test('a bubble pops once, when its monster has come in', () => {
  const { add, viewOf, run } = testFightScene()
  const boss = add({ x: 5 }, fighter => fighter.setDialog(1))
  const bubble = viewOf(boss).dialog!
  expect(bubble.visible).toBe(false)
  boss.setPosition(3, 0)
  const scales = Array.from({ length: 8 }, () => {
    const { scale } = bubble
    run(FRAME)
    return scale
  })
  expect(scales).toEqual([0, 0.25, 0.5, 0.75, 1, 1.25, 1.1, 1])
  boss.setPosition(4, 0)
  boss.setPosition(2, 0)
  expect([bubble.visible, bubble.scale]).toEqual([true, 1])
})
