import { DataTexture, FloatType, type Matrix4, RGBAFormat } from 'three'

/** A bone's matrix takes four pixels. */
const BONES_A_ROW = 64
const NUMBERS_A_BONE = 16

/**
 * The bone matrices of all figures that one camera sees, in one texture: one upload each time it draws, in place of one a figure.
 * Each figure takes its places anew each time.
 */
class BoneTable {
  #data = new Float32Array(BONES_A_ROW * NUMBERS_A_BONE)
  #used = 0
  readonly texture = new DataTexture(this.#data, BONES_A_ROW * 4, 1, RGBAFormat, FloatType)

  clear(): void {
    this.#used = 0
  }

  /** Reserves `count` places, and answers the first. */
  take(count: number): number {
    const first = this.#used
    this.#used += count
    if (this.#used * NUMBERS_A_BONE > this.#data.length) this.#grow(Math.ceil(this.#used / BONES_A_ROW))
    this.texture.needsUpdate = true
    return first
  }

  put(place: number, matrix: Matrix4): void {
    matrix.toArray(this.#data, place * NUMBERS_A_BONE)
  }

  #grow(rows: number): void {
    const data = new Float32Array(rows * BONES_A_ROW * NUMBERS_A_BONE)
    data.set(this.#data)
    this.#data = data
    // The size of a texture's storage is fixed; the next upload makes new storage.
    this.texture.dispose()
    this.texture.image = { data, width: BONES_A_ROW * 4, height: rows }
  }
}

export const boneTable = new BoneTable()

/**
 * The renderer sends a mesh's bind matrix with every draw, and figures need none: its x translation carries the place of
 * their first bone.
 */
export const FIRST_BONE = 12

export const skinningShader = `
#ifdef USE_SKINNING
uniform mat4 bindMatrix;
uniform highp sampler2D boneTexture;
mat4 boneAt(float index) {
  int place = int(bindMatrix[3].x + index + .5);
  ivec2 at = ivec2(place % ${BONES_A_ROW} * 4, place / ${BONES_A_ROW});
  return mat4(
    texelFetch(boneTexture, at, 0), texelFetch(boneTexture, at + ivec2(1, 0), 0),
    texelFetch(boneTexture, at + ivec2(2, 0), 0), texelFetch(boneTexture, at + ivec2(3, 0), 0));
}
mat4 skin() {
  return skinWeight.x * boneAt(skinIndex.x) + skinWeight.y * boneAt(skinIndex.y)
    + skinWeight.z * boneAt(skinIndex.z) + skinWeight.w * boneAt(skinIndex.w);
}
#else
mat4 skin() { return mat4(1.); }
#endif`
