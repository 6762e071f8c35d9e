import { ExternalSource, Texture, type WebGLRenderer } from 'pixi.js'
import { type Picture, PictureFile, wholePicture } from '../2d/picture'
import type { ModelPicture } from '../stage'
import { FileTexture } from './pictureTexture'

/** A picture whose texture the 3D half draws. */
export function createModelPicture(renderer: WebGLRenderer, width: number, height: number, density: number): ModelPicture {
  const pixelWidth = Math.round(width * density)
  const pixelHeight = Math.round(height * density)
  const source = new ExternalSource({ renderer, width: pixelWidth, height: pixelHeight })
  const file = new PictureFile('', pixelWidth, pixelHeight, null, true)
  file.texture = new FileTexture(new Texture({ source }))
  const picture: Picture = { ...wholePicture(file), width, height }
  return {
    picture,
    pixelWidth,
    pixelHeight,
    show(texture) {
      if (source.resource !== texture) source.updateGPUTexture(texture, pixelWidth, pixelHeight)
    },
    destroy: () => file.destroy(),
  }
}
