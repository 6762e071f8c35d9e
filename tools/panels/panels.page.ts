import { samples } from '#boot/dev/samples'
import { type Node2D, stage } from '#engine'
import { hierarchyDecoder } from '#engine/3d/hierarchyDecoder'
import { ResourceLoader } from '#engine/resourceLoader'
import { openScreen } from '#engine/view/screen'
import { type Canvas, checkSample } from '#testing/panels/checkSample'
import { SteppedClient } from '#testing/screen/steppedClient'
import type { PanelsPage } from './run'
import { film, STRIPS } from './strips'

// The client and its server in one page, on stepped time. Software rendering is what costs: only the frame that becomes a
// picture reaches the graphics context, the draw calls of all others are just counted.

const wantsPictures = new URLSearchParams(location.search).has('pictures')
console.log = () => {}

const graphics = { calls: 0, paints: false, textures: new Set<WebGLTexture>() }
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
  graphics.textures.add(texture)
  return texture
}
gl.deleteTexture = function (texture) {
  if (texture) graphics.textures.delete(texture)
  deleteTexture.call(this, texture)
}

const host = document.body.appendChild(document.createElement('div'))
host.style.cssText = 'position: fixed; inset: 0'
const report = (error: unknown) => console.error(error)
addEventListener('error', event => report(event.error ?? event.message))
addEventListener('unhandledrejection', event => report(event.reason))

/** Every client reads the same tables and texts again. */
const files = new Map<string, ArrayBuffer>()
async function read(address: string): Promise<Response> {
  if (!files.has(address)) {
    const answer = await fetch(address)
    if (!answer.ok) return answer
    files.set(address, await answer.arrayBuffer())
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

const page: PanelsPage = {
  samples: samples.map(({ id, folder }) => ({ id, folder })),

  strips: Object.keys(STRIPS),

  async film(name, height) {
    const [screen, tables] = await ready
    const client = new SteppedClient(
      { loader, tables: new Uint8Array(tables), pause, loadCode: pause },
      { account: STRIPS[name].account, height },
    )
    try {
      return await film(await client.start(), STRIPS[name], () => {
        graphics.paints = true
        screen.draw()
        graphics.paints = false
        return screen.canvas.toDataURL('image/png')
      })
    } finally {
      await client.close()
    }
  },

  async check(id, height) {
    const [screen, tables] = await ready
    const sample = samples.find(one => one.id === id)!
    let picture: string | undefined
    let drawCalls = 0

    /** Setting the world has the next frame drawn even when nothing has changed. */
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
      look(root) {
        graphics.paints = wantsPictures
        draw()
        graphics.paints = false
        if (wantsPictures) picture = screen.canvas.toDataURL('image/png')
        if (root) drawCalls = callsOf(root)
        return drawCalls
      },
      countTextures() {
        draw()
        return graphics.textures.size
      },
    }

    // The script is one file, so its modules come within a turn of the event loop.
    const client = new SteppedClient(
      { loader, tables: new Uint8Array(tables), pause, loadCode: pause },
      { account: sample.account, height },
    )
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
