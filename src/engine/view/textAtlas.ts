import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'
import { Shelves, type Slot } from './shelves'

const PAGE_WIDTH = 2048
const PAGE_HEIGHT = 1024
/** Heights of texts are rounded up to a multiple of this, so that more of them fit on the same shelf. */
const STEP = 8
/**
 * Size of the canvas on which texts are painted: half a megabyte. Browsers copy it for each upload, and copying a large canvas
 * sometimes takes ten times as long. A larger text gets a canvas of its own.
 */
const CANVAS_WIDTH = 1024
const CANVAS_HEIGHT = 128

class Page {
  readonly texture: Texture
  shelves = new Shelves(PAGE_WIDTH, PAGE_HEIGHT)
  /** Number of texts on the page that labels use. */
  shown = 0
  isAsleep = false

  constructor() {
    const source = new TextureSource({ width: PAGE_WIDTH, height: PAGE_HEIGHT, autoGarbageCollect: false })
    this.texture = new Texture({ source })
  }

  /** Frees the memory of an empty page. Its texture object stays, since batches may still refer to it. */
  sleep(flag: boolean): void {
    if (flag === this.isAsleep) return
    this.isAsleep = flag
    if (flag) this.texture.source.resize(1, 1)
    else this.texture.source.resize(PAGE_WIDTH, PAGE_HEIGHT)
  }
}

/** A painted text. All labels that look the same share it. */
export interface TextSlot extends Slot {
  readonly page: Page
  readonly y: number
  readonly key: string
  users: number
}

/** Painted texts side by side in a band of a canvas, which are uploaded together. */
interface Row {
  readonly context: CanvasRenderingContext2D
  readonly page: Page
  readonly x: number
  readonly y: number
  end: number
  readonly height: number
  /** Upper edge of the band. */
  readonly top: number
}

/**
 * Packs painted texts into few large textures, so that they share draw calls. Unused texts stay until their space is needed: windows
 * open again with the same texts, and browsers are slow to draw letters that they have not drawn recently.
 */
export class TextAtlas {
  readonly #renderer: WebGLRenderer
  readonly #context = canvasOf(CANVAS_WIDTH, CANVAS_HEIGHT)
  #pages: Page[] = []
  readonly #paintings = new Map<string, TextSlot>()
  /** Texts that no label uses, the oldest first. */
  readonly #idle = new Set<TextSlot>()
  #rows: Row[] = []
  /** Height of the canvas that is in use, from its upper edge on. */
  #filled = 0
  /** Canvas of the last text, until `finishPainting`. */
  #painting: CanvasRenderingContext2D | null = null

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Size of the largest text. Larger ones have to be split. */
  readonly maxWidth = PAGE_WIDTH
  readonly maxHeight = PAGE_HEIGHT
  /** Higher texts cost much more, since each gets a canvas of its own. */
  readonly easyHeight = CANVAS_HEIGHT - STEP

  /** Takes the text with this key into use, if it is already painted. */
  find(key: string): TextSlot | null {
    const slot = this.#paintings.get(key)
    if (!slot) return null
    if (slot.users++ === 0) {
      this.#idle.delete(slot)
      slot.page.shown++
    }
    return slot
  }

  /**
   * Reserves space for a text, and has `draw` paint it on a canvas with its upper left corner at `x` and `y`. Neighbours touch each
   * other, so its outermost pixels should be empty and not be shown.
   */
  paint(
    key: string,
    width: number,
    height: number,
    draw: (context: CanvasRenderingContext2D, x: number, y: number) => void,
  ): TextSlot {
    const [page, place] = this.#take(width, Math.ceil(height / STEP) * STEP)
    const slot: TextSlot = { ...place, page, y: place.shelf.top, key, users: 1 }
    this.#paintings.set(key, slot)
    page.shown++
    // Each upload takes time, however small it is: texts that lie side by side are uploaded together.
    const goesOn = (row: Row) =>
      row.context === this.#context &&
      row.page === slot.page &&
      row.y === slot.y &&
      row.end === slot.x &&
      slot.x + width - row.x <= CANVAS_WIDTH
    const row = this.#rows.find(goesOn) ?? this.#begin(slot, width)
    row.end = slot.x + width
    const { context } = row
    const x = slot.x - row.x
    context.save()
    context.beginPath()
    context.rect(x, row.top, width, row.height)
    context.clip()
    draw(context, x, row.top)
    context.restore()
    this.#painting = context
    return slot
  }

