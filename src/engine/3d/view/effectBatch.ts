import { type Mesh, type Texture, Vector3 } from 'three'
import type { EffectSprite } from '../../formats'
import type { Camera3D } from '../camera3d'
import type { Effect3D } from '../effect3d'
import type { Draw } from '../effects/brush'
import { drawEffect, type Easel } from '../effects/recipes'
import { SpriteLayer } from './spriteLayer'

/** The sprites of all effects, each a part of one texture. */
export interface SpriteSheet {
  texture: Texture
  /** Left, top, width and height as shares of the texture. */
  sprites: Map<EffectSprite, readonly [number, number, number, number]>
}

/** How much a circle on the ground is squashed by the camera's tilt of 25 degrees. */
const SQUASH = 0.4226

/** How much of a sprite's `add` is applied. Purely added light turns white where effects overlap, and on pale ground. */
const GLOW = 0.45

const PAINTED = new Set<EffectSprite>(['coin', 'coinEdge', 'arrow', 'stone'] satisfies EffectSprite[])

/** All effects that one camera sees, in two draw calls: beneath the figures and in front of them. */
export class EffectBatch implements Easel {
  readonly #sheet: SpriteSheet
  readonly #below: SpriteLayer
  readonly #above: SpriteLayer
  readonly meshes: readonly Mesh[]
  readonly #right = new Vector3()
  readonly #up = new Vector3()
  readonly #axis = new Vector3()
  readonly #origin = new Vector3()
  readonly #point = new Vector3()
  // The effect that is being drawn, and its part.
  #scale = 1
  #mirror = 1
  #angle = 0
  #x = 0
  #y = 0
  #size = 1
  #cos = 1
  #sin = 0
  #turn = 0
  #alpha = 1

  constructor(sheet: SpriteSheet) {
    this.#sheet = sheet
    this.#below = new SpriteLayer(sheet.texture, true)
    this.#above = new SpriteLayer(sheet.texture, false)
    this.meshes = [this.#below.mesh, this.#above.mesh]
  }

  /** Draws the effects anew for this camera; their world matrices are up to date. */
  fill(effects: Iterable<Effect3D>, camera: Camera3D): void {
    this.#right.setFromMatrixColumn(camera.object.matrixWorld, 0)
    this.#up.setFromMatrixColumn(camera.object.matrixWorld, 1)
    this.#below.count = this.#above.count = 0
    for (const effect of effects) {
      const { matrixWorld } = effect.object
      const axis = this.#axis.setFromMatrixColumn(matrixWorld, 0)
      const across = axis.dot(this.#right)
      this.#origin.setFromMatrixPosition(matrixWorld)
      this.#scale = axis.length()
      this.#mirror = across < 0 ? -1 : 1
      this.#angle = Math.atan2(axis.dot(this.#up), Math.abs(across))
      drawEffect(effect.file, effect.age, this)
    }
    this.#below.finish()
    this.#above.finish()
  }

  place(x: number, y: number, z: number, size: number, flies: boolean, alpha: number): void {
    this.#x = x
    this.#y = y - z * SQUASH
    this.#size = size
    this.#turn = flies ? this.#angle : 0
    this.#cos = Math.cos(this.#turn)
    this.#sin = Math.sin(this.#turn)
    this.#alpha = alpha
  }

  air: Draw = (sprite, x, y, width, height, turn, color, alpha, add) => {
    if (alpha <= 0) return
    const u = x * this.#size
    const v = y * this.#size
    const position = this.#at(this.#x + u * this.#cos - v * this.#sin, this.#y + u * this.#sin + v * this.#cos)
    this.#put(this.#above, position, 1, sprite, width, height, turn + this.#turn, color, alpha, add)
  }

  ground: Draw = (sprite, x, y, width, height, turn, color, alpha, add) => {
    if (alpha <= 0) return
    const position = this.#at(this.#x + x * this.#size, this.#y - y * this.#size * SQUASH)
    this.#put(this.#below, position, SQUASH, sprite, width, height, turn, color, alpha, add)
  }

  /** A point beside the effect, as the viewer sees it. */
  #at(x: number, y: number): Vector3 {
    return this.#point
      .copy(this.#origin)
      .addScaledVector(this.#right, x * this.#scale * this.#mirror)
      .addScaledVector(this.#up, y * this.#scale)
  }

  #put(
    layer: SpriteLayer,
    position: Vector3,
    squash: number,
    sprite: EffectSprite,
    width: number,
    height: number,
    turn: number,
    color: number,
    alpha: number,
    add: number,
  ): void {
    const part = this.#sheet.sprites.get(sprite)
    if (!part) return
    const size = this.#size * this.#scale
    const side = this.#mirror
    layer.put(
      position,
      squash,
      width * size * side,
      height * size,
      turn * side,
      color,
      Math.min(alpha, 1) * this.#alpha,
      add * GLOW,
      part,
      PAINTED.has(sprite),
    )
  }

  destroy(): void {
    this.#below.destroy()
    this.#above.destroy()
  }
}
