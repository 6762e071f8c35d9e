import {
  BufferAttribute,
  CustomBlending,
  DoubleSide,
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  Mesh,
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  type Texture,
  Vector3,
} from 'three'
import type { EffectSprite } from '../../formats'
import type { Camera3D } from '../camera3d'
import type { Effect3D } from '../effect3d'
import { drawEffect, type Easel } from '../effects/recipes'

/** The sprites of all effects, each a part of one texture. */
export interface SpriteSheet {
  texture: Texture
  /** Left, top, width and height as shares of the texture. */
  sprites: Map<EffectSprite, readonly [number, number, number, number]>
}

const MOST = 1500
/** How much a circle on the ground is squashed by the camera's tilt of 25 degrees. */
const SQUASH = 0.4226

const PAINTED = new Set<EffectSprite>(['coin', 'coinEdge', 'arrow', 'stone'] satisfies EffectSprite[])

const vertexShader = `
attribute vec4 place;  // world position, squash (below 0 for painted sprites)
attribute vec4 shape;  // width, height, turn, added light
attribute vec4 tint;
attribute vec4 part;
varying vec2 vUv;
varying vec4 vTint;
varying vec2 vKind;
void main() {
  vec2 q = position.xy * shape.xy;
  float c = cos(shape.z), s = sin(shape.z);
  vec4 eye = viewMatrix * vec4(place.xyz, 1.);
  eye.xy += vec2(q.x * c - q.y * s, (q.x * s + q.y * c) * abs(place.w));
  vUv = part.xy + vec2(position.x + .5, .5 - position.y) * part.zw;
  vTint = tint;
  vKind = vec2(shape.w, step(place.w, 0.));
  gl_Position = projectionMatrix * eye;
}`

const fragmentShader = `
uniform sampler2D map;
varying vec2 vUv;
varying vec4 vTint;
varying vec2 vKind;
void main() {
  vec4 pixel = texture2D(map, vUv);
  vec3 own = pixel.rgb / max(pixel.a, .004);           // pictures come premultiplied
  vec3 colour = mix(mix(vTint.rgb, vec3(1.), own.r), own * vTint.rgb, vKind.y); // white core of a tinted sprite
  float alpha = pixel.a * vTint.a;
  gl_FragColor = vec4(colour * alpha, alpha * (1. - vKind.x));
}`

const FIELDS = ['place', 'shape', 'tint', 'part']
const NUMBERS = FIELDS.length * 4

/** One draw call of sprites. */
class SpriteLayer {
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>
  readonly #buffer = new InstancedInterleavedBuffer(new Float32Array(MOST * NUMBERS), NUMBERS).setUsage(DynamicDrawUsage)
  count = 0

  constructor(map: Texture | null, beneath: boolean) {
    const geometry = new InstancedBufferGeometry()
    const corners = new Float32Array([-0.5, -0.5, 0, 0.5, -0.5, 0, 0.5, 0.5, 0, -0.5, 0.5, 0])
    geometry.setAttribute('position', new BufferAttribute(corners, 3))
    geometry.setIndex([0, 1, 2, 0, 2, 3])
    for (const [i, name] of FIELDS.entries()) {
      geometry.setAttribute(name, new InterleavedBufferAttribute(this.#buffer, 4, i * 4))
    }
    const material = new ShaderMaterial({
      vertexShader,
      fragmentShader,
      uniforms: { map: { value: map } },
      depthTest: false,
      depthWrite: false,
      // Mirrored ones show their back.
      side: DoubleSide,
      // What lies on the ground is drawn with the solid things, before the figures.
      transparent: !beneath,
      blending: CustomBlending,
      blendSrc: OneFactor,
      blendDst: OneMinusSrcAlphaFactor,
    })
    this.mesh = new Mesh(geometry, material)
    this.mesh.frustumCulled = false
    this.mesh.renderOrder = beneath ? -10 : 10
    this.mesh.layers.enableAll()
  }

  put(
    position: Vector3,
    squash: number,
    width: number,
    height: number,
    turn: number,
    color: number,
    alpha: number,
    add: number,
    part: readonly number[],
    painted: boolean,
  ): void {
    if (this.count >= MOST) return
    const { array } = this.#buffer
    let at = this.count++ * NUMBERS
    array[at++] = position.x
    array[at++] = position.y
    array[at++] = position.z
    array[at++] = painted ? -squash : squash
    array[at++] = width
    array[at++] = height
    array[at++] = turn
    array[at++] = add
    array[at++] = (color >> 16) / 255
    array[at++] = ((color >> 8) & 255) / 255
    array[at++] = (color & 255) / 255
    array[at++] = alpha
    array[at++] = part[0]
    array[at++] = part[1]
    array[at++] = part[2]
    array[at] = part[3]
  }

  finish(): void {
    this.mesh.geometry.instanceCount = this.count
    this.mesh.visible = this.count > 0
    if (this.count === 0) return
    this.#buffer.clearUpdateRanges()
    this.#buffer.addUpdateRange(0, this.count * NUMBERS)
    this.#buffer.needsUpdate = true
  }

  destroy(): void {
    this.mesh.geometry.dispose()
    this.mesh.material.dispose()
  }
}

export const sampleSprites = (): Mesh[] => [true, false].map(beneath => new SpriteLayer(null, beneath).mesh)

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

  air: Easel['air'] = (sprite, x, y, width, height, turn, color, alpha, add) => {
    if (alpha <= 0) return
    const u = x * this.#size
    const v = y * this.#size
    const position = this.#at(this.#x + u * this.#cos - v * this.#sin, this.#y + u * this.#sin + v * this.#cos)
    this.#put(this.#above, position, 1, sprite, width, height, turn + this.#turn, color, alpha, add)
  }

  ground: Easel['ground'] = (sprite, x, y, width, height, turn, color, alpha, add) => {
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
      add,
      part,
      PAINTED.has(sprite),
    )
  }

  destroy(): void {
    this.#below.destroy()
    this.#above.destroy()
  }
}
