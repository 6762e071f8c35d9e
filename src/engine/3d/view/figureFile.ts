import { type AnimationClip, type Bone, type Mesh, type Object3D, type SkinnedMesh, Sphere, Vector3 } from 'three'
import { GLTFLoader } from 'three/addons/loaders/GLTFLoader.js'
import { inSlices } from '../../slices'
import type { Hierarchy } from '../figure'
import { Node3D } from '../node3d'
import { MeshLook } from './figureMaterial'
import { FigureShape, FigureSkeleton } from './figureSkeleton'
import { addHull } from './hull'
import { MixerAnimator } from './mixerAnimator'

/** Room enough for any pose: a figure is 2 units high, its weapon and leaps reach further. */
const BOUNDS = new Sphere(new Vector3(0, 1, 0), 4)

const isMesh = (object: Object3D): object is Mesh => (object as Mesh).isMesh === true
const isSkinned = (object: Object3D): object is SkinnedMesh => (object as SkinnedMesh).isSkinnedMesh === true

/** A figure, mount, wing or thing: a `.glb` whose meshes share one skeleton and take the one figure material. */
export class FigureFile implements Hierarchy {
  readonly #template: Object3D
  readonly #clips: AnimationClip[]
  readonly #shape: FigureShape | null
  /** Places of the bones among all objects of the tree. */
  readonly #bones: number[]

  constructor(template: Object3D, clips: AnimationClip[]) {
    this.#template = template
    this.#clips = clips
    const objects = everything(template)
    for (const object of objects) {
      object.userData = {}
      if (!isSkinned(object)) continue
      object.boundingSphere = BOUNDS
      // The skeleton's matrices are the figure's own, not the world's.
      object.bindMode = 'detached'
    }
    const skinned = objects.filter(isSkinned)
    this.#shape = skinned.length > 0 ? new FigureShape(skinned) : null
    this.#bones = this.#shape?.skeleton.bones.map(bone => objects.indexOf(bone)) ?? []
  }

  static async read(bytes: ArrayBuffer): Promise<FigureFile> {
    const { scene, animations } = await new GLTFLoader().parseAsync(bytes, '')
    for (const object of everything(scene)) {
      if (!isMesh(object)) continue
      const plain = object.geometry
      object.geometry = await inSlices(addHull(plain, BOUNDS))
      plain.dispose()
    }
    return new FigureFile(scene.children.length === 1 ? scene.children[0] : scene, animations)
  }

  create(): Node3D {
    const objects = everything(this.#template.clone())
    const skinned = objects.filter(isSkinned)
    const bones = this.#bones.map(place => objects[place] as Bone)
    const skeleton = this.#shape && new FigureSkeleton(bones, this.#shape, skinned)
    if (skeleton) for (const mesh of skinned) mesh.skeleton = skeleton
    return new Figure(objects, skeleton, this.#clips)
  }

  destroy(): void {
    for (const object of everything(this.#template)) if (isMesh(object)) object.geometry.dispose()
  }
}

/** Every figure that has not been destroyed. */
export const figures = new Set<Figure>()

/** One copy; it shares its geometry with the others. */
export class Figure extends Node3D {
  readonly skeleton: FigureSkeleton | null

  constructor(objects: Object3D[], skeleton: FigureSkeleton | null, clips: AnimationClip[]) {
    super('', objects[0])
    this.skeleton = skeleton
    for (const object of objects) if (isMesh(object)) Node3D.of(object).look = new MeshLook(object)
    if (clips.length > 0) this.animator = new MixerAnimator(this, clips)
    figures.add(this)
  }

  protected override disposed(): void {
    figures.delete(this)
  }
}

function everything(root: Object3D): Object3D[] {
  const objects: Object3D[] = []
  root.traverse(object => objects.push(object))
  return objects
}
