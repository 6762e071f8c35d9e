/*
 * Runs effects against a test world whose frames and file deliveries are driven by hand. `open`
 * sets up one figure row and gives helpers to create an effect, skip its loading and measure its
 * life. The tests follow an effect through loading, playing, ending and reuse from the pool, then
 * cover bullet flights, the attach modes and the waiting list.
 */
import { expect, test, vi } from 'vitest'
import { type Effect3D, Node3D, type Plane3D } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import { type TestFigure, testWorld3d } from '#testing/testWorld3d'
import type { EffectHost } from './attachModes'
import { BulletEffect } from './bulletEffect'
import type { Tl3DEffect } from './tl3DEffect'

const at = (x: number, y: number, z: number) => ({ x, y, z })
/**
 * Adding 0 turns -0 into 0, since `toEqual` tells the two apart.
 */
const rounded = ({ x, y, z }: { x: number; y: number; z: number }) => [x, y, z].map(value => +value.toFixed(3) + 0)
const particlesOf = (effect: Tl3DEffect) => effect.children[0] as Effect3D

function open(figure: Omit<TestFigure, 'id'>) {
  const screen = testWorld3d([{ id: 1, ...figure }])
  // The second argument ties the effect to battle type 1, whose speed is `dataHub.battleSpeed[1]`.
  const create = () => managerHub.effectManager.create(1, 1)!
  return {
    ...screen,
    create,
    /** An effect whose instance is built, so that no load is part of its time. */
    built(): Tl3DEffect {
      // A first use loads and builds the instance. Giving the effect back puts it in the pool, so
      // the second `create` returns it ready to play.
      const effect = create()
      effect.play()
      screen.services.step(1, 1)
      effect.dispose()
      return create()
    },
    /** Real milliseconds until the effect ends, in steps of 10; null when it doesn't within 5 s. */
    lifeOf(effect: Tl3DEffect): number | null {
      let hasEnded = false
      effect.setCompleteCallBack(() => (hasEnded = true))
      // A life is found only to the next multiple of 10, so the expected values are multiples of
      // 10 too.
      for (let time = 10; time <= 5000; time += 10) {
        screen.services.step(1, 10)
        if (hasEnded) return time
      }
      return null
    },
  }
}

// A time given to `play` wins over the row's play time, and the battle speed divides it: 1000 at
// speed 2 lasts 500 real ms. With both at 0, the effect doesn't end by itself.
test.each([
  { playTime: 1000, asked: 0, speed: 1, life: 1000 },
  { playTime: 1000, asked: 500, speed: 1, life: 500 },
  { playTime: 1000, asked: 0, speed: 2, life: 500 },
  { playTime: 0, asked: 0, speed: 1, life: null },
])('play time $playTime, asked for $asked at speed $speed: lives $life ms', ({ playTime, asked, speed, life }) => {
  const { built, lifeOf } = open({ playTime })
  dataHub.battleSpeed[1] = speed
  const effect = built()
  effect.play(asked)
  expect(particlesOf(effect)).toMatchObject({ speed, isSeen: true })
  expect(lifeOf(effect)).toBe(life)
  // An effect that ends returns to the pool without a call to `dispose`.
  expect(effect.isInPool).toBe(life !== null)
})

// Type 2 makes a bullet. The row's scale is in tenths, so 12 becomes 1.2, but type 3 keeps scale
// 1. Type 4 and the unknown id 5 give null, with one log entry between them.
test('what is made depends on the type of the figure', () => {
  testWorld3d([1, 2, 3, 4].map(type => ({ id: type, type, scale: '12,12,12' })))
  const log = vi.spyOn(managerHub, 'log').mockImplementation(() => {})
  const made = [1, 2, 3, 4, 5].map(id => managerHub.effectManager.create(id))
  expect(made.map(effect => effect && [effect instanceof BulletEffect, effect.scale.x])).toEqual([
    [false, 1.2],
    [true, 1.2],
    [false, 1],
    null,
    null,
  ])
  expect(log).toHaveBeenCalledTimes(1)
})

test.each(['arrives', 'fails'])('a slow load that %s counts against the life', outcome => {
  const { create, files, services, deliver, arrive, lifeOf } = open({ playTime: 600 })
  // Without the prepared files, the load stays open until the test answers it.
  files.clear()
  const effect = create()
  effect.play()
  // 800 ms pass during the load, more than the 600 ms of life. A late file may still start the
  // effect, but it ends on the next tick. A failed load never plays, yet still reports its end, so
  // a caller that waits for it is not left hanging.
  services.step(8, 100)
  if (outcome === 'arrives') deliver(1)
  else arrive('1.3d', null)
  expect(effect.isPlaying).toBe(outcome === 'arrives')
  expect(lifeOf(effect)).toBe(10)
})

