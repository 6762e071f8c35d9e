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
import { watchTargets } from './pixiInside'

/** Clips a container and its children to an upright box in the container's space, by the scissor test: cheaper than a mask. */
export class ClipEffect implements Effect {
  readonly pipe = 'clip'
  readonly priority = 0
  /** The render target that is clipped, and the part of it that may be drawn: in its pixels, from the top left. */
  target: RenderTarget | null = null
  left = 0
  top = 0
  right = 0
  bottom = 0

  constructor(
    readonly container: Container,
    public box: Box,
  ) {}

  destroy(): void {}
}

interface ClipInstruction extends Instruction {
  effect: ClipEffect | null
}

/** Carries out the clips. PixiJS calls `push` and `pop` when it lists what to draw, and `execute` when it draws. */
export class ClipPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'clip' } as const
  /** The clips in force, the innermost last. */
  readonly #entered: ClipEffect[] = []

  constructor(private readonly renderer: WebGLRenderer) {
    watchTargets(renderer, this)
  }

  /** Starts a frame without clips: one that ended with an error may have left some. */
  prerender(): void {
    this.#entered.length = 0
  }

  /** Ends the scissor test before the target changes: it would restrict how filters clear their textures. */
  leaveTarget(): void {
    this.renderer.gl.disable(this.renderer.gl.SCISSOR_TEST)
  }

  push(effect: ClipEffect, _container: Container, instructions: InstructionSet): void {
    this.#add(effect, instructions)
  }

  pop(_effect: ClipEffect, _container: Container, instructions: InstructionSet): void {
    this.#add(null, instructions)
  }

  #add(effect: ClipEffect | null, instructions: InstructionSet): void {
    this.renderer.renderPipes.batch.break(instructions)
    const instruction: ClipInstruction = { renderPipeId: 'clip', canBundle: false, effect }
    instructions.add(instruction)
  }

  execute({ effect }: ClipInstruction): void {
    if (effect) this.#enter(effect)
    else this.#entered.pop()
    this.enterTarget()
  }

  enterTarget(): void {
    const { gl } = this.renderer
    const target = this.renderer.renderTarget.renderTarget
    const clip = this.#innermost(target)
    if (!clip) {
      this.leaveTarget()
      return
    }
    const { left, top, right, bottom } = clip
    gl.enable(gl.SCISSOR_TEST)
    // Only the canvas has its first row at the bottom.
    const y = target.isRoot ? target.pixelHeight - bottom : top
    gl.scissor(left, y, Math.max(right - left, 0), Math.max(bottom - top, 0))
  }

  #innermost(target: RenderTarget): ClipEffect | null {
    for (let i = this.#entered.length - 1; i >= 0; i--) if (this.#entered[i].target === target) return this.#entered[i]
    return null
  }

  #enter(clip: ClipEffect): void {
    const { container, box } = clip
    const target = this.renderer.renderTarget.renderTarget
    const { offset } = this.renderer.globalUniforms.globalUniformData
    const { a, b, c, d, tx, ty } = container.worldTransform
    const density = target.resolution
    const x = (a * box.x + c * box.y + tx - offset.x) * density
    const y = (b * box.x + d * box.y + ty - offset.y) * density
    const across = a * box.width * density
    const along = b * box.width * density
    const aside = c * box.height * density
    const down = d * box.height * density
    const outer = this.#innermost(target)
    clip.target = target
    clip.left = Math.max(Math.round(x + Math.min(across, 0) + Math.min(aside, 0)), outer?.left ?? 0)
    clip.top = Math.max(Math.round(y + Math.min(along, 0) + Math.min(down, 0)), outer?.top ?? 0)
    clip.right = Math.min(Math.round(x + Math.max(across, 0) + Math.max(aside, 0)), outer?.right ?? target.pixelWidth)
    clip.bottom = Math.min(Math.round(y + Math.max(along, 0) + Math.max(down, 0)), outer?.bottom ?? target.pixelHeight)
    this.#entered.push(clip)
  }
}
