import { ImageSource, Texture, type WebGLRenderer } from 'pixi.js'
import { Node2D } from '../2d/node'
import type { PictureFile, PictureUser } from '../2d/picture'
import { Rests } from '../fileSource'
import type { ResourceLoader } from '../resourceLoader'
import { inSlices } from '../slices'
import { BYTES_A_PIXEL, portionsOf, uploadRows } from './portions'
import { rootOf } from './roots'

/** A texture goes after this many sweeps in which nothing was ready to show it: sooner where textures that don't show take much. */
const PATIENCE = { usual: 24, crowded: 4, full: 1 }
/**
 * Bytes for each GB of the device's memory: of all textures, above which none stays that nothing shows, and of those that only closed
 * windows would show. A twentieth of the memory is enough for all windows on a phone with 8 GB.
 */
const SHARE = { all: 50 * 2 ** 20, closed: 40 * 2 ** 20 }
/** Where a file has nodes with views: nowhere, only in what is closed, or on the stage, where the next frame may show it. */
const Reach = { none: 0, closed: 1, stage: 2 }
/** For devices that don't tell how many GB they have. */
const USUAL = 4

export class FileTexture {
  readonly texture: Texture
  /** Sweeps in a row that found no node with a view that shows it. */
  idle = 0

  constructor(texture: Texture) {
    this.texture = texture
  }

  destroy(): void {
    this.texture.destroy(true)
  }
}

/**
 * The textures of picture files. Each comes when something first shows it, large ones in slices between the frames, and goes
 * when for a while no node that shows it has had a view. The screen decides how long closed windows keep theirs.
 */
export class PictureTextures {
  readonly #renderer: WebGLRenderer
  readonly #root: Node2D
  readonly #loader: Pick<ResourceLoader, 'during'>
  /** Files that have a texture made of their pixels. */
  readonly #held = new Set<PictureFile>()
  readonly #coming = new Set<PictureFile>()
  /** Of files whose pixels could not be had. */
  readonly #rests = new WeakMap<PictureFile, Rests>()
  /** Those whose pixels are still to be downloaded. */
  readonly #far = new Set<PictureFile>()
  /** How many are being made without a download. */
  #near = 0
  /** Counts lost contexts. */
  #context = 0
  #turn: Promise<void> = Promise.resolve()
  readonly #memory = (globalThis.navigator as { deviceMemory?: number } | undefined)?.deviceMemory ?? USUAL
  /** The textures take more memory than they should. */
  isFull = false
  /** Those that nothing on the stage shows do. */
  isCrowded = false

  constructor(renderer: WebGLRenderer, root: Node2D, loader: Pick<ResourceLoader, 'during'>) {
    this.#renderer = renderer
    this.#root = root
    this.#loader = loader
  }

  /** Whether textures are being made that will be there in a moment. */
  get isMaking(): boolean {
    return this.#near > 0
  }

