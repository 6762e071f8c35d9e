import { Image2D, ScrollPanel, stage, startSettings } from '#engine'
import { Effect3D, type Hierarchy, Node3D, openWorld, world } from '#engine/3d/index'
import { film } from '../gallery/film'
import { loadFile, openStage } from '../gallery/openStage'
import { count, countCalls, image, row } from './rows'

// The page for scene.ts: 600 UI nodes with a scrolling list, ten fighters, 300 sprites, and one model in the UI.

const settings = new URLSearchParams(location.search)
const figures = settings.get('figures')!.split(',')
if (settings.has('small')) startSettings.maxPixelRatio = 0.2

const { frame, loader, screen } = await openStage(true)
await openWorld(screen, frame, loader)

await loadFile(loader, 'resources/ui/common/common.atlas', 'sheet')
const hierarchies = await Promise.all(figures.map(url => loadFile<Hierarchy>(loader, url, 'hierarchy')))

const list = stage.root.addChild(new ScrollPanel())
list.setSize(640, 420)
list.setPosition(40, 820)
const rows = 56
for (let i = 0; i < rows; i++) list.content.addChild(row(i)).y = i * 100
for (let i = 0; i < 40; i++) image(stage.root, 'icon_jinbi', 20 + (i % 20) * 34, 60 + Math.floor(i / 20) * 40, 30, 30)

const scene = world.root.addChild(new Node3D('scene'))
const fighters = Array.from({ length: 10 }, (_, i) => {
  const left = i < 5
  const fighter = scene.addChild(hierarchies[i % hierarchies.length]!.create())
  fighter.setPosition((left ? -1 : 1) * (0.8 + (i % 3) * 1.25), 0, i % 2 ? 5 : 0.6)
  if (left) fighter.setRotation(-25, 0, 0)
  else {
    fighter.setScale(-1, -1, -1)
    fighter.setRotation(155, 0, 0)
  }
  fighter.animator!.play(i % 2 ? 'attack' : 'stand')
  return fighter
})
// 15 sparks, a circle and a fire for each fighter: about 300 sprites.
for (const [i, { x, z }] of fighters.entries()) {
  const part = { draw: i < 7 ? 'burn' : 'aura' } as const
  scene.addChild(new Effect3D('effect', { length: 1000, loop: true, parts: [part] })).setPosition(x, 0, z)
}

const portrait = stage.root.addChild(new Image2D())
portrait.picture = film(hierarchies[0]!.create(), 3, 360, 640).picture
portrait.setPosition(180, 150)

const counter = countCalls(screen.gl)
let scroll = 0
function step(): void {
  scroll = (scroll + 7) % (rows * 100 - 420)
  list.scrollY = scroll
  stage.step(33)
  world.step(33)
  screen.draw()
}

// Shows every row once, since only the scrolling is measured, not the creation of the rows.
for (let y = 0; y < rows * 100; y += 400) {
  list.scrollY = y
  stage.step(33)
  screen.draw()
}

/** Waits for one frame at the page's frame rate, and returns its draw calls. */
const drawFrame = () =>
  new Promise<number>(done =>
    requestAnimationFrame(() => {
      counter.calls = 0
      step()
      done(counter.calls)
    }),
  )

Object.assign(globalThis, { drawFrame, nodes: count(stage.root) })
