import { type Mesh, type Texture, Vector3 } from 'three'
import type { EffectSprite } from '../../formats'
import type { Camera3D } from '../camera3d'
import type { Effect3D } from '../effect3d'
import { drawEffect, type Easel } from '../effects/recipes'
import { SpriteLayer, Stroke } from './spriteLayer'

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
  readonly #stroke = new Stroke()
  readonly #right = new Vector3()
  readonly #up = new Vector3()
  readonly #axis = new Vector3()
  readonly #origin = new Vector3()
  readonly #point = new Vector3()
  // The effect that is being drawn, and its part.
  seconds = 0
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

  // These two only note their numbers, which keeps them small enough to be inlined into the recipes.

  air(
    sprite: EffectSprite,
    x: number,
    y: number,
    width: number,
    height: number,
    turn: number,
    color: number,
    alpha: number,
    add: number,
  ): void {
    this.#note(x, y, width, height, turn, color, alpha, add)
    this.#put(sprite, false)
  }

  ground(
    sprite: EffectSprite,
    x: number,
    y: number,
    width: number,
    height: number,
    turn: number,
    color: number,
    alpha: number,
    add: number,
  ): void {
    this.#note(x, y, width, height, turn, color, alpha, add)
    this.#put(sprite, true)
  }

  #note(x: number, y: number, width: number, height: number, turn: number, color: number, alpha: number, add: number): void {
    const stroke = this.#stroke
    stroke.x = x
    stroke.y = y
    stroke.width = width
    stroke.height = height
    stroke.turn = turn
    stroke.color = color
    stroke.alpha = alpha
    stroke.add = add
  }

  #put(sprite: EffectSprite, isOnGround: boolean): void {
    const stroke = this.#stroke
    const part = this.#sheet.sprites.get(sprite)
    if (!part || stroke.alpha <= 0) return
    const u = stroke.x * this.#size
    const v = stroke.y * this.#size
    // Beside the effect, as the viewer sees it.
    const x = this.#x + (isOnGround ? u : u * this.#cos - v * this.#sin)
    const y = this.#y + (isOnGround ? -v * SQUASH : u * this.#sin + v * this.#cos)
    const position = this.#point
      .copy(this.#origin)
      .addScaledVector(this.#right, x * this.#scale * this.#mirror)
      .addScaledVector(this.#up, y * this.#scale)
    const size = this.#size * this.#scale
    stroke.squash = isOnGround ? SQUASH : 1
    stroke.width *= size * this.#mirror
    stroke.height *= size
    stroke.turn = (stroke.turn + (isOnGround ? 0 : this.#turn)) * this.#mirror
    stroke.alpha = Math.min(stroke.alpha, 1) * this.#alpha
    stroke.add *= GLOW
    const layer = isOnGround ? this.#below : this.#above
    layer.put(stroke, position, part, PAINTED.has(sprite))
  }

  destroy(): void {
    this.#below.destroy()
    this.#above.destroy()
  }
}
