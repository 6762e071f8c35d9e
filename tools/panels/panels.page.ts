import { samples } from '#boot/dev/samples'
import { type Node2D, type Screen, stage } from '#engine'
import { hierarchyDecoder } from '#engine/3d/hierarchyDecoder'
import { ResourceLoader } from '#engine/resourceLoader'
import { openScreen } from '#engine/view/screen'
import { type Canvas, checkSample } from '#testing/panels/checkSample'
import { Leaks } from '#testing/panels/leaks'
import { type ClientOptions, SteppedClient } from '#testing/screen/steppedClient'
import { PanelTour } from './panelTour'
import type { PanelsPage } from './run'
import { countHeld, passGates, startCrowdedFight } from './stageLoad'
import { film, STRIPS } from './strips'

// Client and server in one page, with stepped time. Software rendering is slow, so only the frames that become a
// picture are really drawn; for all others the draw calls are only counted.

const BYTES_A_PIXEL = 4

const wantsPictures = new URLSearchParams(location.search).has('pictures')
console.log = () => {}

const graphics = { calls: 0, paints: false, textures: new Map<WebGLTexture, number>(), buffers: new Set<WebGLBuffer>() }
const gl = WebGL2RenderingContext.prototype
for (const name of [
  'drawArrays',
  'drawElements',
  'drawArraysInstanced',
  'drawElementsInstanced',
  'clear',
  'blitFramebuffer',
] as const) {
  const call = gl[name] as (...args: unknown[]) => void
  gl[name] = function (this: WebGL2RenderingContext, ...args: unknown[]) {
    if (name.startsWith('draw')) graphics.calls++
    if (graphics.paints) call.apply(this, args)
  }
}
const { createTexture, deleteTexture } = gl
gl.createTexture = function () {
  const texture = createTexture.call(this)
  graphics.textures.set(texture, 0)
  return texture
}
// The context knows which texture is bound. This is only asked when a texture gets a size, which is rare.
const sizeOf = (target: number, width: number, height: number, context: WebGL2RenderingContext) => {
  if (target === context.TEXTURE_2D)
    graphics.textures.set(context.getParameter(context.TEXTURE_BINDING_2D), width * height * BYTES_A_PIXEL)
}
const { texImage2D, texStorage2D } = gl
gl.texImage2D = function (this: WebGL2RenderingContext, ...args: unknown[]) {
  ;(texImage2D as (...args: unknown[]) => void).apply(this, args)
  const [target, , , width, height, last] = args as number[]
  const source = args.length < 8 ? (last as unknown as ImageBitmap) : { width, height }
  sizeOf(target, source.width, source.height, this)
}
gl.texStorage2D = function (target, levels, format, width, height) {
  texStorage2D.call(this, target, levels, format, width, height)
  sizeOf(target, width, height, this)
}
gl.deleteTexture = function (texture) {
  if (texture) graphics.textures.delete(texture)
  deleteTexture.call(this, texture)
}
const { createBuffer, deleteBuffer } = gl
gl.createBuffer = function () {
  const buffer = createBuffer.call(this)
  graphics.buffers.add(buffer)
  return buffer
}
gl.deleteBuffer = function (buffer) {
  if (buffer) graphics.buffers.delete(buffer)
  deleteBuffer.call(this, buffer)
}

const host = document.body.appendChild(document.createElement('div'))
host.style.cssText = 'position: fixed; inset: 0'
const report = (error: unknown) => console.error(error)
addEventListener('error', event => report(event.error ?? event.message))
addEventListener('unhandledrejection', event => report(event.reason))

/** Caches files, since every client reads the same tables and texts. */
const files = new Map<string, Blob>()
async function read(address: string): Promise<Response> {
  if (!files.has(address)) {
    const answer = await fetch(address)
    if (!answer.ok) return answer
    files.set(address, await answer.blob())
  }
  return new Response(files.get(address))
}
const loader = new ResourceLoader(read, { hierarchy: hierarchyDecoder }, report)

const { port1, port2 } = new MessageChannel()
const pause = () =>
  new Promise<void>(resolve => {
    port1.onmessage = () => resolve()
    port2.postMessage(null)
  })

