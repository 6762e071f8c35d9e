import { LinearFilter, RepeatWrapping, Texture } from 'three'
import type { PictureFile, PictureUser } from '../../2d/picture'
import { portionsOf, uploadRows } from '../../view/portions'

/** Textures of the pictures that lie in the world, freed with their files. */
export class WorldTextures {
  readonly #textures = new Map<PictureFile, WorldTexture>()
  readonly #gl: WebGL2RenderingContext

  constructor(gl: WebGL2RenderingContext) {
    this.#gl = gl
  }

  /** Null while the pixels are on their way. */
  get(file: PictureFile): Texture | null {
    let texture = this.#textures.get(file)
    if (!texture) {
      const { bitmap } = file
      if (!bitmap) return null
      texture = new WorldTexture(this.#gl, file, bitmap, () => this.#textures.delete(file))
      this.#textures.set(file, texture)
    }
    texture.show()
    return texture.image ? texture : null
  }

  /** Before each frame. What the last one has not shown keeps no file: backdrops of past maps must go. */
  sweep(): void {
    for (const texture of this.#textures.values()) texture.sweep()
  }

  /** The graphics context is a new one and knows none of them. */
  restore(): void {
    for (const texture of this.#textures.values()) void texture.restore()
  }
}

class WorldTexture extends Texture implements PictureUser {
  /** Until the graphics processor has them. */
  needsPixels = true
  /** Since the last sweep. */
  #isShown = false
  readonly #file: PictureFile
  readonly #gone: () => void

  constructor(gl: WebGL2RenderingContext, file: PictureFile, bitmap: TexImageSource, gone: () => void) {
    super(bitmap as ImageBitmap)
    this.#file = file
    this.#gone = gone
    this.flipY = false
    this.generateMipmaps = false
    this.minFilter = LinearFilter
    this.wrapS = RepeatWrapping
    this.needsUpdate = true
    // The renderer only makes the room for it, and leaves it bound.
    this.source.dataReady = false
    this.onUpdate = () => {
      const { width, height } = this.image as ImageBitmap
      for (const [row, rows] of portionsOf(width, height)) uploadRows(gl, this.image as ImageBitmap, width, row, rows)
      this.needsPixels = false
      file.giveUpPixels()
    }
    file.copies.add(this)
  }

  show(): void {
    this.#isShown = true
    this.#file.users.add(this)
  }

  sweep(): void {
    if (!this.#isShown) this.#file.users.delete(this)
    this.#isShown = false
  }

  async restore(): Promise<void> {
    this.image = null
    this.needsPixels = true
    this.image = this.#file.bitmap ?? (await this.#file.readAgain())
    this.needsUpdate = true
  }

  pictureLost(): void {
    this.dispose()
    this.#gone()
  }
}
