import { stage } from '#engine'
import { hierarchyDecoder } from '#engine/3d/hierarchyDecoder'
import { ResourceLoader } from '#engine/resourceLoader'
import { openScreen } from '#engine/view/screen'

// The screen of a page whose time is stepped. Software rendering is slow, so only the frames that become a picture are
// really drawn; for all others the draw calls are only counted.

const BYTES_A_PIXEL = 4

export const wantsPictures = new URLSearchParams(location.search).has('pictures')
console.log = () => {}

export const graphics = { calls: 0, paints: false, textures: new Map<WebGLTexture, number>(), buffers: new Set<WebGLBuffer>() }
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
export const loader = new ResourceLoader(read, { hierarchy: hierarchyDecoder }, report)

const { port1, port2 } = new MessageChannel()
export const pause = () =>
  new Promise<void>(resolve => {
    port1.onmessage = () => resolve()
    port2.postMessage(null)
  })

/** The screen, and the table file. */
export const ready = Promise.all([
  openScreen(stage, host, loader, { antialias: wantsPictures }),
  fetch('resources/tl501.txt').then(answer => answer.arrayBuffer()),
])

export const textureBytes = (): number => [...graphics.textures.values()].reduce((sum, bytes) => sum + bytes, 0)
