import { ExternalTexture, type Texture } from 'three'
import type { PictureFile, PictureUser } from '../../2d/picture'
import { nextTurn } from '../../slices'
import { portionsOf, uploadRows } from '../../view/portions'

/** Textures of the pictures that lie in the world, freed with their files. */
export class WorldTextures {
  readonly #textures = new Map<PictureFile, WorldTexture>()
  readonly #gl: WebGL2RenderingContext
  #turn: Promise<void> = Promise.resolve()

  constructor(gl: WebGL2RenderingContext) {
    this.#gl = gl
  }

  /** Makes the texture of a file that has just come, in portions between the frames. */
  prepare(file: PictureFile): Promise<void> {
    // One after the other, or a frame would wait for a portion of each.
    const turn = this.#turn.then(async () => {
      const texture = this.#of(file)
      while (texture?.takePortion()) await nextTurn()
    })
    this.#turn = turn.catch(() => {})
    return turn
  }

  /** Null while the pixels are on their way. What was not prepared is made at once. */
  get(file: PictureFile): Texture | null {
    const texture = this.#of(file)
    if (!texture) return null
    texture.show()
    while (texture.takePortion()) {}
    return texture.needsPixels ? null : texture
  }

  #of(file: PictureFile): WorldTexture | null {
    let texture = this.#textures.get(file)
    if (texture || file.destroyed || !file.bitmap) return texture ?? null
    texture = new WorldTexture(this.#gl, file, () => this.#textures.delete(file))
    this.#textures.set(file, texture)
    return texture
  }

  /** Runs before each frame. Textures that the last frame has not shown let go of their files, such as backdrops of past maps. */
  sweep(): void {
    for (const texture of this.#textures.values()) texture.sweep()
  }

  /** After a context loss the new graphics context has none of the textures. */
  restore(): void {
    for (const texture of this.#textures.values()) texture.restore()
  }
}

class WorldTexture extends ExternalTexture implements PictureUser {
  /** True until the graphics processor has the pixels. */
  needsPixels = true
  /** Whether it was shown since the last sweep. */
  #isShown = false
  #portions: Iterator<readonly [row: number, rows: number], undefined>
  readonly #gl: WebGL2RenderingContext
  readonly #file: PictureFile
  readonly #gone: () => void

  constructor(gl: WebGL2RenderingContext, file: PictureFile, gone: () => void) {
    super()
    this.#gl = gl
    this.#file = file
    this.#gone = gone
    this.#portions = portionsOf(file.width, file.height)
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

  /** Hands over some more rows. False when none are left, or none can be had now. */
  takePortion(): boolean {
    if (!this.needsPixels) return false
    const { width, height, bitmap, destroyed } = this.#file
    if (destroyed || !bitmap) return false
    const gl = this.#gl
    // The code that draws next must find its own texture bound.
    const before = gl.getParameter(gl.TEXTURE_BINDING_2D)
    if (this.sourceTexture) gl.bindTexture(gl.TEXTURE_2D, this.sourceTexture as WebGLTexture)
    else this.#makeRoom(width, height)
    const portion = this.#portions.next().value
    if (portion) uploadRows(gl, bitmap, width, ...portion)
    gl.bindTexture(gl.TEXTURE_2D, before)
    if (portion) return true
    this.needsPixels = false
    this.#file.giveUpPixels()
    return false
  }

  #makeRoom(width: number, height: number): void {
    const gl = this.#gl
    this.sourceTexture = gl.createTexture()
    gl.bindTexture(gl.TEXTURE_2D, this.sourceTexture)
    gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, width, height)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
    // The picture repeats sideways, but not upwards.
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)
  }

  restore(): void {
    this.sourceTexture = null
    this.needsPixels = true
    this.#portions = portionsOf(this.#file.width, this.#file.height)
  }

  pictureLost(): void {
    this.#gl.deleteTexture(this.sourceTexture as WebGLTexture | null)
    this.sourceTexture = null
    this.dispose()
    this.#gone()
  }
}
