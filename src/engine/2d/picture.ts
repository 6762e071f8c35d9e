import type { Box } from './matrix'

/** Something that shows pictures of a file. It is told when the file is destroyed. */
export interface PictureUser {
  pictureLost(): void
  /** The texture of the file has come or changed. */
  pictureChanged?(): void
  /** Whether this user draws the file only in place of another one, until the texture of that is ready. */
  readonly standsIn?: boolean
  /** Whether this user reads the pixels themselves, so that they must not be freed. */
  readonly needsPixels?: boolean
}

/** The pixels of a file, and how to get them again after they were freed. */
export interface Pixels {
  /** Null until something needs them. */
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
  /** Textures of the 3D world that were made of the file. They are told when it is destroyed, but don't keep it loaded. */
  readonly copies = new Set<PictureUser>()
  /** The texture that the drawing side has made of the pixels. */
  texture: { destroy(): void } | null = null
  destroyed = false
  /** Files whose textures are made and freed together with this one, since an animation changes between them. */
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

  /** Whether the pixels can be read again after they were freed. */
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
  /** Where the part lies in the whole picture, in design pixels, if its empty margins are not in the file. */
  readonly filled?: Readonly<Box>
}

export function wholePicture(file: PictureFile, scale = 1): Picture {
  return { file, x: 0, y: 0, w: file.width, h: file.height, width: file.width / scale, height: file.height / scale }
}