  #begin({ page, x, y, shelf: { height } }: TextSlot, width: number): Row {
    const isLarge = width > CANVAS_WIDTH || height > CANVAS_HEIGHT
    if (!isLarge && this.#filled + height > CANVAS_HEIGHT) this.upload()
    const context = isLarge ? canvasOf(width, height) : this.#context
    const row = { context, page, x, y, end: x, height, top: isLarge ? 0 : this.#filled }
    if (!isLarge) this.#filled += height
    this.#rows.push(row)
    return row
  }

  /** Reads a pixel, which makes the browser paint now: otherwise it would do so later, beyond the time limit of the slice. */
  finishPainting(): void {
    this.#painting?.getImageData(0, 0, 1, 1)
    this.#painting = null
  }

  /** Uploads what was painted since the last call. Must run before anything is drawn. */
  upload(): void {
    if (this.#rows.length === 0) return
    const { gl, texture } = this.#renderer
    for (const { context, page, x, y, end, height, top } of this.#rows) {
      const { texture: target } = texture.getGlSource(page.texture.source)
      gl.activeTexture(gl.TEXTURE0)
      gl.bindTexture(gl.TEXTURE_2D, target)
      gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
      gl.pixelStorei(gl.UNPACK_SKIP_ROWS, top)
      gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, end - x, height, gl.RGBA, gl.UNSIGNED_BYTE, context.canvas)
    }
    gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
    texture.resetState()
    this.#clear()
  }

  #clear(): void {
    this.#context.clearRect(0, 0, CANVAS_WIDTH, this.#filled)
    this.#rows = []
    this.#filled = 0
  }

  free(slot: TextSlot): void {
    const { page } = slot
    // A page from before a context loss is gone.
    if (--slot.users > 0 || !this.#pages.includes(page)) return
    this.#idle.add(slot)
    page.shown--
    if (this.#paintings.get(slot.key) !== slot) this.#drop(slot)
    // One page without used texts stays ready for the next window.
    if (page.shown > 0 || !this.#pages.some(other => other !== page && !other.isAsleep && other.shown === 0)) return
    for (const idle of this.#idle) if (idle.page === page) this.#drop(idle)
    page.sleep(true)
  }

  #drop(slot: TextSlot): void {
    const { page, key } = slot
    // A text that takes this place must be uploaded after the old one.
    if (this.#rows.some(row => row.page === page && row.y === slot.y && row.x <= slot.x && slot.x < row.end)) this.upload()
    this.#idle.delete(slot)
    if (this.#paintings.get(key) === slot) this.#paintings.delete(key)
    page.shelves.put(slot)
  }

  /** Forgets what was painted, since the same texts look different with the new font. */
  fontArrived(): void {
    this.#paintings.clear()
    for (const slot of this.#idle) this.#drop(slot)
  }

  /** Forgets everything after the graphics context was lost. */
  reset(): void {
    for (const page of this.#pages) page.texture.destroy(true)
    this.#pages = []
    this.#paintings.clear()
    this.#idle.clear()
    this.#clear()
  }

  #take(width: number, height: number): [Page, Slot] {
    for (const page of this.#pages) {
      const slot = page.isAsleep ? null : page.shelves.take(width, height)
      if (slot) return [page, slot]
    }
    for (const idle of this.#idle) {
      this.#drop(idle)
      const slot = idle.page.shelves.take(width, height)
      if (slot) return [idle.page, slot]
    }
    let page = this.#pages.find(({ isAsleep }) => isAsleep)
    if (page) page.sleep(false)
    else {
      page = new Page()
      this.#pages.push(page)
    }
    return [page, page.shelves.take(width, height)!]
  }
}

function canvasOf(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  return canvas.getContext('2d', { willReadFrequently: true })!
}
