import { Batcher, type BatcherOptions, BatchGeometry, ExtensionType, GlProgram, Shader, UniformGroup } from 'pixi.js'
import type { QuadElement } from './quadView'

/** Bits of how a view is drawn, so that all lie in one batch: with its corners on whole pixels (texts stay sharp), grey, adding light. */
export const Flag = { crisp: 1, gray: 2, light: 4 } as const

const vertex = `
  in vec2 aPosition, aUV, aTextureIdAndRound;
  in vec4 aColor;
  uniform mat3 uProjectionMatrix, uWorldTransformMatrix;
  uniform vec4 uWorldColorAlpha;
  uniform vec2 uResolution;
  out vec2 vUV;
  out vec4 vColor;
  out float vTextureId, vGray, vLight;
  float hasBit(int bit) { return mod(floor(aTextureIdAndRound.x / float(bit)), 2.0); }
  void main() {
    vUV = aUV;
    vColor = vec4(aColor.rgb * aColor.a, aColor.a) * uWorldColorAlpha;
    vTextureId = aTextureIdAndRound.y;
    vGray = hasBit(${Flag.gray});
    vLight = hasBit(${Flag.light});
    vec2 place = (uProjectionMatrix * uWorldTransformMatrix * vec3(aPosition, 1.0)).xy;
    // Many places end in a half: all must go the same way, or the corners of one text would part and blur it.
    if (hasBit(${Flag.crisp}) == 1.0) place = floor((place * 0.5 + 0.5) * uResolution + 0.52) / uResolution * 2.0 - 1.0;
    gl_Position = vec4(place, 0.0, 1.0);
  }`

const fragment = (textures: number) => `
  in vec2 vUV;
  in vec4 vColor;
  in float vTextureId, vGray, vLight;
  uniform sampler2D uTextures[${textures}];
  out vec4 finalColor;
  void main() {
    vec4 color;
    ${Array.from({ length: textures }, (_, i) => `if (vTextureId < ${i}.5) color = texture(uTextures[${i}], vUV);`).join(' else ')}
    color *= vColor;
    color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), vGray);
    finalColor = vec4(color.rgb, color.a * (1.0 - vLight));
  }`

function createShader(textures: number): Shader {
  const value = Int32Array.from({ length: textures }, (_, i) => i)
  const samplers = new UniformGroup({ uTextures: { value, type: 'i32', size: textures } }, { isStatic: true })
  return new Shader({ glProgram: new GlProgram({ name: 'ui', vertex, fragment: fragment(textures) }), resources: { samplers } })
}

let shared: Shader | null = null

/** Puts the quads of many views into one draw call. */
export class QuadBatcher extends Batcher {
  static extension = { type: [ExtensionType.Batcher], name: 'quads' } as const
  override name = 'quads'
  override vertexSize = 6
  override geometry = new BatchGeometry()
  override shader: Shader

  constructor(options: BatcherOptions) {
    super(options)
    shared ??= createShader(options.maxTextures)
    this.shader = shared
  }

  override packAttributes(element: QuadElement, floats: Float32Array, bits: Uint32Array, at: number, textureId: number): void {
    const { view, positions, uvs, attributeSize } = element
    const { a, b, c, d, tx, ty } = view.groupTransform
    const { color } = view
    const look = (textureId << 16) | view.flags
    for (let i = 0; i < attributeSize * 2; i += 2) {
      const x = positions[i]
      const y = positions[i + 1]
      floats[at++] = a * x + c * y + tx
      floats[at++] = d * y + b * x + ty
      floats[at++] = uvs[i]
      floats[at++] = uvs[i + 1]
      bits[at++] = color
      bits[at++] = look
    }
  }

  override packQuadAttributes(): void {}
}
