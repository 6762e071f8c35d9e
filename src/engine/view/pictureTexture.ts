import { ImageSource, Texture } from 'pixi.js'
import type { PictureFile } from '../2d/picture'

/** The texture of a picture file, made when something first shows it. */
export function textureOf(file: PictureFile): Texture {
  if (file.texture) return (file.texture as FileTexture).texture
  // Nobody has drawn it yet.
  if (!file.bitmap) return Texture.EMPTY
  const source = new ImageSource({
    resource: file.bitmap as ImageBitmap,
    alphaMode: 'premultiplied-alpha',
    autoGarbageCollect: false,
  })
  const texture = new Texture({ source })
  file.texture = new FileTexture(texture)
  return texture
}

export class FileTexture {
  readonly texture: Texture

  constructor(texture: Texture) {
    this.texture = texture
  }

  destroy(): void {
    this.texture.destroy(true)
  }
}