  /** Whether `such` a user of a file waits for a download, which a slow line may take long for. */
  isDownloading(such: (user: PictureUser) => boolean): boolean {
    for (const { users } of this.#far) for (const user of users) if (such(user)) return true
    return false
  }

  /** The empty texture stands in for one that is on its way; who shows the file hears of it. */
  of(file: PictureFile): Texture {
    if (file.texture) return (file.texture as FileTexture).texture
    if (file.isReadable && !file.hasPixels) for (const mate of file.mates) this.#fetch(mate)
    if (this.#coming.has(file) || !file.bitmap) return Texture.EMPTY
    const source = sourceOf(file.bitmap)
    this.#renderer.texture.initSource(source)
    return this.#keep(file, source)
  }

  #fetch(file: PictureFile): void {
    if (file.texture || this.#coming.has(file)) return
    this.#coming.add(file)
    const { isRemote } = file
    if (isRemote) this.#far.add(file)
    else this.#near++
    const arrived = () => {
      this.#coming.delete(file)
      for (const user of file.users) user.pictureChanged?.()
    }
    const making = this.#make(file).then(arrived, error => {
      console.warn(`could not load a texture of ${file.url}:`, error)
      const rests = this.#rests.get(file) ?? new Rests()
      this.#rests.set(file, rests)
      setTimeout(arrived, rests.after(error))
    })
    void this.#loader.during(making).then(() => {
      if (isRemote) this.#far.delete(file)
      else this.#near--
    })
  }

  /** One at a time: together they would take as long, and the first would come last. */
  async #make(file: PictureFile): Promise<void> {
    if (!file.hasPixels) await file.readAgain()
    const turn = this.#turn.then(() => this.#upload(file))
    this.#turn = turn.catch(() => {})
    await turn
  }

  async #upload(file: PictureFile): Promise<void> {
    const { bitmap } = file
    if (!bitmap || file.destroyed) return
    const context = this.#context
    const { texture: textures } = this.#renderer
    const source = sourceOf(bitmap)
    // At first only memory is reserved for the texture.
    source.uploadMethodId = 'none'
    textures.resetState()
    textures.initSource(source)
    await inSlices(this.#fill(source, bitmap, file))
    source.uploadMethodId = 'image'
    // Otherwise it is made anew when it is next drawn.
    if (file.hasPixels && context === this.#context) this.#keep(file, source)
    else source.destroy()
  }

  *#fill(source: ImageSource, bitmap: TexImageSource, file: PictureFile): Generator<void, void> {
    const context = this.#context
    const { gl, texture: textures } = this.#renderer
    for (const [row, rows] of portionsOf(file.width, file.height)) {
      if (!file.hasPixels || context !== this.#context) return
      textures.resetState()
      textures.bind(source)
      uploadRows(gl, bitmap, file.width, row, rows)
      yield
    }
  }

  #keep(file: PictureFile, source: ImageSource): Texture {
    const texture = new Texture({ source })
    file.texture = new FileTexture(texture)
    file.giveUpPixels()
    this.#held.add(file)
    this.#rests.delete(file)
    return texture
  }

  /** Called every few seconds: frees textures that nothing has been ready to show for a while. */
  sweep(): void {
    let all = 0
    let closed = 0
    const patience = this.isFull ? PATIENCE.full : this.isCrowded ? PATIENCE.crowded : PATIENCE.usual
    for (const file of this.#held) {
      const held = file.texture as FileTexture | null
      if (!held) {
        this.#held.delete(file)
        continue
      }
      const bytes = file.width * file.height * BYTES_A_PIXEL
      const reach = file.isReadable ? this.#reachOf(file) : Reach.stage
      if (reach !== Reach.none) held.idle = 0
      else if (++held.idle >= patience) {
        file.texture = null
        this.#held.delete(file)
        held.destroy()
        continue
      }
      all += bytes
      if (reach !== Reach.stage) closed += bytes
    }
    this.isFull = all > SHARE.all * this.#memory
    this.isCrowded = closed > SHARE.closed * this.#memory
  }

  #reachOf({ mates }: PictureFile): number {
    let reach: number = Reach.none
    for (const { users } of mates)
      for (const user of users) {
        if (user.standsIn) return Reach.stage
        if (!(user instanceof Node2D) || !user.view) continue
        if (rootOf(user) === this.#root) return Reach.stage
        reach = Reach.closed
      }
    return reach
  }

  /** After a context loss: reads the pixels of all files again. */
  async restore(): Promise<void> {
    this.#context++
    await Promise.all(
      [...this.#held].map(async file => {
        if (!file.texture || !file.isReadable) return
        const pixels = await file.readAgain()
        if (!file.texture) return
        const { source } = (file.texture as FileTexture).texture
        source.resource = pixels
        this.#renderer.texture.initSource(source)
        file.giveUpPixels()
      }),
    )
  }
}

const sourceOf = (bitmap: TexImageSource) =>
  new ImageSource({ resource: bitmap as ImageBitmap, alphaMode: 'premultiplied-alpha', autoGarbageCollect: false })
