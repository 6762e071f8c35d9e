import {
  BufferAttribute,
  BufferGeometry,
  CustomBlending,
  Mesh,
  OneFactor,
  OneMinusSrcAlphaFactor,
  ShaderMaterial,
  Vector3,
  Vector4,
} from 'three'
import { stage } from '../../stage'
import { startSettings } from '../../startSettings'
import type { Plane3D } from '../plane3d'
import { world } from '../world'
import type { WorldTextures } from './worldTextures'

const vertexShader = `
uniform vec4 u_TilingOffset;
uniform vec3 u_Cover;  // growth about a height on the screen
varying vec2 vUv;
void main() {
  vUv = uv * u_TilingOffset.xy + u_TilingOffset.zw;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
  gl_Position.xy = mix(u_Cover.xy * gl_Position.w, gl_Position.xy, u_Cover.z);
}`

const fragmentShader = `
uniform sampler2D map;
varying vec2 vUv;
void main() {
  gl_FragColor = texture2D(map, vUv);
}`

const { designWidth } = startSettings
/** Where the fighters stand, below the middle of the screen: that height of a backdrop keeps its place. */
const GROUND = 200
/** What a backdrop shows above and below that height, in design pixels. */
const ABOVE = 858
const BELOW = 510

/** How much a backdrop grows, and about which height, so that it covers a screen of any shape. */
function coverage(width: number, height: number, out: Vector3): Vector3 {
  const growth = Math.max(1, width / designWidth, (height / 2 + GROUND) / ABOVE, (height / 2 - GROUND) / BELOW)
  return out.set(0, (-2 * GROUND) / height, growth)
}

/** Gives every plane of the world a mesh as soon as it has a picture. */
export class PlaneViews {
  readonly #textures: WorldTextures
  readonly #views = new Map<Plane3D, Mesh<BufferGeometry, ShaderMaterial>>()
  readonly #geometry = unitPlane()
  readonly #cover = new Vector3(0, 0, 1)

  constructor(textures: WorldTextures) {
    this.#textures = textures
  }

  update(): void {
    for (const plane of this.#views.keys()) {
      if (world.planes.has(plane)) continue
      const view = this.#views.get(plane)!
      view.removeFromParent()
      view.material.dispose()
      this.#views.delete(plane)
    }
    coverage(stage.width, stage.height, this.#cover)
    for (const plane of world.planes) this.#show(plane)
  }

  #show(plane: Plane3D): void {
    const file = plane.picture?.file
    const texture = file && !file.destroyed ? this.#textures.get(file) : null
    let view = this.#views.get(plane)
    if (!texture) {
      if (view) view.visible = false
      return
    }
    view ??= this.#make(plane)
    view.visible = true
    view.renderOrder = plane.isBackdrop ? plane.z - 100 : 5
    view.layers.mask = plane.object.layers.mask
    const { uniforms } = view.material
    uniforms.map.value = texture
    ;(uniforms.u_TilingOffset.value as Vector4).fromArray(plane.tilingOffset)
  }

  sample(): Mesh {
    return new Mesh(this.#geometry, this.#material(true))
  }

  #make(plane: Plane3D): Mesh<BufferGeometry, ShaderMaterial> {
    const view = new Mesh(this.#geometry, this.#material(plane.isBackdrop))
    view.scale.set(plane.width, 1, plane.depth)
    view.frustumCulled = !plane.isBackdrop
    plane.object.add(view)
    this.#views.set(plane, view)
    return view
  }

  #material(isBackdrop: boolean): ShaderMaterial {
    return new ShaderMaterial({
      vertexShader,
      fragmentShader,
      uniforms: {
        map: { value: null },
        u_TilingOffset: { value: new Vector4(1, 1, 0, 0) },
        u_Cover: { value: isBackdrop ? this.#cover : new Vector3(0, 0, 1) },
      },
      depthWrite: false,
      depthTest: !isBackdrop,
      // Backdrops come before all figures, among the solid things.
      transparent: !isBackdrop,
      blending: CustomBlending,
      blendSrc: OneFactor,
      blendDst: OneMinusSrcAlphaFactor,
    })
  }
}

/** Makes a plane of one unit by one in x and z. It is seen from above, with the upper edge of its picture at -z. */
function unitPlane(): BufferGeometry {
  const geometry = new BufferGeometry()
  const corners = new Float32Array([-0.5, 0, -0.5, -0.5, 0, 0.5, 0.5, 0, 0.5, 0.5, 0, -0.5])
  geometry.setAttribute('position', new BufferAttribute(corners, 3))
  geometry.setAttribute('uv', new BufferAttribute(new Float32Array([0, 0, 0, 1, 1, 1, 1, 0]), 2))
  geometry.setIndex([0, 1, 2, 0, 2, 3])
  return geometry
}
