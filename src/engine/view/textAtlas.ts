import { Texture, TextureSource, type WebGLRenderer } from 'pixi.js'

const PAGE_WIDTH = 2048
const PAGE_HEIGHT = 1024
/** Left free at the edges of a page. */
const GAP = 1
const STEP = 8

interface Shelf {
  top: number
  height: number
  /** Width in use from the left. */
  end: number
  free: TextSlot[]
}

interface Page {
  texture: Texture
  shelves: Shelf[]
  used: number
}

/** Room for one painted text. */
export interface TextSlot {
  page: Page
  shelf: Shelf
  x: number
  y: number
  width: number
}

/** Puts many small paintings into few large textures, so that texts share their draw calls. */
export class TextAtlas {
  readonly #renderer: WebGLRenderer
  #pages: Page[] = []

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  get pageCount(): number {
    return this.#pages.length
  }

  /** Larger paintings must come in pieces. */
  readonly maxWidth = PAGE_WIDTH - GAP
  readonly maxHeight = PAGE_HEIGHT - GAP - STEP

  /** The painting's last column and row must be empty: they keep it apart from its neighbours. */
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
    const { page, shelf } = slot
    // A page from before a context loss is gone.
    if (!this.#pages.includes(page)) return
    page.used--
    if (page.used > 0) shelf.free.push(slot)
    else page.shelves = []
  }

  /** After a context loss everything is to be painted again. */
  reset(): void {
    for (const page of this.#pages) page.texture.destroy(true)
    this.#pages = []
  }

  #take(width: number, height: number): TextSlot {
    for (const page of this.#pages) {
      const slot = placeIn(page, width, height)
      if (slot) return slot
    }
    const source = new TextureSource({ width: PAGE_WIDTH, height: PAGE_HEIGHT, autoGarbageCollect: false })
    const page: Page = { texture: new Texture({ source }), shelves: [], used: 0 }
    this.#pages.push(page)
    return placeIn(page, width, height)!
  }
}

function placeIn(page: Page, width: number, height: number): TextSlot | null {
  let shelf = page.shelves.find(one => one.height === height && one.end + width <= PAGE_WIDTH)
  for (const one of page.shelves) {
    if (one.height !== height) continue
    const at = one.free.findIndex(slot => slot.width >= width)
    if (at < 0) continue
    page.used++
    return one.free.splice(at, 1)[0]
  }
  if (!shelf) {
    const last = page.shelves.at(-1)
    const top = last ? last.top + last.height : GAP
    if (top + height > PAGE_HEIGHT) return null
    shelf = { top, height, end: GAP, free: [] }
    page.shelves.push(shelf)
  }
  const slot: TextSlot = { page, shelf, x: shelf.end, y: shelf.top, width }
  shelf.end += width
  page.used++
  return slot
}
