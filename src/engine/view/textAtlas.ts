import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'
import { Shelves, type Slot } from './shelves'

const PAGE_WIDTH = 2048
const PAGE_HEIGHT = 1024
/** Heights of paintings are rounded up to this, so that many can stand in one row. */
const STEP = 8
/** What goes up at once, at most, unless it is a single painting. */
const ROW_WIDTH = 1024

class Page {
  readonly texture: Texture
  shelves = new Shelves(PAGE_WIDTH, PAGE_HEIGHT)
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

/** Room for one painted text. */
export interface TextSlot extends Slot {
  readonly page: Page
  readonly y: number
}

/** Paintings side by side that wait to be handed over. */
interface Row {
  page: Page
  x: number
  y: number
  end: number
  height: number
}

/** Puts many small paintings into few large textures, so that texts share their draw calls. */
export class TextAtlas {
  readonly #renderer: WebGLRenderer
  readonly #context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!
  #pages: Page[] = []
  #row: Row | null = null

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Larger paintings must come in pieces. */
  readonly maxWidth = PAGE_WIDTH
  readonly maxHeight = PAGE_HEIGHT

  /**
   * Gives a painting its place. It is painted from `at` on, at the upper edge of the canvas. Its outermost pixels touch
   * those of its neighbours: they should be empty and not be shown.
   */
  paint(width: number, height: number, draw: (context: CanvasRenderingContext2D, at: number) => void): TextSlot {
    const slot = this.#take(width, Math.ceil(height / STEP) * STEP)
    const context = this.#context
    let row = this.#row
    // Each upload costs, however small: what comes to stand side by side goes up as one.
    if (!row || row.page !== slot.page || row.y !== slot.y || row.end !== slot.x || row.end + width > row.x + ROW_WIDTH) {
      this.upload()
      row = { page: slot.page, x: slot.x, y: slot.y, end: slot.x, height: slot.shelf.height }
      this.#row = row
      context.canvas.width = Math.max(Math.min(ROW_WIDTH, PAGE_WIDTH - slot.x), width)
      context.canvas.height = row.height
    }
    const at = slot.x - row.x
    row.end = slot.x + width
    context.save()
    context.beginPath()
    context.rect(at, 0, width, row.height)
    context.clip()
    draw(context, at)
    context.restore()
    return slot
  }

  /** Hands over what was painted last; before anything is drawn. */
  upload(): void {
    const row = this.#row
    if (!row) return
    this.#row = null
    const { gl, texture } = this.#renderer
    const { texture: target } = texture.getGlSource(row.page.texture.source)
    gl.activeTexture(gl.TEXTURE0)
    gl.bindTexture(gl.TEXTURE_2D, target)
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
    const { x, y, end, height } = row
    gl.texSubImage2D(gl.TEXTURE_2D, 0, x, y, end - x, height, gl.RGBA, gl.UNSIGNED_BYTE, this.#context.canvas)
    texture.resetState()
  }

  free(slot: TextSlot): void {
    const { page } = slot
    // A page from before a context loss is gone.
    if (!this.#pages.includes(page)) return
    page.shelves.put(slot)
    // One empty page stays ready for the next window.
    if (!page.shelves.isEmpty || !this.#pages.some(one => one !== page && !one.isAsleep && one.shelves.isEmpty)) return
    page.sleep(true)
    if (this.#row?.page === page) this.#row = null
  }

  /** After a context loss everything is to be painted again. */
  reset(): void {
    for (const page of this.#pages) page.texture.destroy(true)
    this.#pages = []
    this.#row = null
  }

  #take(width: number, height: number): TextSlot {
    for (const page of this.#pages) {
      const slot = page.isAsleep ? null : page.shelves.take(width, height)
      if (slot) return place(page, slot)
    }
    let page = this.#pages.find(one => one.isAsleep)
    if (page) page.sleep(false)
    else {
      page = new Page()
      this.#pages.push(page)
    }
    return place(page, page.shelves.take(width, height)!)
  }
}

const place = (page: Page, slot: Slot): TextSlot => ({ ...slot, page, y: slot.shelf.top })
