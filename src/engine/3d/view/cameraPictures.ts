import { type WebGLRenderer, WebGLRenderTarget } from 'three'
import type { PictureUser } from '../../2d/picture'
import type { ModelPicture, PicturePart } from '../../stage'
import { SampledBuffer } from './sampledBuffer'

/** The library can draw into a framebuffer that is not its own. That is made for headsets, and missing in its types. */
type Renderer = WebGLRenderer & {
  setRenderTargetFramebuffer(target: WebGLRenderTarget, framebuffer: WebGLFramebuffer): void
}

interface Canvas extends PictureUser {
  texture: WebGLTexture
  framebuffer: WebGLFramebuffer
  part: PicturePart
  /** Width of the whole picture when this was made. It changes with the size of the screen. */
  pixelWidth: number
  /** Whether the picture was drawn since the last sweep. */
  isDrawn: boolean
}

/** The textures that cameras draw for the UI. */
export class CameraPictures {
  readonly #renderer: Renderer
  readonly #gl: WebGL2RenderingContext
  readonly #target = new WebGLRenderTarget(1, 1)
  readonly #canvases = new Map<ModelPicture, Canvas>()
  #buffer: SampledBuffer

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer as Renderer
    this.#gl = renderer.getContext() as WebGL2RenderingContext
    this.#buffer = new SampledBuffer(this.#gl, renderer.state)
    renderer.domElement.addEventListener('webglcontextrestored', () => {
      for (const [{ picture }, canvas] of this.#canvases) picture.file.users.delete(canvas)
      this.#canvases.clear()
      this.#buffer = new SampledBuffer(this.#gl, renderer.state)
    })
  }

  /** Draws one part of a picture, at least; all outside it is empty. Null when the whole picture is. */
  draw(picture: ModelPicture, part: PicturePart | null, render: () => void): void {
    const canvas = part ? this.#canvasFor(picture, part) : this.#canvases.get(picture)
    if (!canvas) return
    canvas.isDrawn = true
    const { x, y, width, height } = canvas.part
    // No scissor: it saves nothing, since after `invalidateFramebuffer` browsers clear the whole buffer. And with one of the
    // copied size, Chromium 150 in software copies the whole buffer, writes beyond a smaller texture and crashes. 156 does not.
    this.#target.viewport.set(-x, -y, picture.pixelWidth, picture.pixelHeight)
    this.#renderer.setRenderTargetFramebuffer(this.#target, this.#buffer.take(width, height))
    this.#renderer.setRenderTarget(this.#target)
    this.#renderer.setClearColor(0, 0)
    this.#renderer.clear()
    render()
    this.#buffer.copyTo(canvas.framebuffer, width, height)
  }

  #canvasFor(picture: ModelPicture, part: PicturePart): Canvas {
    const before = this.#canvases.get(picture)
    const isToScale = before?.pixelWidth === picture.pixelWidth
    if (isToScale && covers(before.part, part)) return before
    const gl = this.#gl
    const { state } = this.#renderer
    const { file } = picture.picture
    const canvas: Canvas = {
      texture: gl.createTexture(),
      framebuffer: gl.createFramebuffer(),
      part: isToScale ? union(before.part, part) : part,
      pixelWidth: picture.pixelWidth,
      isDrawn: true,
      pictureLost: () => this.#lose(picture, canvas),
    }
    state.bindTexture(gl.TEXTURE_2D, canvas.texture)
    gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA8, canvas.part.width, canvas.part.height)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.CLAMP_TO_EDGE)
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.CLAMP_TO_EDGE)
    state.bindFramebuffer(gl.FRAMEBUFFER, canvas.framebuffer)
    gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, canvas.texture, 0)
    picture.show(canvas.texture, canvas.part)
    if (before) {
      file.users.delete(before)
      this.#free(before)
    }
    file.users.add(canvas)
    this.#canvases.set(picture, canvas)
    return canvas
  }

  /** Frees the textures that were not drawn since the last sweep: a picture on view is drawn at least twice a second. */
  sweep(): void {
    for (const [picture, canvas] of this.#canvases) {
      if (!canvas.isDrawn) {
        picture.hide()
        picture.picture.file.users.delete(canvas)
        this.#lose(picture, canvas)
      }
      canvas.isDrawn = false
    }
  }

  #lose(picture: ModelPicture, canvas: Canvas): void {
    this.#free(canvas)
    this.#canvases.delete(picture)
    if (this.#canvases.size === 0) this.#buffer.free()
  }

  #free({ texture, framebuffer }: Canvas): void {
    this.#gl.deleteFramebuffer(framebuffer)
    this.#gl.deleteTexture(texture)
  }
}

const covers = (outer: PicturePart, inner: PicturePart) =>
  outer.x <= inner.x &&
  outer.y <= inner.y &&
  outer.x + outer.width >= inner.x + inner.width &&
  outer.y + outer.height >= inner.y + inner.height

function union(part: PicturePart, other: PicturePart): PicturePart {
  const x = Math.min(part.x, other.x)
  const y = Math.min(part.y, other.y)
  return {
    x,
    y,
    width: Math.max(part.x + part.width, other.x + other.width) - x,
    height: Math.max(part.y + part.height, other.y + other.height) - y,
  }
}
