/*
 * Shows battle effects in a grid, one recipe per row and one age per column, so that the course of
 * an effect can be read from left to right. The stage, the 3D world and the effects sheet are
 * awaited in turn, and only then is the scene filled. Effects stand in the 3D scene, while the
 * labels with recipe and ages lie on the 2D stage, so both layouts must keep the same order of
 * rows.
 */
import { Label, stage } from '#engine'
import { PictureFile, wholePicture } from '#engine/2d/picture'
import { Effect3D, Node3D, openWorld, Plane3D, world } from '#engine/3d/index'
import type { EffectRecipe } from '#engine/formats'
import { loadFile, openStage } from './openStage'

// All effects of battles, each at four ages. `?first=5` starts with the sixth.

/** Ages in milliseconds, and the distance below the middle of the row. */
const AGES: [EffectRecipe, number[], number?][] = [
  ['hit', [30, 80, 150, 240]],
  ['slash', [20, 70, 130, 200]],
  ['lightning', [30, 150, 300, 420], 1],
  ['dust', [40, 120, 250, 420]],
  ['slam', [40, 120, 250, 420]],
  ['coins', [120, 300, 500, 850]],
  ['fireball', [200, 300, 400, 500]],
  ['orb', [200, 300, 400, 500]],
  ['ice', [200, 300, 400, 500]],
  ['star', [200, 300, 400, 500]],
  ['arrow', [200, 300, 400, 500]],
  ['heal', [150, 400, 800, 1000], 0.9],
  ['aura', [200, 400, 800, 1200], 0.9],
  ['levelUp', [200, 550, 1000, 1300], 1],
  ['burn', [200, 400, 600, 800], 0.6],
  ['shield', [200, 400, 800, 1200], 0.9],
  ['stun', [200, 400, 800, 1200], 1.6],
  ['poison', [200, 400, 800, 1200], 0.9],
  ['frost', [100, 400, 800, 1200], 0.9],
]
const ROWS = 5

const settings = new URLSearchParams(location.search)
const { frame, loader, screen } = await openStage(true)
await openWorld(screen, frame, loader)
await loadFile(loader, 'resources/res/effect/effects.atlas', 'sheet')

const scene = world.root.addChild(new Node3D('scene'))
/**
 * Two by two pixels of one colour are enough, as the plane stretches them over its whole area.
 */
const canvas = new OffscreenCanvas(2, 2)
const pen = canvas.getContext('2d')!
pen.fillStyle = '#56608a'
pen.fillRect(0, 0, 2, 2)
const ground = scene.addChild(new Plane3D('ground', 40, 40, true))
ground.setRotation(65, 0, 0)
ground.setPosition(0, -139.5, -300)
ground.picture = wholePicture(new PictureFile('', 2, 2, { bitmap: canvas }))

/**
 * `first` counts from 0, so 15 shows the last four recipes, and a value beyond the table leaves
 * the scene without effects.
 */
const first = Number(settings.get('first') ?? 0)
for (const [row, [draw, ages, below = 0]] of AGES.slice(first, first + ROWS).entries()) {
  const height = 6.4 - row * 2.6
  for (const [column, age] of ages.entries()) {
    // The length of 1600 exceeds the oldest age in the table, 1300, so no sample lies past its
    // end.
    const effect = scene.addChild(new Effect3D(draw, { length: 1600, parts: [{ draw }] }))
    // The height is split over y and z by factors whose squares add up to 1, so rows stay 2.6
    // apart along a tilted line. Lightning in row 2 has height 1.2 and `below` 1, which leaves
    // 0.2: y 0.181 and z -0.085. The columns lie at -3.3, -1.1, 1.1 and 3.3, evenly around the
    // middle.
    effect.setPosition(-3.3 + column * 2.2, (height - below) * 0.906, -(height - below) * 0.423)
    effect.age = age
  }
  const label = stage.root.addChild(new Label())
  label.text = `${draw} ${ages.join(' ')}`
  label.color = '#ffffff'
  label.setPosition(12, 110 + row * 206)
}
screen.run(frame)
Object.assign(globalThis, { ready: true })
