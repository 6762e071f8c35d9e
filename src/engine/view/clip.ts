import {
  type Container,
  type Effect,
  ExtensionType,
  type Instruction,
  type InstructionSet,
  type RenderTarget,
  type WebGLRenderer,
} from 'pixi.js'
import type { Box } from '../2d/matrix'

/** Cuts a container and its children off at an upright box in its space, by the scissor: no mask is drawn for it. */
export class ClipEffect implements Effect {
  readonly pipe = 'clip'
  readonly priority = 0
  readonly container: Container
  box: Box

  constructor(container: Container, box: Box) {
    this.container = container
    this.box = box
  }

  destroy(): void {}
}

interface ClipInstruction extends Instruction {
  effect: ClipEffect | null
}

/** What may be drawn on one target, in its pixels, from the top left. */
interface Clip {
  target: RenderTarget | null
  left: number
  top: number
  right: number
  bottom: number
}

export class ClipPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'clip' } as const
  readonly #renderer: WebGLRenderer
  /** The clips in use come first; the others are kept for later. */
  readonly #clips: Clip[] = []
  #depth = 0

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Filters draw into textures meanwhile and clear them: the clip of the canvas must not hold there. */
  watchTargets(): void {
    // A frame that ended with an error may have left some clips behind.
    this.#renderer.runners.renderStart.add({
      renderStart: () => {
        this.#depth = 0
      },
    })
    const system = this.#renderer.renderTarget
    const bind = system.bind
    system.bind = ((...target: Parameters<typeof bind>) => {
      this.#renderer.gl.disable(this.#renderer.gl.SCISSOR_TEST)
      const bound = bind.apply(system, target)
      this.#apply()
      return bound
    }) as typeof bind
  }

  push(effect: ClipEffect, _container: Container, instructions: InstructionSet): void {
    this.#add(effect, instructions)
  }

  pop(_effect: ClipEffect, _container: Container, instructions: InstructionSet): void {
    this.#add(null, instructions)
  }

  #add(effect: ClipEffect | null, instructions: InstructionSet): void {
    this.#renderer.renderPipes.batch.break(instructions)
    const instruction: ClipInstruction = { renderPipeId: 'clip', canBundle: false, effect }
    instructions.add(instruction)
  }

  execute({ effect }: ClipInstruction): void {
    if (effect) this.#enter(effect)
    else this.#depth--
    this.#apply()
  }

  #apply(): void {
    const { gl } = this.#renderer
    const target = this.#renderer.renderTarget.renderTarget
    const clip = this.#innermost(target)
    if (!clip) {
      gl.disable(gl.SCISSOR_TEST)
      return
    }
    const { left, top, right, bottom } = clip
    gl.enable(gl.SCISSOR_TEST)
    // Only the canvas counts its rows from the bottom.
    const y = target.isRoot ? target.pixelHeight - bottom : top
    gl.scissor(left, y, Math.max(right - left, 0), Math.max(bottom - top, 0))
  }

  #innermost(target: RenderTarget): Clip | null {
    for (let i = this.#depth - 1; i >= 0; i--) if (this.#clips[i].target === target) return this.#clips[i]
    return null
  }

  #enter({ container, box }: ClipEffect): void {
    const target = this.#renderer.renderTarget.renderTarget
    const { offset } = this.#renderer.globalUniforms.globalUniformData
    const { a, b, c, d, tx, ty } = container.worldTransform
    const density = target.resolution
    const x = (a * box.x + c * box.y + tx - offset.x) * density
    const y = (b * box.x + d * box.y + ty - offset.y) * density
    const across = a * box.width * density
    const along = b * box.width * density
    const aside = c * box.height * density
    const down = d * box.height * density
    const outer = this.#innermost(target)
    this.#clips[this.#depth] ??= { target, left: 0, top: 0, right: 0, bottom: 0 }
    const clip = this.#clips[this.#depth++]
    clip.target = target
    clip.left = Math.max(Math.round(x + Math.min(across, 0) + Math.min(aside, 0)), outer?.left ?? 0)
    clip.top = Math.max(Math.round(y + Math.min(along, 0) + Math.min(down, 0)), outer?.top ?? 0)
    clip.right = Math.min(Math.round(x + Math.max(across, 0) + Math.max(aside, 0)), outer?.right ?? target.pixelWidth)
    clip.bottom = Math.min(Math.round(y + Math.max(along, 0) + Math.max(down, 0)), outer?.bottom ?? target.pixelHeight)
  }

  destroy(): void {}
}
