/*
 * Builds nodes, figures and effects in memory and asks them for places, poses and ages, with
 * nothing that draws. The tests share the one world, so the hook before each of them empties it
 * down to the main camera and hangs a new scene under the root. Time is moved by hand, through
 * world.step or the step of the services, which makes every pose a matter of plain sums. Figures
 * are written as a GLB file and read back on the spot.
 */
import { beforeEach, expect, test } from 'vitest'
import { writeGlb } from '#content/figures/glb'
import type { Clip } from '#content/figures/rig/bake'
import { createNodeServices } from '../node'
import { stage } from '../stage'
import { tweens } from '../tweens'
import { Effect3D } from './effect3d'
import { drawEffect } from './effects/recipes'
import type { Hierarchy } from './figure'
import { Node3D } from './node3d'
import { Plane3D } from './plane3d'
import { readHierarchy } from './view/hierarchyFile'
import { world } from './world'

let scene: Node3D

beforeEach(() => {
  // The camera has to survive: world makes it once, and the tests on places use it.
  for (const child of world.root.children) if (child !== world.mainCamera) child.destroy()
  scene = world.root.addChild(new Node3D('scene'))
  stage.fit(720, 1280)
})

/** A pyramid on one bone that rises while it attacks. */
async function tinyFigure(): Promise<Hierarchy> {
  const vertex = (x: number, y: number, z: number) => ({
    position: [x, y, z] as [number, number, number],
    normal: [x, y - 0.5, z] as [number, number, number],
    colour: [1, 0.5, 0.2] as [number, number, number],
    weights: { hips: 1 },
    gloss: 0,
    glow: 0,
    line: 1,
  })
  const vertices = [vertex(-1, 0, 0), vertex(1, 0, 0), vertex(0, 0, 1), vertex(0, 2, 0)]
  // The hips start and end at height 1 and reach 1 + height halfway. hit_GD stays 0.5 above them,
  // so it is at 1.5 in rest and at 1 + 2 + 0.5 = 3.5 in the middle of the attack.
  const rise = (name: string, length: number, height: number): Clip => {
    const track = (y: number[]) => ({
      rotation: y.map(() => [0, 0, 0, 1] as [number, number, number, number]),
      position: y.map(v => [0, v, 0] as [number, number, number]),
      scale: y.map(() => [1, 1, 1] as [number, number, number]),
    })
    return {
      name,
      times: [0, length / 2, length],
      tracks: { hips: track([1, 1 + height, 1]), hit_GD: track([0.5, 0.5, 0.5]) },
    }
  }
  const file = await writeGlb('m1', {
    rig: {
      bones: [
        { name: 'hips', parent: null, at: [0, 1, 0] },
        { name: 'hit_GD', parent: 'hips', at: [0, 1.5, 0] },
      ],
    } as never,
    meshes: [{ name: 'body', mesh: { vertices, triangles: [0, 1, 3, 1, 2, 3, 2, 0, 3, 0, 2, 1] } }],
    clips: [rise('stand', 1, 0), rise('attack', 0.4, 2), rise('die', 0.4, -1)],
  })
  return readHierarchy(new Uint8Array(file).buffer)
}

test('nodes are found by name and path, hide with their parents and end together', () => {
  const arm = scene.addChild(new Node3D('arm'))
  const hand = arm.addChild(new Node3D('hand'))
  const other = scene.addChild(new Node3D('hand'))
  // The search goes down into arm before it comes to the second child of the scene, while
  // childByName looks at direct children only. Both nodes have the same name to show the
  // difference.
  expect(scene.find('hand')).toBe(hand)
  expect(scene.childByName('hand')).toBe(other)
  expect([scene.childByPath('arm/hand'), scene.childByPath('leg/hand')]).toEqual([hand, null])
  expect(scene.descendants()).toEqual([arm, hand, other])
  arm.active = false
  // Being active is a node's own flag, which a hidden parent leaves alone. Whether it is shown
  // depends on its parents too.
  expect([hand.active, hand.isShownIn(world.root), other.isShownIn(world.root)]).toEqual([true, false, true])
  arm.destroy()
  expect([arm.destroyed, hand.destroyed, other.destroyed, scene.children.length]).toEqual([true, true, false, 1])
  // A destroyed node cannot be hung up again; the call leaves the children as they were.
  scene.addChild(hand)
  expect(scene.children).toEqual([other])
})