test('an effect given back while it loads starts normally the next time', () => {
  const { create, files, services, deliver, lifeOf } = open({ playTime: 300 })
  files.clear()
  const effect = create()
  effect.setPosition(1, 2, 3)
  effect.play()
  services.step()
  effect.dispose()
  // The file arrives after the effect was given back. It must neither start the pooled effect nor
  // use up time of its next life, which is again the full 300 ms.
  deliver(1)
  expect(create()).toBe(effect)
  expect([effect.isPlaying, rounded(effect)]).toEqual([false, [0, 0, 0]])
  effect.play()
  expect(lifeOf(effect)).toBe(300)
})

test('an effect that its end callback gives back and takes again goes on in its new use', () => {
  const { built, create, services } = open({ playTime: 100 })
  const effect = built()
  // The pool hands the same object out again inside the callback. Whatever runs after the callback
  // must therefore not stop or clear the new run. Its 5000 ms keep it from ending by itself within
  // the test.
  effect.setCompleteCallBack(() => {
    effect.dispose()
    create().play(5000)
  })
  effect.play()
  services.step(10)
  expect(effect.isPlaying).toBe(true)
})

// A null name stands for a failed load. It ends the wait like a picture does, but then neither
// picture is put on the effect.
test.each([{ name: {} }, { name: null }])('the effect of an elf waits for both pictures and is not kept: %o', ({ name }) => {
  const { built, services, arrive } = open({ playTime: 1000 })
  const effect = built()
  // An empty object is enough as a picture, because the test compares identity only.
  const role = {}
  effect.setSpecialMatrialTexture(11, 12)
  effect.play()
  services.step(3)
  arrive('resources/ui/outPic/jinglingjineng/11.png', role)
  expect(effect.isPlaying).toBe(false)
  arrive('resources/ui/outPic/jinglingjineng/12.png', name)
  expect(effect.isPlaying).toBe(true)
  expect((effect.find('role') as Plane3D).picture).toBe(name && role)
  effect.dispose()
  // Its instance carries the pictures of one elf, so it is destroyed rather than pooled for
  // another.
  expect(effect.destroyed).toBe(true)
})

// 600 in the row means 6 units a second, so 3 units take 500 ms; a row with 0 falls back to the
// same speed. Only ground distance counts: straight up ends on the first tick. An arc takes 500 ms
// even over 9 units, a delay is added on top, and a play time of 200 cuts the flight short.
test.each([
  { name: 'three units', target: at(3, 1, 0), life: 500 },
  { name: 'no speed in its row', row: { bulletSpeed: 0 }, target: at(0, 0, 3), life: 500 },
  { name: 'straight up', target: at(0, 5, 0), life: 10 },
  { name: 'a short life', row: { playTime: 200 }, target: at(3, 0, 0), life: 200 },
  { name: 'a delay', target: at(3, 0, 0), life: 700, prepare: (bullet: BulletEffect) => bullet.setDelayTime(200) },
  { name: 'an arc', target: at(9, 0, 0), life: 500, prepare: (bullet: BulletEffect) => bullet.setNeedCurve() },
  { name: 'held', target: at(3, 0, 0), life: null, prepare: (bullet: BulletEffect) => bullet.setDelayMove() },
])('a bullet with $name ends after $life ms', ({ row, target, life, prepare }) => {
  const { built, lifeOf } = open({ type: 2, bulletSpeed: 600, ...row })
  const bullet = built() as BulletEffect
  bullet.initTarget(at(0, 0, 0), target)
  // Comes after `initTarget`, because `setNeedCurve` uses the distance and yaw found there, and
  // before `play`, which starts the flight.
  prepare?.(bullet)
  bullet.play()
  expect(lifeOf(bullet)).toBe(life)
})

test('a bullet points and flies along its line, and ends on its target', () => {
  const { create, services } = open({ type: 2, bulletSpeed: 500 })
  const bullet = create() as BulletEffect
  let end: number[] = []
  // The ground distance is 5, from 3 along x and 4 along z, so at 5 units a second the flight
  // takes one second.
  bullet.initTarget(at(1, 1, 0), at(-2, 3, 4))
  // Read inside the callback, because a return to the pool resets the position.
  bullet.setCompleteCallBack(() => (end = rounded(bullet)))
  bullet.play()
  // One of the six frames goes by before the flight starts. The other five cover half of it: x 1 -
  // 1.5, y 1 + 1, z 0 + 2.
  services.step(6, 100)
  expect([rounded(bullet), rounded(bullet.right)]).toEqual([
    [-0.5, 2, 2],
    [-0.6, 0, 0.8],
  ])
  services.step(5, 100)
  expect(end).toEqual([-2, 3, 4])
})

