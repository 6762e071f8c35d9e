import {
  type BatchableMeshElement,
  Batcher,
  BatchGeometry,
  type BatchPipe,
  ExtensionType,
  Texture,
  type TextureSource,
} from 'pixi.js'
import type { Quads } from '../2d/quads'
import { InnerView } from './pixiInside'
import { quadShader } from './shader'

const MOST_QUADS = 4096
const indices = new Uint16Array(MOST_QUADS * 6)
for (let i = 0; i < MOST_QUADS; i++) for (const [j, corner] of [0, 1, 2, 0, 2, 3].entries()) indices[i * 6 + j] = i * 4 + corner

/** A PixiJS container that shows quads of one texture beneath its children. */
export class QuadView extends InnerView implements BatchableMeshElement {
  readonly batcherName = 'quads'
  readonly topology = 'triangle-list'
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
  ownColor = 0xffffff
  ownAlpha = 1
  flags = 0

  /** Copies the quads to draw. Batches are rebuilt only if the number of quads changes, or their texture is not in the same batch. */
  setQuads(quads: Quads, texture: Texture): void {
    const { count } = quads
    if (this.attributeSize === 0 && count === 0) return
    this.attributeSize = count * 4
    this.indexSize = count * 6
    if (this.positions.length < count * 8) {
      this.positions = new Float32Array(count * 8)
      this.uvs = new Float32Array(count * 8)
    }
    if (quads.loose) {
      this.positions.set(quads.data.slice(0, count * 8))
      this.uvs.fill(0.5)
    } else spread(quads, this, texture.source)
    this.texture = texture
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
    bounds.clear()
    if (this.attributeSize > 0) bounds.addVertexData(this.positions, 0, this.attributeSize * 2)
    else bounds.addFrame(0, 0, 0, 0)
  }
}

function spread({ count, data }: Quads, { positions, uvs }: QuadView, { width, height }: TextureSource): void {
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

/** Puts the quads of many views into one draw call. */
export class QuadBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: 'quads' } as const
  override name = 'quads'
  override vertexSize = 6
  override geometry = new BatchGeometry()
  override shader = quadShader(this.maxTextures)

  override packAttributes(view: QuadView, floats: Float32Array, bits: Uint32Array, at: number, textureId: number): void {
    const { positions, uvs, attributeSize, color } = view
    const { a, b, c, d, tx, ty } = view.groupTransform
    const look = (textureId << 16) | view.flags
    for (let i = 0; i < attributeSize * 2; i += 2) {
      const x = positions[i]
      const y = positions[i + 1]
      floats[at++] = a * x + c * y + tx
      floats[at++] = d * y + b * x + ty
      floats[at++] = uvs[i]
      floats[at++] = uvs[i + 1]
      bits[at++] = color
      bits[at++] = look
    }
  }

  override packQuadAttributes(): void {}
}

/** Hands quad views to the batcher. */
export class QuadPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'quads' } as const

  constructor(private readonly renderer: { renderPipes: { batch: BatchPipe } }) {}

  addRenderable(view: QuadView, instructions: Parameters<BatchPipe['addToBatch']>[1]): void {
    view.builtSize = view.attributeSize
    if (view.attributeSize > 0) this.renderer.renderPipes.batch.addToBatch(view, instructions)
  }

  updateRenderable(view: QuadView): void {
    if (view.attributeSize > 0) view.batcher?.updateElement(view)
  }

  /** True when the batches must be built anew. */
  validateRenderable(view: QuadView): boolean {
    if (view.attributeSize !== view.builtSize) return true
    return view.attributeSize > 0 && !view.batcher?.checkAndUpdateTexture(view, view.texture)
  }
}
