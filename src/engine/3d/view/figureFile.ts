import { type AnimationClip, type Bone, type Mesh, type Object3D, Skeleton, type SkinnedMesh, Sphere, Vector3 } from 'three'
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js'
import type { Hierarchy } from '../figure'
import { Node3D } from '../node3d'
import { MeshLook } from './figureMaterial'
import { addHull } from './hull'
import { MixerAnimator } from './mixerAnimator'

/** Room enough for any pose: a figure is 2 units high, its weapon and leaps reach further. */
const BOUNDS = new Sphere(new Vector3(0, 1, 0), 4)

const isMesh = (object: Object3D): object is Mesh => (object as Mesh).isMesh === true
const isSkinned = (object: Object3D): object is SkinnedMesh => (object as SkinnedMesh).isSkinnedMesh === true

/** A figure, mount, wing or thing: a `.glb` whose meshes all take the one figure material. */
export class FigureFile implements Hierarchy {
  readonly #template: Object3D
  readonly #clips: AnimationClip[]

  private constructor(template: Object3D, clips: AnimationClip[]) {
    this.#template = template
    this.#clips = clips
    template.traverse(object => {
      object.userData = {}
      if (!isMesh(object)) return
      const drawn = addHull(object.geometry, BOUNDS)
      object.geometry.dispose()
      object.geometry = drawn
      if (isSkinned(object)) object.boundingSphere = BOUNDS
    })
  }

  static async read(bytes: ArrayBuffer): Promise<FigureFile> {
    const { scene, animations } = await new GLTFLoader().parseAsync(bytes, '')
    return new FigureFile(scene.children.length === 1 ? scene.children[0] : scene, animations)
  }

  create(): Node3D {
    return new Figure(this.#template, this.#clips)
  }

  destroy(): void {
    this.#template.traverse(object => {
      if (isMesh(object)) object.geometry.dispose()
    })
  }
}

class Figure extends Node3D {
  readonly #skeletons: Skeleton[]

  constructor(template: Object3D, clips: AnimationClip[]) {
    const { root, skeletons } = copy(template)
    super('', root)
    this.#skeletons = skeletons
    root.traverse(object => {
      if (isMesh(object)) Node3D.of(object).look = new MeshLook(object)
    })
    if (clips.length > 0) this.animator = new MixerAnimator(this, clips)
  }

  protected override disposed(): void {
    for (const skeleton of this.#skeletons) skeleton.dispose()
  }
}

/** The tree again, on bones of its own; its meshes share geometry, and those of one skeleton go on sharing it. */
function copy(template: Object3D): { root: Object3D; skeletons: Skeleton[] } {
  const root = template.clone()
  const copies = new Map<Object3D, Object3D>()
  const pair = (from: Object3D, to: Object3D) => {
    copies.set(from, to)
    from.children.forEach((child, i) => {
      pair(child, to.children[i])
    })
  }
  pair(template, root)
  const skeletons = new Map<Skeleton, Skeleton>()
  for (const [from, to] of copies) {
    if (!isSkinned(from) || !isSkinned(to)) continue
    const shared = from.skeleton
    let own = skeletons.get(shared)
    if (!own) {
      own = new Skeleton(
        shared.bones.map(bone => copies.get(bone) as Bone),
        shared.boneInverses,
      )
      skeletons.set(shared, own)
    }
    to.skeleton = own
  }
  return { root, skeletons: [...skeletons.values()] }
}