test('places of the world lie where the screen shows them, on every shape of screen', () => {
  const at = (x: number, z: number) => {
    const { x: left, y } = world.mainCamera.toStage({ x, y: 0, z })
    return [Math.round(left), Math.round(y)]
  }
  expect([at(0, 0), at(0, 6), at(-4, 0), at(4, 0)]).toEqual([
    [360, 717],
    [360, 924],
    [44, 717],
    [676, 717],
  ])
  // The screen grows by 320 in height and none in width. Left and right stay, and everything moves
  // down by half of that: 717 becomes 877 and 924 becomes 1084.
  stage.fit(720, 1600)
  expect([at(-4, 0), at(0, 6)]).toEqual([
    [44, 877],
    [360, 1084],
  ])
})

test('a mirrored pose looks the other way, and axes follow the node', () => {
  const normal = scene.addChild(new Node3D())
  normal.setRotation(-25, 0, 0)
  const mirrored = scene.addChild(new Node3D())
  mirrored.setScale(-1, -1, -1)
  // 155 is -25 plus a half turn about x. The half turn flips y and z, the scale of -1 flips all
  // three, and together only x is left mirrored, so the tip differs from the normal one in the
  // sign of x alone.
  mirrored.setRotation(155, 0, 0)
  const tip = (node: Node3D) => {
    const point = node.addChild(new Node3D())
    point.setPosition(1, 2, 0.5)
    return point.worldPosition()
  }
  const [a, b] = [tip(normal), tip(mirrored)]
  expect(b.x).toBeCloseTo(-a.x)
  expect(b.y).toBeCloseTo(a.y)
  expect(b.z).toBeCloseTo(a.z)
  // A quarter turn about y carries the forward axis from +z to +x, and the right axis from +x to
  // -z.
  normal.setRotation(0, 90, 0)
  expect(normal.forward.x).toBeCloseTo(1)
  expect(normal.right.z).toBeCloseTo(-1)
})

test('a tween of 1 ms moves a scene with the next frame', () => {
  const services = createNodeServices()
  tweens.to(scene, { x: 300 }, 1)
  // Starting a tween changes nothing yet. The value moves with the step, and 1 ms is over within
  // the first one.
  expect(scene.x).toBe(0)
  services.step()
  expect(scene.x).toBe(300)
})

test('copies of a figure move on their own, go back to rest, and stay down when they die', async () => {
  const file = await tinyFigure()
  const [first, second] = [scene.addChild(file.create()), scene.addChild(file.create())]
  expect(first.name).toBe('m1')
  expect([first.animator!.has('attack'), first.animator!.has('skill_01')]).toEqual([true, false])
  const height = (figure: Node3D) => Math.round(figure.find('hit_GD')!.worldPosition().y * 100) / 100

  first.animator!.play('attack')
  // An unknown name is ignored, so the attack must go on undisturbed.
  first.animator!.play('nothing of that name')
  // 200 ms is the middle of the 400 ms attack, where the point is at 3.5. The second copy stays at
  // 1.5, since the copies share the file but not the pose.
  world.step(200)
  expect([height(first), height(second)]).toEqual([3.5, 1.5])
  first.animator!.speed = 0
  world.step(1000)
  expect(height(first)).toBe(3.5)
  first.animator!.speed = 1
  // 200 + 250 ms is past the end of the attack at 400, so the figure changes to stand by itself.
  // The next 200 ms leave time for the pose to settle.
  world.step(250)
  expect(first.animator!.state).toBe('stand')
  world.step(200)
  expect(height(first)).toBe(1.5)

  second.animator!.play('die', 0.15)
  // A hidden scene still hangs under the root, so world.step goes on moving its figures. The
  // second passes the end of the 400 ms clip unseen and must not return to stand.
  scene.active = false
  for (let i = 0; i < 10; i++) world.step(100)
  scene.active = true
  world.step(33)
  expect(second.animator!.state).toBe('die')

  const running = world.moving.size
  second.destroy()
  // A figure that ends must leave world.moving too, or the world would go on holding it and asking
  // it at each step.
  expect(world.moving.size).toBe(running - 1)
})