const ready = Promise.all([
  openScreen(stage, host, loader, { antialias: wantsPictures }),
  fetch('resources/tl501.txt').then(answer => answer.arrayBuffer()),
])

/** All modules are in one script, so they load within one turn of the event loop. */
async function newClient(options: ClientOptions = {}): Promise<SteppedClient> {
  const [, tables] = await ready
  return new SteppedClient({ loader, tables: new Uint8Array(tables), pause, loadCode: pause }, options)
}

/** Draws until everything that is drawn has loaded. */
async function settle(screen: Screen): Promise<void> {
  do {
    while (loader.loading) await pause()
    screen.draw()
  } while (loader.loading || screen.isReceiving)
}

let fightFrame: (isRunning: boolean) => void
let tour: PanelTour
let passing: { client: SteppedClient; leaks: Leaks } | undefined

const page: PanelsPage = {
  async startFight() {
    const [screen] = await ready
    const client = await (await newClient()).start()
    const keepGoing = await startCrowdedFight(client)
    fightFrame = isRunning => {
      keepGoing()
      if (isRunning) client.services.step()
      screen.draw()
    }
  },
  frames(count, isRunning) {
    const begun = performance.now()
    let calls = 0
    for (let i = 0; i < count; i++) {
      graphics.calls = 0
      fightFrame(isRunning)
      calls = Math.max(calls, graphics.calls)
    }
    return { ms: (performance.now() - begun) / count, calls }
  },
  async startTour() {
    const [screen] = await ready
    tour = new PanelTour(await (await newClient()).start(), () => screen.draw())
    return { frame: await tour.watchStage(), textures: page.textureBytes() }
  },
  tour: (names, again) => tour.go(names, again),
  comeHome: () => tour.comeHome(),
  textureBytes: () => [...graphics.textures.values()].reduce((sum, bytes) => sum + bytes, 0),
  async passGates() {
    const [screen] = await ready
    if (!passing) {
      const client = await newClient()
      passing = { leaks: new Leaks(client), client: await client.start() }
    }
    const gates = await passGates(passing.client, () => screen.draw())
    // After the second frame, textures that the stage no longer shows are known.
    for (let i = 0; i < 2; i++) screen.draw()
    const held = await countHeld(passing.client, passing.leaks)
    screen.draw()
    return { gates, ...held, textures: graphics.textures.size, buffers: graphics.buffers.size }
  },
  samples: samples.map(({ id, folder }) => ({ id, folder })),

  strips: Object.keys(STRIPS),

  async film(name, height) {
    const [screen] = await ready
    const client = await newClient({ account: STRIPS[name].account, height })
    try {
      return await film(await client.start(), STRIPS[name], async () => {
        await settle(screen)
        graphics.paints = true
        screen.draw()
        graphics.paints = false
        return screen.canvas.toDataURL('image/png')
      })
    } finally {
      await client.close()
    }
  },

  async check(id, size) {
    const [screen] = await ready
    const sample = samples.find(one => one.id === id)!
    let picture: string | undefined
    let drawCalls = 0

    /** Setting the world forces the next frame to be drawn even if nothing has changed. */
    const draw = (world = screen.world) => {
      const before = screen.world
      screen.world = world
      graphics.calls = 0
      screen.draw()
      screen.world = before
      return graphics.calls
    }
    const callsOf = (root: Node2D) => {
      const all = draw(null)
      root.visible = false
      const others = draw(null)
      root.visible = true
      return all - others
    }
    const canvas: Canvas = {
      async look(root) {
        await settle(screen)
        graphics.paints = wantsPictures
        draw()
        graphics.paints = false
        if (wantsPictures) picture = screen.canvas.toDataURL('image/png')
        if (root) drawCalls = callsOf(root)
        return drawCalls
      },
      async textures() {
        await settle(screen)
        return [...graphics.textures.keys()]
      },
    }

    const client = await newClient({ account: sample.account, ...size })
    try {
      const faults = await checkSample(await client.start(), sample, canvas)
      return { faults, picture, drawCalls }
    } catch (error) {
      return { faults: [`the game did not start: ${error}`], drawCalls }
    } finally {
      await client.close()
    }
  },
}
Object.assign(globalThis, { panelsPage: page })
