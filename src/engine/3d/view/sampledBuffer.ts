import type { WebGLRenderer } from 'three'

type State = WebGLRenderer['state']

/** Samples per pixel: the edges of a large figure in a panel show every step. */
const SAMPLES = 4

/** Pictures are drawn here one after the other and then copied, smoothed, to where they stay. */
export class SampledBuffer {
  readonly #gl: WebGL2RenderingContext
  readonly #state: State
  #framebuffer: WebGLFramebuffer | null = null
  #parts: WebGLRenderbuffer[] = []
  #width = 0
  #height = 0

  constructor(gl: WebGL2RenderingContext, state: State) {
    this.#gl = gl
    this.#state = state
  }

  /** A buffer of at least that size. */
  take(width: number, height: number): WebGLFramebuffer {
    if (this.#framebuffer && width <= this.#width && height <= this.#height) return this.#framebuffer
    const gl = this.#gl
    // A buffer that was freed forgets its size, since the next figures may be smaller.
    if (!this.#framebuffer) this.#width = this.#height = 0
    this.#width = Math.max(width, this.#width)
    this.#height = Math.max(height, this.#height)
    this.free()
    this.#framebuffer = gl.createFramebuffer()
    this.#state.bindFramebuffer(gl.FRAMEBUFFER, this.#framebuffer)
    for (const [format, place] of [
      [gl.RGBA8, gl.COLOR_ATTACHMENT0],
      [gl.DEPTH_COMPONENT24, gl.DEPTH_ATTACHMENT],
    ]) {
      const part = gl.createRenderbuffer()
      gl.bindRenderbuffer(gl.RENDERBUFFER, part)
      gl.renderbufferStorageMultisample(gl.RENDERBUFFER, SAMPLES, format, this.#width, this.#height)
      gl.framebufferRenderbuffer(gl.FRAMEBUFFER, place, gl.RENDERBUFFER, part)
      this.#parts.push(part)
    }
    gl.bindRenderbuffer(gl.RENDERBUFFER, null)
    return this.#framebuffer
  }

  /** Copies what was drawn, from the lower left corner on. */
  copyTo(framebuffer: WebGLFramebuffer, width: number, height: number): void {
    const gl = this.#gl
    this.#state.bindFramebuffer(gl.READ_FRAMEBUFFER, this.#framebuffer)
    this.#state.bindFramebuffer(gl.DRAW_FRAMEBUFFER, framebuffer)
    gl.blitFramebuffer(0, 0, width, height, 0, 0, width, height, gl.COLOR_BUFFER_BIT, gl.NEAREST)
    // The samples are not needed any more, and must not cost a write to memory.
    gl.invalidateFramebuffer(gl.READ_FRAMEBUFFER, [gl.COLOR_ATTACHMENT0, gl.DEPTH_ATTACHMENT])
  }

  free(): void {
    for (const part of this.#parts) this.#gl.deleteRenderbuffer(part)
    this.#parts = []
    this.#gl.deleteFramebuffer(this.#framebuffer)
    this.#framebuffer = null
  }
}
