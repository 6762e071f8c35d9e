import { Bone, BufferAttribute, BufferGeometry, type Mesh, ShaderMaterial, Skeleton, SkinnedMesh, Vector3 } from 'three'
import type { FigureLook } from '../figure'
import { skinningShader } from './boneTable'

// Works in display colours throughout: no lights, no conversion at the end.
const vertexShader = `
attribute vec4 color;
attribute float hull;
uniform float u_Line;
varying vec3 vNormal;
varying vec4 vColor;
varying vec2 vSurface;
varying float vHull;
${skinningShader}
void main() {
  mat4 posed = skin();
  vec3 n = normalize(normalMatrix * (posed * vec4(normal, 0.)).xyz);
  vec4 place = modelViewMatrix * vec4((posed * vec4(position, 1.)).xyz, 1.);
  float size = length(modelMatrix[0].xyz);
  place.xyz += n * (hull * u_Line * color.a * sqrt(size)); // large figures have finer lines for their size
  place.z -= hull * .012 * size; // a little behind: calmer inner lines
  vNormal = n;
  vColor = color;
  vSurface = uv;
  vHull = hull;
  gl_Position = projectionMatrix * place;
}`

const fragmentShader = `
uniform vec3 u_Light;
uniform float u_LightX;
uniform float u_RimDirX;
uniform float u_Alpha;
uniform float u_Flash;
varying vec3 vNormal;
varying vec4 vColor;
varying vec2 vSurface;
varying float vHull;
void main() {
  vec3 n = normalize(vNormal);
  vec3 base = vColor.rgb;
  float gloss = vSurface.x;
  vec3 light = vec3(u_Light.x * u_LightX, u_Light.yz);
  float d = dot(n, light);
  vec3 shade = base * mix(vec3(.66, .54, .74), vec3(.84, .73, .84), smoothstep(-1., 0., d)); // violet, never grey
  vec3 c = mix(shade, base * vec3(1.04, 1.02, .98), smoothstep(-.12, .22, d));                // soft two-tone edge
  c += base * .10 * smoothstep(.55, 1., d);
  c += base * vec3(.10, .13, .26) * smoothstep(.2, 1., -n.y) * .5;                            // cool light from below
  float rim = smoothstep(.62, .92, 1. - max(n.z, 0.)) * smoothstep(-.2, .5, n.y + n.x * .5 * u_RimDirX);
  c += (base * .5 + vec3(.22, .20, .16)) * rim * .55;
  float shine = max(dot(n, normalize(light + vec3(0., 0., 1.))), 0.);
  c += gloss * ((base * .5 + .3) * smoothstep(.86, .93, shine) * .42 + .3 * smoothstep(.965, .985, shine) * step(.7, gloss));
  c = mix(c, base, vSurface.y);
  c = mix(c, base * base * vec3(.42, .30, .42) + vec3(.035, .015, .05), vHull);               // the line: dark local colour
  c += (c * 1.3 + vec3(.30, .26, .16)) * u_Flash * (1. - vHull);                              // light, not paint: dark parts stay dark
  gl_FragColor = vec4(c, u_Alpha);
}`

const uniforms = {
  u_Light: { value: new Vector3(-0.16, 0.66, 0.73).normalize() },
  u_Line: { value: 0.017 },
  u_LightX: { value: 1 },
  u_RimDirX: { value: 1 },
  u_Alpha: { value: 1 },
  u_Flash: { value: 0 },
}

/** All figures share these two; what differs from mesh to mesh is set just before each is drawn. */
const solid = new ShaderMaterial({ vertexShader, fragmentShader, uniforms })
const blended = new ShaderMaterial({ vertexShader, fragmentShader, uniforms, transparent: true })

export function sampleFigures(): SkinnedMesh[] {
  // The library makes other shaders for meshes that lack one of these.
  const geometry = new BufferGeometry()
  for (const name of ['position', 'normal']) geometry.setAttribute(name, new BufferAttribute(new Float32Array(3), 3))
  return [solid, blended].map(material => {
    const mesh = new SkinnedMesh(geometry, material)
    mesh.bind(new Skeleton([new Bone()]))
    return mesh
  })
}

/** Width of the line in units of the figure: thinner where figures are shown large. */
export function setLineWidth(width: number): void {
  uniforms.u_Line.value = width
}

export class MeshLook implements FigureLook {
  u_LightX = 1
  u_RimDirX = 1
  flash = 0
  readonly #mesh: Mesh
  #alpha = 1

  constructor(mesh: Mesh) {
    this.#mesh = mesh
    mesh.material = solid
    mesh.onBeforeRender = () => this.#apply()
  }

  get u_Alpha(): number {
    return this.#alpha
  }
  set u_Alpha(value: number) {
    this.#alpha = value
    this.#mesh.material = value === 1 ? solid : blended
  }

  #apply(): void {
    // The light belongs to the scene: it must not turn over with a mirrored figure, whose factor is -1.
    const side = this.#mesh.matrixWorld.determinant() < 0 ? -1 : 1
    let changed = set(uniforms.u_LightX, this.u_LightX * side)
    changed = set(uniforms.u_RimDirX, this.u_RimDirX * side) || changed
    changed = set(uniforms.u_Alpha, this.#alpha) || changed
    changed = set(uniforms.u_Flash, this.flash) || changed
    // Neighbours mostly look alike; sending it all again for each costs more than the rest of the mesh.
    if (changed) (this.#mesh.material as ShaderMaterial).uniformsNeedUpdate = true
  }
}

function set(uniform: { value: number }, value: number): boolean {
  if (uniform.value === value) return false
  uniform.value = value
  return true
}
