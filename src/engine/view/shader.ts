import { GlProgram, Shader } from 'pixi.js'

/** How the shader draws a view, as bits: at whole pixels for sharp texts, in grey, or adding light. So all share a draw call. */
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
    // Many coordinates end in .5: all are rounded the same way, or the corners of a text would move apart and blur it.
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

let shader: Shader | null = null

/** The one shader that all windows share. */
export function quadShader(textures: number): Shader {
  if (shader) return shader
  const value = Int32Array.from({ length: textures }, (_, i) => i)
  const samplers = { uTextures: { value, type: 'i32', size: textures } }
  shader = new Shader({ glProgram: new GlProgram({ name: 'ui', vertex, fragment: fragment(textures) }), resources: { samplers } })
  return shader
}
