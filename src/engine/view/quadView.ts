import { type BatchableMeshElement, type BatchPipe, ExtensionType, Texture, type TextureSource } from 'pixi.js'
import type { Quads } from '../2d/quads'
import { InnerElement, InnerView } from './pixiInside'

const MOST_QUADS = 4096
const indices = new Uint16Array(MOST_QUADS * 6)
for (let i = 0; i < MOST_QUADS; i++) for (const [j, corner] of [0, 1, 2, 0, 2, 3].entries()) indices[i * 6 + j] = i * 4 + corner

/** The quads of one view, as PixiJS's batchers take them. */
export class QuadElement extends InnerElement implements BatchableMeshElement {
  readonly batcherName = 'quads'
  readonly topology = 'triangle-list'
  readonly blendMode = 'normal'
  readonly packAsQuad = false
  readonly indexOffset = 0
  readonly attributeOffset = 0
  readonly indices = indices
  attributeSize = 0
  indexSize = 0
  /** `attributeSize` when the batches were last built. */
  builtSize = 0
  positions = new Float32Array(8)
  uvs = new Float32Array(8)
  texture = Texture.EMPTY

  constructor(readonly view: QuadView) {
    super()
  }
}

/** A PixiJS container that shows quads of one texture beneath its children. */
export class QuadView extends InnerView {
  readonly element = new QuadElement(this)
  #texture: Texture = Texture.EMPTY
  ownColor = 0xffffff
  ownAlpha = 1
  flags = 0

  /** The texture that the quads will have once the batcher knows it. */
  get texture(): Texture {
    return this.#texture
  }

  /** Takes over quads. As many as before, of a texture in the same batch, cost no rebuilding. */
  setQuads(quads: Quads, texture: Texture): void {
    const { element } = this
    const { count } = quads
    if (element.attributeSize === 0 && count === 0) return
    if (count * 4 !== element.attributeSize) {
      element.attributeSize = count * 4
      element.indexSize = count * 6
      if (element.positions.length < count * 8) {
        element.positions = new Float32Array(count * 8)
        element.uvs = new Float32Array(count * 8)
      }
    }
    if (quads.loose) {
      element.positions.set(quads.data.slice(0, count * 8))
      element.uvs.fill(0.5)
    } else spread(quads, element, texture.source)
    this.#texture = texture
    this.lookChanged()
  }

  setFlag(flag: number, on: boolean): void {
    this.flags = on ? this.flags | flag : this.flags & ~flag
  }

  /** The colour inherited from the parents, times the view's own, which its children don't inherit. */
  get color(): number {
    const { inheritedColor: group, ownColor, ownAlpha } = this
    if (ownColor === 0xffffff && ownAlpha === 1) return group
    const red = ((group & 0xff) * (ownColor >> 16)) / 255
    const green = (((group >> 8) & 0xff) * ((ownColor >> 8) & 0xff)) / 255
    const blue = (((group >> 16) & 0xff) * (ownColor & 0xff)) / 255
    return (((group >>> 24) * ownAlpha) << 24) | (blue << 16) | (green << 8) | red
  }

  protected updateBounds(): void {
    const bounds = this._bounds
    const { positions, attributeSize } = this.element
    bounds.clear()
    if (attributeSize > 0) bounds.addVertexData(positions, 0, attributeSize * 2)
    else bounds.addFrame(0, 0, 0, 0)
  }
}

function spread({ count, data }: Quads, { positions, uvs }: QuadElement, { width, height }: TextureSource): void {
  for (let at = 0; at < count * 8; at += 8) {
    positions[at] = positions[at + 6] = data[at]
    positions[at + 1] = positions[at + 3] = data[at + 1]
    positions[at + 2] = positions[at + 4] = data[at + 2]
    positions[at + 5] = positions[at + 7] = data[at + 3]
    uvs[at] = uvs[at + 6] = data[at + 4] / width
    uvs[at + 1] = uvs[at + 3] = data[at + 5] / height
    uvs[at + 2] = uvs[at + 4] = data[at + 6] / width
    uvs[at + 5] = uvs[at + 7] = data[at + 7] / height
  }
}

/** Hands quad views to the batcher. */
export class QuadPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'quads' } as const
  readonly #batch: BatchPipe

  constructor(renderer: { renderPipes: { batch: BatchPipe } }) {
    this.#batch = renderer.renderPipes.batch
  }

  addRenderable(view: QuadView, instructions: Parameters<BatchPipe['addToBatch']>[1]): void {
    const { element } = view
    element.builtSize = element.attributeSize
    if (element.attributeSize === 0) return
    element.texture = view.texture
    this.#batch.addToBatch(element, instructions)
  }

  updateRenderable({ element }: QuadView): void {
    if (element.attributeSize > 0) element.batcher?.updateElement(element)
  }

  /** True when the batches must be built anew. */
  validateRenderable(view: QuadView): boolean {
    const { element, texture } = view
    if (element.attributeSize !== element.builtSize) return true
    return element.attributeSize > 0 && !element.batcher?.checkAndUpdateTexture(element, texture)
  }
}