const [SAME, MIRRORED, VIEW] = [
  [1, 1, 1],
  [-1, 1, 1],
  [2, 2, 2],
]

// One row for each case of a mode. Code 18 is not in the table, so its effect gets no parent and
// stays at 0.
test.each([
  // code, parent, position, scale, what else differs
  [0, 'instance', [1, 2, 3], SAME, {}],
  [0, 'instance', [7, 7, 7], SAME, { position: at(7, 7, 7) }],
  [12, 'instance', [0, 0, 0], SAME, { isTurned: true }],
  [21, 'container', [1, 2, 3], SAME, {}],
  [1, 'bone', [0, 0, 0], SAME, {}],
  [13, 'bone', [0, 0, 0], SAME, { isTurned: true }],
  [26, 'bone', [1, 2, 3], SAME, {}],
  [2, 'container', [0, 0, 0], VIEW, { isTurned: true }],
  [17, 'container', [0, 0, 0], SAME, {}],
  [24, 'container', [0, 0, 0], SAME, {}],
  [20, 'container', [5, 0.5, -2], SAME, {}],
  [3, 'scene', [10, 20, 30], VIEW, { isTurned: true }],
  [8, 'scene', [10, 20, 30], SAME, {}],
  [9, 'scene', [6, 3, 3], SAME, {}],
  [9, 'scene', [1, 2, 3], SAME, { bone: 'missing' }],
  [5, 'scene', [5, 2, 8], SAME, { target: at(4, 9, 5) }],
  [11, 'scene', [0, 0.5, 2], SAME, {}],
  [4, 'scene', [1, 2, 3], SAME, {}],
  [10, 'scene', [1, 2, 3], SAME, {}],
  [10, 'scene', [-1, 2, 3], MIRRORED, { isEnemy: true }],
  [25, 'scene', [1, 2.5, 5], SAME, {}],
  [22, 'scene', [2, 3, 4], SAME, {}],
  [23, 'scene', [5, 2, 3], SAME, { target: at(4, 0, 0) }],
  [23, 'scene', [-3, 2, 3], MIRRORED, { target: at(-4, 0, 0) }],
  [18, undefined, [0, 0, 0], SAME, {}],
] as [number, string | undefined, number[], number[], Record<string, never>][])(
  'attach mode %i puts an effect under the %s at %o',
  (parentType, parent, place, scale, { position, target, isEnemy = false, isTurned = false, bone: name = 'bone' }) => {
    // Offsets are in thousandths and fixed places in hundredths, so the offset reads as (1, 2, 3)
    // and the enemy's place as (-1, 2, 3).
    const screen = open({ parentType, bone: name, offset: '1000,2000,3000', bulletSlot: '100,200,300,400|-100,200,300' })
    screen.scene({ sceneRoot: screen.sceneRoot })
    // The row with the missing bone writes a log entry, which is kept out of the test output.
    vi.spyOn(managerHub, 'log').mockImplementation(() => {})
    const [instance, container, bone] = ['instance', 'container', 'bone'].map(name => new Node3D(name))
    bone.setPosition(5, 1, 0)
    // The view's methods return easily told apart values, so a wrong source shows in the result.
    // The tenfold offset, for example, marks the modes that go through `getOffsetPos`.
    const view: EffectHost = {
      addEffect: (effect, name, inContainer) => (name ? bone : inContainer ? container : instance).addChild(effect),
      getBone: name => (name === 'bone' ? bone : null),
      getOffsetPos: ({ x, y, z }) => at(x * 10, y * 10, z * 10),
      getPosition: () => at(0, 0.5, 2),
      getRotation: () => at(0, 30, 0),
      getScale: () => at(2, 2, 2),
    }
    const effect = screen.create()
    managerHub.effectManager.updateEffect(view, { isEnemy, getPosition: view.getPosition }, effect, 1, target, position)
    // A turn is checked only as a positive y rotation, because the random modes have no fixed
    // angle.
    expect([effect.parent?.name, rounded(effect), rounded(effect.scale), effect.rotation.y > 0]).toEqual([
      parent,
      place,
      scale,
      isTurned,
    ])
  },
)

test('queued effects start on every second frame, except one that was given back', () => {
  const { built, services } = open({})
  const effects = [built(), built(), built(), built()]
  // The first effect is queued twice, but can count only once among those playing.
  for (const effect of [...effects, effects[0]]) managerHub.effectManager.addToWaitingList(effect)
  effects[1].dispose()
  const playing = Array.from({ length: 6 }, () => {
    services.step()
    return effects.filter(effect => effect.isPlaying).length
  })
  // One more plays after frames 2, 4 and 6. The effect that was given back is skipped without
  // costing a turn; otherwise only two would play by frame 6.
  expect(playing).toEqual([0, 1, 1, 2, 2, 3])
})
