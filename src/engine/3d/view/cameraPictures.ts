import { type WebGLRenderer, WebGLRenderTarget } from 'three'
import type { ModelPicture } from '../../stage'
import { type Camera3D, pictureCameras } from '../camera3d'
import { world } from '../world'

/** Samples per pixel: the edges of a large figure in a panel show every step. */
const SAMPLES = 4

interface Canvas {
  target: WebGLRenderTarget
  texture: WebGLTexture | null
}

/** The textures of the cameras that draw for the UI. */
export class CameraPictures {
  readonly #renderer: WebGLRenderer
  readonly #canvases = new Map<ModelPicture, Canvas>()

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Those whose nodes hang in the world. */
  cameras(): Camera3D[] {
    return [...pictureCameras].filter(camera => camera.isShownIn(world.root))
  }

  draw(camera: Camera3D, render: (camera: Camera3D) => void): void {
    const picture = camera.target
    if (!picture) return
    const canvas = this.#canvasOf(picture)
    this.#renderer.setRenderTarget(canvas.target)
    this.#renderer.setClearColor(0, 0)
    this.#renderer.clear()
    render(camera)
    const { __webglTexture } = this.#renderer.properties.get(canvas.target.texture) as { __webglTexture: WebGLTexture }
    // Another one than before on the first frame and after the context was lost.
    if (__webglTexture === canvas.texture) return
    canvas.texture = __webglTexture
    picture.show(__webglTexture)
  }

  /** Frees what belongs to cameras that are gone. */
  sweep(): void {
    if (this.#canvases.size === 0) return
    const alive = new Set([...pictureCameras].map(camera => camera.target))
    for (const [picture, { target }] of this.#canvases) {
      if (alive.has(picture)) continue
      target.dispose()
      this.#canvases.delete(picture)
    }
  }

  #canvasOf(picture: ModelPicture): Canvas {
    const { pixelWidth, pixelHeight } = picture
    let canvas = this.#canvases.get(picture)
    if (!canvas) {
      canvas = { target: new WebGLRenderTarget(pixelWidth, pixelHeight, { samples: SAMPLES }), texture: null }
      this.#canvases.set(picture, canvas)
    }
    canvas.target.setSize(pixelWidth, pixelHeight)
    return canvas
  }
}
