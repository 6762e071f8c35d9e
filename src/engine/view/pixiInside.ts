import { type Batch, type Batcher, ViewContainer, type WebGLRenderer } from 'pixi.js'
import type { ClipPipe } from './clip'

// Everything that uses internal members of PixiJS, which an update may change without notice: run `npm run e2e -- e2e/engine`
// after one. Each comment tells what its member is needed for.

/** Values of `globalDisplayStatus` for a container that is drawn, and for one that is not. */
const DRAWN = 0b111
const UNDRAWN = 0

/** What PixiJS needs to know of a `QuadView`: a container that also draws something itself, below its children. */
export abstract class InnerView extends ViewContainer {
  override readonly renderPipeId = 'quads'
  readonly batched = true
  // Written by the batcher: where the container's vertices lie in its buffers.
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

  /** The batcher that drew the container last, to update its vertices there. Null once a closing window has destroyed it. */
  get batcher(): Batcher | null {
    return this._batcher?.attributeBuffer ? this._batcher : null
  }

  /** Whether the last frame has shown the container. Then its old picture stays until the new one is loaded. */
  get isDrawn(): boolean {
    return this.globalDisplayStatus === DRAWN
  }

  /** Whether the container is in the tree. When it is removed, `isDrawn` does not change. */
  get isInWindow(): boolean {
    return this.parentRenderGroup !== null
  }

  /** Tint and opacity, with those of all parents, for the vertices. From the highest byte on: opacity, blue, green, red. */
  get inheritedColor(): number {
    return this.groupColorAlpha
  }

  /** Adds or moves a child. True for a new one, which PixiJS would call drawn before its first frame. */
  protected insert(child: InnerView, index: number): boolean {
    const isNew = child.parent !== this
    this.addChildAt(child, index)
    if (isNew) child.globalDisplayStatus = UNDRAWN
    return isNew
  }

  /** Has the container's vertices written again before the next frame, after a change of what it draws. */
  lookChanged(): void {
    this.onViewUpdate()
  }
}

/**
 * Calls the clips at the start of each frame, and before and after the renderer switches between canvas and textures. The
 * renderer may clear the new target then, which the scissor test would restrict.
 */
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
 * Takes the renderer's place where PixiJS takes over a texture of the 3D library. With the renderer, PixiJS would ask the
 * graphics context about the texture, and that waits until all earlier drawing has finished.
 */
export const withoutContext = ({ uid }: WebGLRenderer) => ({ uid }) as WebGLRenderer
