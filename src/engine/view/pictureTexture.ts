import { ImageSource, Texture, type WebGLRenderer } from 'pixi.js'
import type { PictureFile } from '../2d/picture'

export class FileTexture {
  readonly texture: Texture

  constructor(texture: Texture) {
    this.texture = texture
  }

  destroy(): void {
    this.texture.destroy(true)
  }
}

/** The textures of picture files, each made when something first shows it. */
export class PictureTextures {
  readonly #renderer: WebGLRenderer
  /** Files whose pixels only the graphics processor has. */
  readonly #given = new Set<PictureFile>()

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  of(file: PictureFile): Texture {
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
    this.#give(file, source)
    return texture
  }

  #give(file: PictureFile, source: ImageSource): void {
    this.#renderer.texture.initSource(source)
    if (!file.giveUpPixels()) return
    for (const one of this.#given) if (one.destroyed) this.#given.delete(one)
    this.#given.add(file)
  }

  /** After a context loss: reads the pixels of all files again. */
  async restore(): Promise<void> {
    const files = [...this.#given]
    this.#given.clear()
    await Promise.all(
      files.map(async file => {
        if (file.destroyed) return
        const pixels = await file.readAgain()
        if (file.destroyed) return
        const { source } = (file.texture as FileTexture).texture
        source.resource = pixels
        this.#give(file, source as ImageSource)
      }),
    )
  }
}
