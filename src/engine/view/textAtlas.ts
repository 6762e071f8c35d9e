import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'
import { Shelves, type Slot } from './shelves'

const PAGE_WIDTH = 2048
const PAGE_HEIGHT = 1024
/** Heights of paintings are rounded up to this, so that many can stand in one row. */
const STEP = 8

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

/** Puts many small paintings into few large textures, so that texts share their draw calls. */
export class TextAtlas {
  readonly #renderer: WebGLRenderer
  #pages: Page[] = []

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Those that take memory. */
  get pageCount(): number {
    return this.#pages.filter(page => !page.isAsleep).length
  }

  /** Larger paintings must come in pieces. */
  readonly maxWidth = PAGE_WIDTH
  readonly maxHeight = PAGE_HEIGHT

  /** The painting's outermost pixels touch those of its neighbours: they should be empty and not be shown. */
  put(painting: HTMLCanvasElement): TextSlot {
    const slot = this.#take(painting.width, Math.ceil(painting.height / STEP) * STEP)
    const { gl, texture } = this.#renderer
    const { texture: target } = texture.getGlSource(slot.page.texture.source)
    gl.activeTexture(gl.TEXTURE0)
    gl.bindTexture(gl.TEXTURE_2D, target)
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true)
    gl.texSubImage2D(gl.TEXTURE_2D, 0, slot.x, slot.y, gl.RGBA, gl.UNSIGNED_BYTE, painting)
    texture.resetState()
    return slot
  }

  free(slot: TextSlot): void {
    const { page } = slot
    // A page from before a context loss is gone.
    if (!this.#pages.includes(page)) return
    page.shelves.put(slot)
    // One empty page stays ready for the next window.
    if (page.shelves.isEmpty && this.#pages.some(one => one !== page && !one.isAsleep && one.shelves.isEmpty)) page.sleep(true)
  }

  /** After a context loss everything is to be painted again. */
  reset(): void {
    for (const page of this.#pages) page.texture.destroy(true)
    this.#pages = []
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
