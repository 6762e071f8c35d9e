import { expect, test, vi } from 'vitest'
import { PictureFile } from '../../2d/picture'
import { WorldTextures } from './worldTextures'

function openTextures(height = 8) {
  const upload = vi.fn()
  const gl = new Proxy({}, { get: (_, name) => (name === 'texSubImage2D' ? upload : () => null) })
  return {
    upload,
    textures: new WorldTextures(gl as never),
    file: new PictureFile('forest0.png', 1024, height, { bitmap: {} as never }),
  }
}

test('a backdrop keeps its file only while it is shown, and ends with it', () => {
  const { textures, file } = openTextures()
  const texture = textures.get(file)!
  let freed = 0
  texture.addEventListener('dispose', () => freed++)
  // This sweep only clears the mark that get left. The file loses its user at the first sweep with
  // no get since the one before.
  textures.sweep()
  textures.get(file)
  textures.sweep()
  expect(file.users.size).toBe(1)
  textures.sweep()
  expect(file.users.size).toBe(0)
  // The map may come back before the loader has dropped it.
  expect(textures.get(file)).toBe(texture)
  file.destroy()
  expect(freed).toBe(1)
})

test('a large backdrop goes up between the frames, and what is left of it when a frame shows it', async () => {
  const { textures, file, upload } = openTextures(512)
  const coming = textures.prepare(file)
  // The first portion is taken in a microtask, so one await is enough to see it. The other three
  // wait for later turns, until get takes them all at once.
  await Promise.resolve()
  expect(upload).toHaveBeenCalledTimes(1)
  textures.get(file)
  expect(upload).toHaveBeenCalledTimes(4)
  await coming
  await textures.prepare(file)
  expect(upload).toHaveBeenCalledTimes(4)
})

test('a hidden page, whose timers may rest for a minute, gets its backdrop at once', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('document', { hidden: true })
  const { textures, file, upload } = openTextures(512)
  await textures.prepare(file)
  expect(upload).toHaveBeenCalledTimes(4)
  vi.unstubAllGlobals()
  vi.useRealTimers()
})
