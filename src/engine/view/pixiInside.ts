import { type Batch, type Batcher, ViewContainer, type WebGLRenderer } from 'pixi.js'
import type { ClipPipe } from './clip'

// All that relies on what PixiJS calls private, and may change without a word. After an update of PixiJS run
// `npm run e2e -- e2e/engine`.

/** PixiJS's marks of what the last picture has shown, and of what it has not. */
const DRAWN = 0b111
const UNDRAWN = 0

/** A container that shows something of its own beneath its children, by way of a batcher. */
export abstract class InnerView extends ViewContainer {
  override readonly renderPipeId = 'quads'
  readonly batched = true
  // The batcher's notes of where it lies there.
  _textureId = 0
  _attributeStart = 0
  _indexStart = 0
  _batcher: Batcher = null as never
  _batch: Batch = null as never

  constructor() {
    // Batchers don't know 'inherit'.
    super({ blendMode: 'normal' })
    this.allowChildren = true
  }

  /** Null if it was destroyed with its window. What is hidden keeps the batcher that drew it last. */
  get batcher(): Batcher | null {
    return this._batcher?.attributeBuffer ? this._batcher : null
  }

  /** Whether the last picture of its window has shown it. */
  get isDrawn(): boolean {
    return this.globalDisplayStatus === DRAWN
  }

  get isInWindow(): boolean {
    return this.parentRenderGroup !== null
  }

  /** The colour inherited from the parents: from the highest byte on opacity, blue, green and red. */
  get inheritedColor(): number {
    return this.groupColorAlpha
  }

  /** Puts a child at its place. Tells whether it was none before. */
  protected insert(child: InnerView, index: number): boolean {
    const isNew = child.parent !== this
    this.addChildAt(child, index)
    if (isNew) child.globalDisplayStatus = UNDRAWN
    return isNew
  }

  /** Has `updateLocalTransform` called before the next picture. */
  protected placeChanged(): void {
    this._onUpdate()
  }

  /** What it shows is packed into its batch anew. */
  lookChanged(): void {
    this.onViewUpdate()
  }
}

/** Tells the clips of each new picture, and whenever the renderer turns to the canvas or to a texture, which it may clear then. */
export function watchTargets({ renderTarget, runners }: WebGLRenderer, clips: ClipPipe): void {
  runners.prerender.add(clips)
  const { bind } = renderTarget
  renderTarget.bind = ((...target: Parameters<typeof bind>) => {
    clips.leaveTarget()
    const bound = bind.apply(renderTarget, target)
    clips.enterTarget()
    return bound
  }) as typeof bind
}

/**
 * Stands for the renderer where it takes over a texture of somebody else. It would ask the context whether it knows the texture, and that
 * waits until everything before has been drawn.
 */
export const withoutContext = ({ uid }: WebGLRenderer) => ({ uid }) as WebGLRenderer
