import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'
import { Shelves, type Slot } from './shelves'

const PAGE_WIDTH = 2048
const PAGE_HEIGHT = 1024
/** Heights of paintings are rounded up to this, so that many can stand in one row. */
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
  /** Paintings that somebody shows. */
  shown = 0
  isAsleep = false

  constructor() {
    const source = new TextureSource({ width: PAGE_WIDTH, height: PAGE_HEIGHT, autoGarbageCollect: false })
    this.texture = new Texture({ source })
  }

  /** An empty page needs no memory. It stays, since batches may still name it. */
  sleep(flag: boolean): void {
    if (flag === this.isAsleep) return
    this.isAsleep = flag
    if (flag) this.texture.source.resize(1, 1)
    else this.texture.source.resize(PAGE_WIDTH, PAGE_HEIGHT)
  }
}

/** One painted text. All that look the same share it. */
export interface TextSlot extends Slot {
  readonly page: Page
  readonly y: number
  readonly key: string
  users: number
}

/** Paintings side by side that wait to be handed over, in a band of a canvas. */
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
 * Puts many small paintings into few large textures, so that texts share their draw calls. Those that nobody shows any more stay
 * until their room is needed: windows come back with the same texts, and browsers take long for letters they have not just drawn.
 */
export class TextAtlas {
  readonly #renderer: WebGLRenderer
  readonly #context = canvasOf(CANVAS_WIDTH, CANVAS_HEIGHT)
  #pages: Page[] = []
  readonly #paintings = new Map<string, TextSlot>()
  /** Shown by nobody, the oldest first. */
  readonly #idle = new Set<TextSlot>()
  #rows: Row[] = []
  /** The height of the canvas that is filled, from its upper edge on. */
  #filled = 0
  /** The canvas that holds the last text, until its painting is finished. */
  #painting: CanvasRenderingContext2D | null = null

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Larger paintings must come in pieces. */
  readonly maxWidth = PAGE_WIDTH
  readonly maxHeight = PAGE_HEIGHT
  /** Higher paintings cost much more. */
  readonly easyHeight = CANVAS_HEIGHT - STEP

  /** The painting that is told apart from others by this key, if it is there. */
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
   * Gives a painting its place. Its corner is painted at `x` and `y` of the canvas. Its outermost pixels touch those of its
   * neighbours: they should be empty and not be shown.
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

  /** Browsers delay the painting until somebody reads a pixel. */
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
    // One page without shown texts stays ready for the next window.
    if (page.shown > 0 || !this.#pages.some(one => one !== page && !one.isAsleep && one.shown === 0)) return
    for (const one of this.#idle) if (one.page === page) this.#drop(one)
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

  /** The same texts look different from now on. */
  fontArrived(): void {
    this.#paintings.clear()
    for (const slot of this.#idle) this.#drop(slot)
  }

  /** After a context loss everything is to be painted again. */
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
    let page = this.#pages.find(one => one.isAsleep)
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
