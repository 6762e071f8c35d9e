import type { Box } from './matrix'

/** Something that shows pictures of a file. It is told when the file is destroyed. */
export interface PictureUser {
  pictureLost(): void
  /** Another part of the picture is drawn now. */
  pictureChanged?(): void
  /** Draws the file until the texture of another one is there. */
  readonly standsIn?: boolean
  /** Takes the pixels themselves, and may take them again. */
  readonly needsPixels?: boolean
}

/** What holds the pixels of a file, and how they can be had again when they were given up. */
export interface Pixels {
  /** Null until something wants them. */
  bitmap: TexImageSource | null
  read?(): Promise<ImageBitmap>
  /** Whether reading them starts with a download. */
  readonly isRemote?: boolean
}

/** A loaded picture file with one or many pictures, or a texture that something else draws. */
export class PictureFile {
  readonly url: string
  readonly width: number
  readonly height: number
  /** Rows lie from the bottom up. */
  readonly upsideDown: boolean
  readonly users = new Set<PictureUser>()
  /** Textures of the 3D world that were made of it. They are told when the file goes, but don't keep it. */
  readonly copies = new Set<PictureUser>()
  /** What the drawing side made of it. */
  texture: { destroy(): void } | null = null
  destroyed = false
  /** The files whose textures come and go together: an animation changes between them. */
  mates: readonly PictureFile[] = [this]
  #bitmap: TexImageSource | null
  readonly #pixels: Pixels | null
  #reading: Promise<TexImageSource> | null = null

  /** Without pixels, something else fills the texture, or nothing is drawn at all. */
  constructor(url: string, width: number, height: number, pixels: Pixels | null, upsideDown = false) {
    this.url = url
    this.width = width
    this.height = height
    this.#bitmap = pixels?.bitmap ?? null
    this.#pixels = pixels
    this.upsideDown = upsideDown
  }

  /** The pixels. Null where there are none, or for the moment in which they are read again. */
  get bitmap(): TexImageSource | null {
    if (!this.#bitmap && this.isReadable) void this.readAgain()
    return this.#bitmap
  }

  get hasPixels(): boolean {
    return this.#bitmap !== null
  }

  /** Whether pixels can be had that are not here. */
  get isReadable(): boolean {
    return this.#pixels?.read !== undefined && !this.destroyed
  }

  get isRemote(): boolean {
    return this.#pixels?.isRemote === true
  }

  /** Frees the pixels, which take as much memory as the texture. Tells whether it could. */
  giveUpPixels(): boolean {
    if (!this.isReadable || !(this.#bitmap instanceof ImageBitmap)) return false
    for (const copy of this.copies) if (copy.needsPixels) return false
    this.#bitmap.close()
    this.#bitmap = null
    return true
  }

  async readAgain(): Promise<TexImageSource> {
    this.#reading ??= this.#pixels!.read!().finally(() => {
      this.#reading = null
    })
    const bitmap = await this.#reading
    if (this.destroyed) (bitmap as ImageBitmap).close()
    else this.#bitmap = bitmap
    return bitmap
  }

  destroy(): void {
    if (this.destroyed) return
    this.destroyed = true
    for (const user of new Set([...this.users, ...this.copies])) user.pictureLost()
    this.users.clear()
    this.copies.clear()
    this.texture?.destroy()
    this.texture = null
    if (typeof ImageBitmap !== 'undefined' && this.#bitmap instanceof ImageBitmap) this.#bitmap.close()
    this.#bitmap = null
  }
}

/** Margins that don't stretch: top, right, bottom, left, in design pixels. */
export type Slice = readonly [number, number, number, number]

/** One picture: a part of a file, with its natural size in design pixels. */
export interface Picture {
  readonly file: PictureFile
  /** Place in the file, in its pixels. */
  readonly x: number
  readonly y: number
  readonly w: number
  readonly h: number
  readonly width: number
  readonly height: number
  readonly slice?: Slice
  /** Where that part lies in the picture when all round it is empty, in design pixels. */
  readonly filled?: Readonly<Box>
}

export function wholePicture(file: PictureFile, scale = 1): Picture {
  return { file, x: 0, y: 0, w: file.width, h: file.height, width: file.width / scale, height: file.height / scale }
}
