import { type Bone, type BufferAttribute, Matrix4, Skeleton, type SkinnedMesh, Vector3 } from 'three'
import { boneTable, FIRST_BONE } from './boneTable'

const inverse = new Matrix4()
const matrix = new Matrix4()
const point = new Vector3()

/**
 * The bones of one figure. They reach the graphics processor relative to the figure: models for the UI stand 10000 units
 * away, where its numbers are too coarse for a calm picture.
 */
export class FigureSkeleton extends Skeleton {
  readonly #shape: FigureShape
  readonly #meshes: SkinnedMesh[]

  constructor(bones: Bone[], shape: FigureShape, meshes: SkinnedMesh[]) {
    super(bones, shape.skeleton.boneInverses)
    this.#shape = shape
    this.#meshes = meshes
    this.boneTexture = boneTable.texture
  }

  override update(): void {
    const { bones, boneInverses } = this
    const meshes = this.#meshes
    const first = boneTable.take(bones.length)
    for (let i = 0; i < meshes.length; i++) meshes[i].bindMatrix.elements[FIRST_BONE] = first
    inverse.copy(meshes[0].matrixWorld).invert()
    for (let i = 0; i < bones.length; i++)
      boneTable.put(first + i, matrix.multiplyMatrices(inverse, bones[i].matrixWorld).multiply(boneInverses[i]))
  }

  /** Gives spheres that together hold the whole figure in its present pose. */
  eachBall(take: (centre: Vector3, radius: number) => void): void {
    const { bones } = this
    const { reach } = this.#shape
    for (let i = 0; i < bones.length; i++) {
      const { matrixWorld } = bones[i]
      if (reach[i] > 0) take(point.setFromMatrixPosition(matrixWorld), reach[i] * matrixWorld.getMaxScaleOnAxis())
    }
  }
}

/** What all copies of a figure have in common. */
export class FigureShape {
  readonly skeleton: Skeleton
  readonly #meshes: SkinnedMesh[]
  #reach: Float32Array | null = null

  constructor(meshes: SkinnedMesh[]) {
    this.skeleton = meshes[0].skeleton
    this.#meshes = meshes
  }

  /** How far the points that follow a bone lie from it. */
  get reach(): Float32Array {
    this.#reach ??= this.#measure()
    return this.#reach
  }

  /** With bare loops: the first figure that a player looks at meets code that has never run, in which calls are slow. */
  #measure(): Float32Array {
    const { bones, boneInverses } = this.skeleton
    const reach = new Float32Array(bones.length)
    for (const { geometry } of this.#meshes) {
      const { position, skinIndex, skinWeight, hull } = geometry.attributes as Record<string, BufferAttribute>
      const places = position.array
      const unit = position.normalized ? 2 ** (places.BYTES_PER_ELEMENT * 8 - 1) - 1 : 1
      // The points of the hull lie at the same places, so they are left out.
      const end = hull.array.indexOf(255)
      for (let i = 0; i < (end < 0 ? position.count : end); i++) {
        const at = i * position.itemSize
        const x = places[at] / unit
        const y = places[at + 1] / unit
        const z = places[at + 2] / unit
        for (let k = i * 4; k < i * 4 + 4; k++) {
          if (skinWeight.array[k] === 0) continue
          const bone = skinIndex.array[k]
          const m = boneInverses[bone].elements
          const fromX = m[0] * x + m[4] * y + m[8] * z + m[12]
          const fromY = m[1] * x + m[5] * y + m[9] * z + m[13]
          const fromZ = m[2] * x + m[6] * y + m[10] * z + m[14]
          reach[bone] = Math.max(reach[bone], fromX * fromX + fromY * fromY + fromZ * fromZ)
        }
      }
    }
    return reach.map(Math.sqrt)
  }
}
