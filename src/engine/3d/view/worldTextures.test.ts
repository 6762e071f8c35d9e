import { expect, test } from 'vitest'
import { PictureFile } from '../../2d/picture'
import { WorldTextures } from './worldTextures'

test('a backdrop keeps its file only while it is shown, and ends with it', () => {
  const textures = new WorldTextures({} as never)
  const file = new PictureFile('forest0.png', 8, 8, { bitmap: {} as never })
  const texture = textures.get(file)!
  let freed = 0
  texture.addEventListener('dispose', () => freed++)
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