test('a blow right after a blow takes over the pose, also from itself', async () => {
  const file = await tinyFigure()
  const figure = scene.addChild(file.create())
  const height = () => figure.find('hit_GD')!.worldPosition().y
  figure.animator!.play('attack')
  world.step(200)
  const top = height()
  for (let blow = 0; blow < 4; blow++) {
    figure.animator!.trigger('attack')
    // Without a blend from the pose of the moment, the new attack would drop the point from 3.5 to
    // 1.5 here. After 200 ms in all it is at the top again, ready for the next round.
    world.step(1)
    expect(height()).toBeGreaterThan(top - 0.1)
    world.step(199)
    expect(height()).toBeCloseTo(top)
  }
})

test('every mesh of a figure has a look of its own', async () => {
  const file = await tinyFigure()
  const [look, otherLook] = [file.create(), file.create()].map(figure => figure.childByName('body')!.look!)
  look.u_Alpha = 0.5
  look.u_LightX = -1
  expect([otherLook.u_Alpha, otherLook.u_LightX]).toEqual([1, 1])
})

test('an effect is what its age says, whatever happened before', () => {
  const draw = (effect: Effect3D) => {
    const sprites: unknown[][] = []
    // All three ways to put a sprite go into one list, and seconds stays 0, so two drawings differ
    // only by what the effect's age changes.
    const put = (...sprite: unknown[]) => sprites.push(sprite)
    if (effect.isSeen) drawEffect(effect.file, effect.age, { seconds: 0, air: put, ground: put, place: put })
    return sprites
  }
  const parts = [{ draw: 'hit' as const }, { draw: 'heal' as const, at: 200 }]
  const effect = scene.addChild(new Effect3D('effect', { length: 1300, parts }))
  const fresh = draw(effect)
  expect(fresh.length).toBeGreaterThan(10)
  effect.speed = 2
  world.step(150)
  // Speed 2 turns 150 ms into an age of 300. The pause then holds that age for 500 ms, and the
  // first play goes on from there.
  expect(effect.age).toBe(300)
  effect.pause()
  world.step(500)
  effect.play()
  expect(effect.age).toBe(300)
  // Playing what already plays starts it over, so it draws the same as when it was new. The 700 ms
  // that follow count as 1400, past the length of 1300.
  effect.play()
  expect(draw(effect)).toEqual(fresh)
  world.step(700)
  expect(draw(effect)).toEqual([])
  effect.play()
  effect.stop()
  expect(draw(effect)).toEqual([])
  effect.destroy()
  expect(world.effects.has(effect)).toBe(false)
})

test('an effect with a cut-in has room for two pictures, the right way round on either side', () => {
  const planes = world.planes.size
  const effect = scene.addChild(new Effect3D('effect', { length: 1000, cutIn: true, parts: [] }))
  const band = effect.childByName('bj')!
  const name = () => band.childByPath('name') as Plane3D
  expect(name()).toBeInstanceOf(Plane3D)
  // Halfway through the 1000 ms the band is in the middle of the screen.
  world.step(500)
  expect(Math.abs(band.worldPosition().x)).toBeLessThan(1)
  // The parent is mirrored now, yet after a step the right axis of the name still points to +x in
  // the world, so its picture does not read backwards.
  effect.setScale(-1, 1, 1)
  world.step(1)
  expect(name().right.x).toBeCloseTo(1)
  // 500 + 1 + 600 ms is more than the length of 1000, and the band hides.
  world.step(600)
  expect(band.active).toBe(false)
  effect.destroy()
  expect(world.planes.size).toBe(planes)
})
