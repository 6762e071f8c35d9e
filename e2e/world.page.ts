import { Image2D, stage } from '../src/engine'
import { Camera3D } from '../src/engine/3d/camera3d'
import type { Hierarchy } from '../src/engine/3d/figure'
import { Node3D } from '../src/engine/3d/node3d'
import { openWorld } from '../src/engine/3d/openWorld'
import { world } from '../src/engine/3d/world'
import { createBrowserServices } from '../src/engine/browser'
import { openScreen } from '../src/engine/view/screen'
import { openBattle } from '../tools/gallery/battle'

// The 3D world for world.test.ts, with a held battle if the address asks for one.

const services = await createBrowserServices()
const { frame, loader } = services
frame.scale = 0
const screen = await openScreen(stage, document.body, loader)
const { gl } = screen
const counts = { drawn: 0, alive: 0 }
watch()
if (location.search === '?battle') await openBattle('forest', true, services, screen)
else await openWorld(screen, frame, loader)
await new Promise(done => loader.load('resources/res/effect/effects.atlas', 'sheet', done))

const load = (figure: number) =>
  new Promise<Hierarchy>((done, fail) =>
    loader.load(`resources/res/role/${figure}.glb`, 'hierarchy', file => (file ? done(file.data as Hierarchy) : fail(file))),
  )

/** A figure in the UI; returns what ends it. */
async function showModel(figure: number, x: number, y: number, layer: number): Promise<() => void> {
  const file = await load(figure)
  const model = world.root.addChild(new Node3D('model'))
  model.setPosition(10000, 10000, 10000)
  model.addChild(file.create())
  model.setLayer(layer)
  const camera = world.root.addChild(new Camera3D('camera'))
  camera.setPosition(10000, 10000, 10100)
  camera.orthographicSize = 5
  camera.layer = layer
  const image = stage.root.addChild(new Image2D())
  image.picture = camera.openPicture(720, 1280)
  image.setPosition(x - 360, y - 640)
  return () => {
    for (const node of [image, camera, model]) node.destroy()
  }
}

/** Counts draw calls, and objects that the graphics library holds. */
function watch(): void {
  const methods = gl as unknown as Record<string, (...args: unknown[]) => unknown>
  for (const name in gl) {
    const method = methods[name]
    if (typeof method !== 'function') continue
    const change = /^create(?!Shader)/.test(name) ? 1 : /^delete(?!Shader)/.test(name) ? -1 : 0
    const draws = /^draw(Elements|Arrays)/.test(name)
    if (!change && !draws) continue
    methods[name] = (...args) => {
      if (draws) counts.drawn++
      else if (change > 0 || args[0]) counts.alive += change
      return method.apply(gl, args)
    }
  }
}

const pictures = new Map<string, Uint8Array>()

/** Draws a frame and reads it back. */
function draw(): Uint8Array {
  counts.drawn = 0
  screen.draw()
  const pixels = new Uint8Array(screen.pixelWidth * screen.pixelHeight * 4)
  gl.bindFramebuffer(gl.FRAMEBUFFER, null)
  gl.readPixels(0, 0, screen.pixelWidth, screen.pixelHeight, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
  return pixels
}

const test = {
  counts,
  draw: () => void draw(),
  keep: (name: string) => void pictures.set(name, draw()),
  /** How many pixels look otherwise than in a kept picture. */
  changed(name: string): number {
    const before = pictures.get(name)!
    const now = draw()
    if (now.length !== before.length) return -1
    let count = 0
    for (let i = 0; i < now.length; i += 4) {
      if (Math.abs(now[i] - before[i]) + Math.abs(now[i + 1] - before[i + 1]) + Math.abs(now[i + 2] - before[i + 2]) > 6) count++
    }
    return count
  },
  /** Red, green and blue at a point of the stage. */
  colorAt(x: number, y: number): number[] {
    const at = (Math.round((stage.height - y) * screen.scale) * screen.pixelWidth + Math.round(x * screen.scale)) * 4
    return [...draw().slice(at, at + 3)]
  },
  async loseContext(): Promise<void> {
    const context = gl.getExtension('WEBGL_lose_context')!
    const heard = (name: string) => new Promise(done => screen.canvas.addEventListener(name, done, { once: true }))
    const lost = heard('webglcontextlost')
    context.loseContext()
    await lost
    screen.draw()
    // Refused while the loss is still being told.
    await new Promise(done => setTimeout(done))
    const restored = heard('webglcontextrestored')
    context.restoreContext()
    await restored
  },
  showModel,
  /** Its colour at the chest: as a fighter, and in a panel. */
  async sameFigureTwice(figure: number): Promise<number[][]> {
    const fighter = world.root.addChild((await load(figure)).create())
    fighter.setRotation(-25, 0, 0)
    const chest = fighter.find('hit_GD')!.worldPosition()
    const { x, y } = world.mainCamera.toStage(chest)
    const inBattle = test.colorAt(x, y)
    fighter.destroy()
    await showModel(figure, 360, 640, 3)
    // 256 pixels to a unit; the fighter leans back by 25 degrees.
    return [inBattle, test.colorAt(360 + chest.x * 256, 640 - Math.hypot(chest.y, chest.z) * 256)]
  },
  /** Loads a figure, shows it in the UI and in the world, and gives all of it back. */
  async comeAndGo(figure: number): Promise<void> {
    const end = await showModel(figure, 360, 300, 5)
    const fighter = world.root.addChild((await load(figure)).create())
    screen.draw()
    end()
    fighter.destroy()
    screen.draw()
    loader.clear(`resources/res/role/${figure}.glb`)
  },
  clock: frame,
}

declare global {
  var world3d: typeof test
}
globalThis.world3d = test
