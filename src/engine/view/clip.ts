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
  target: RenderTarget
  left: number
  top: number
  right: number
  bottom: number
}

export class ClipPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'clip' } as const
  readonly #renderer: WebGLRenderer
  readonly #clips: Clip[] = []

  constructor(renderer: WebGLRenderer) {
    this.#renderer = renderer
  }

  /** Filters draw into textures meanwhile and clear them: the clip of the canvas must not hold there. */
  watchTargets(): void {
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
    if (effect) this.#clips.push(this.#clipOf(effect))
    else this.#clips.pop()
    this.#apply()
  }

  #apply(): void {
    const { gl } = this.#renderer
    const target = this.#renderer.renderTarget.renderTarget
    const clip = this.#clips.findLast(one => one.target === target)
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

  #clipOf({ container, box }: ClipEffect): Clip {
    const target = this.#renderer.renderTarget.renderTarget
    const { offset } = this.#renderer.globalUniforms.globalUniformData
    const { a, b, c, d, tx, ty } = container.worldTransform
    const x = a * box.x + c * box.y + tx - offset.x
    const y = b * box.x + d * box.y + ty - offset.y
    const pixel = (value: number) => Math.round(value * target.resolution)
    const outer = this.#clips.findLast(one => one.target === target)
    return {
      target,
      left: Math.max(pixel(x + Math.min(a * box.width, 0) + Math.min(c * box.height, 0)), outer?.left ?? 0),
      top: Math.max(pixel(y + Math.min(b * box.width, 0) + Math.min(d * box.height, 0)), outer?.top ?? 0),
      right: Math.min(pixel(x + Math.max(a * box.width, 0) + Math.max(c * box.height, 0)), outer?.right ?? target.pixelWidth),
      bottom: Math.min(pixel(y + Math.max(b * box.width, 0) + Math.max(d * box.height, 0)), outer?.bottom ?? target.pixelHeight),
    }
  }

  destroy(): void {}
}
