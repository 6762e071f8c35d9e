/*
 * Draws up to 1500 sprites as instances of one unit square, in a single call. Each put appends a
 * record of 16 numbers to a shared interleaved buffer, which the shaders unpack; finish then sets
 * how many instances are drawn and marks the written stretch for upload. Nothing here sets count
 * back, so whoever refills a layer must set it to 0 first.
 */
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
  type Vector3,
} from 'three'

/** Most sprites in a draw call. */
const MOST = 1500

/**
 * Corners are offset after the view matrix, so sprites face the camera. Squash flattens the height
 * after the turn, as for a ring lying on the ground.
 */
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

/**
 * Added light lowers only the alpha written: with this blending, 1 leaves the background whole and
 * adds the colour to it, while 0 covers it as usual. The floor of .004 avoids dividing by zero in
 * empty pixels.
 */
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

/**
 * The order fixes the offsets 0, 4, 8 and 12 in a record, and put must write in the same order.
 */
const FIELDS = ['place', 'shape', 'tint', 'part']
const NUMBERS = FIELDS.length * 4

/** The numbers of the sprite being drawn. They travel in one record: as arguments each fraction would be allocated. */
export class Stroke {
  x = 0
  y = 0
  width = 0
  height = 0
  turn = 0
  color = 0
  alpha = 0
  add = 0
  squash = 0
}

/** One draw call of sprites. */
export class SpriteLayer {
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
      // Mirrored sprites show their back.
      side: DoubleSide,
      // What lies on the ground is drawn with the solid things, before the figures.
      transparent: !beneath,
      blending: CustomBlending,
      blendSrc: OneFactor,
      blendDst: OneMinusSrcAlphaFactor,
    })
    this.mesh = new Mesh(geometry, material)
    // The geometry's bounds know only the unit square at the origin, not where the instances are.
    this.mesh.frustumCulled = false
    this.mesh.renderOrder = beneath ? -10 : 10
    this.mesh.layers.enableAll()
  }

  put(stroke: Stroke, position: Vector3, part: readonly number[], painted: boolean): void {
    const { squash, width, height, turn, color, alpha, add } = stroke
    // Sprites beyond the limit are dropped silently.
    if (this.count >= MOST) return
    const { array } = this.#buffer
    let at = this.count++ * NUMBERS
    array[at++] = position.x
    array[at++] = position.y
    array[at++] = position.z
    // The sign carries the painted flag, which saves a number per sprite; the shader takes the
    // absolute value for the squash.
    array[at++] = painted ? -squash : squash
    array[at++] = width
    array[at++] = height
    array[at++] = turn
    array[at++] = add
    // Colours are 0xRRGGBB: 0xff8000 gives 1, 0.502 and 0. Red is not masked, so higher bits would
    // push it above 1.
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
    // Only the filled records are uploaded: 3 sprites make 48 numbers of the 24000.
    this.#buffer.addUpdateRange(0, this.count * NUMBERS)
    this.#buffer.needsUpdate = true
  }

  /**
   * The texture is left alone, since it was handed in and may serve other layers.
   */
  destroy(): void {
    this.mesh.geometry.dispose()
    this.mesh.material.dispose()
  }
}

export const sampleSprites = (): Mesh[] => [true, false].map(beneath => new SpriteLayer(null, beneath).mesh)
