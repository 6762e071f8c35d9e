import { BufferAttribute, BufferGeometry, type InterleavedBufferAttribute, type Sphere, Vector3 } from 'three'

type Attribute = BufferAttribute | InterleavedBufferAttribute
type Numbers = Float32Array | Int16Array | Int8Array | Uint8Array | Uint16Array | Uint32Array

/** Far enough to tell which triangles turn over when the hull grows, in the units of the file. */
const TRIAL = 0.005

/**
 * Adds the dark line round a figure to its own geometry, so that both are one draw call: every vertex again with the
 * attribute `hull` = 1 and the triangles turned inside out. Where the colour's alpha is 0 there is no line.
 */
export function addHull(geometry: BufferGeometry, bounds: Sphere): BufferGeometry {
  const { position, normal, color } = geometry.attributes
  const index = geometry.index!.array
  const count = position.count
  const { place, smooth } = smoothNormals(position, normal)

  const copyOf = new Int32Array(count).fill(-1)
  const sources: number[] = []
  const hull: number[] = []
  for (let t = 0; t < index.length; t += 3) {
    const a = index[t]
    const b = index[t + 1]
    const c = index[t + 2]
    if (color.getW(a) < 0.05 || turnsOver(position, normal, place, smooth, a, b, c)) continue
    for (const i of [a, c, b]) {
      if (copyOf[i] < 0) {
        copyOf[i] = count + sources.length
        sources.push(i)
      }
      hull.push(copyOf[i])
    }
  }

  const total = count + sources.length
  const result = new BufferGeometry()
  for (const [name, attribute] of Object.entries(geometry.attributes)) {
    const doubled = repeat(attribute, sources)
    if (name === 'normal') {
      for (let i = count; i < total; i++) {
        const at = place[sources[i - count]] * 3
        doubled.setXYZ(i, smooth[at], smooth[at + 1], smooth[at + 2])
      }
    }
    result.setAttribute(name, doubled)
  }
  result.setAttribute('hull', new BufferAttribute(new Uint8Array(total).fill(255, count), 1, true))
  const indices = total > 65535 ? new Uint32Array(index.length + hull.length) : new Uint16Array(index.length + hull.length)
  indices.set(index)
  indices.set(hull, index.length)
  result.setIndex(new BufferAttribute(indices, 1))
  result.boundingSphere = bounds
  return result
}

/** One normal for all vertices at the same place: a hull with open seams would show gaps. */
function smoothNormals(position: Attribute, normal: Attribute) {
  const count = position.count
  const places = new Map<number, number>()
  const place = new Int32Array(count)
  const sums: number[] = []
  let reach = 1e-9
  for (let i = 0; i < count; i++) {
    reach = Math.max(reach, Math.abs(position.getX(i)), Math.abs(position.getY(i)), Math.abs(position.getZ(i)))
  }
  // Three numbers of 16 bits fit a double.
  const step = (value: number) => Math.round((value / reach) * 32767) + 32768
  for (let i = 0; i < count; i++) {
    const key = (step(position.getX(i)) * 65536 + step(position.getY(i))) * 65536 + step(position.getZ(i))
    let at = places.get(key)
    if (at === undefined) {
      at = places.size
      places.set(key, at)
      sums.push(0, 0, 0)
    }
    place[i] = at
    sums[at * 3] += normal.getX(i)
    sums[at * 3 + 1] += normal.getY(i)
    sums[at * 3 + 2] += normal.getZ(i)
  }
  const smooth = new Float32Array(sums)
  for (let i = 0; i < smooth.length; i += 3) {
    const length = Math.hypot(smooth[i], smooth[i + 1], smooth[i + 2]) || 1
    for (let k = 0; k < 3; k++) smooth[i + k] /= length
  }
  return { place, smooth }
}

const corners = [new Vector3(), new Vector3(), new Vector3()]
const facing = new Vector3()
const one = new Vector3()

/** Slivers whose winding disagrees with their normals would show as dark dots. */
function turnsOver(
  position: Attribute,
  normal: Attribute,
  place: Int32Array,
  smooth: Float32Array,
  ...triangle: number[]
): boolean {
  facing.set(0, 0, 0)
  for (let k = 0; k < 3; k++) {
    const i = triangle[k]
    const at = place[i] * 3
    corners[k].set(
      position.getX(i) + smooth[at] * TRIAL,
      position.getY(i) + smooth[at + 1] * TRIAL,
      position.getZ(i) + smooth[at + 2] * TRIAL,
    )
    facing.add(one.fromBufferAttribute(normal, i))
  }
  corners[1].sub(corners[0])
  corners[2].sub(corners[0])
  return corners[1].cross(corners[2]).normalize().dot(facing.normalize()) < 0.5
}

/** The attribute with some vertices again behind its end, in rows of whole four bytes. */
function repeat(attribute: Attribute, sources: number[]): BufferAttribute {
  const { count, itemSize, normalized } = attribute
  const interleaved = 'data' in attribute
  const from = (interleaved ? attribute.data.array : attribute.array) as Numbers
  const stride = interleaved ? attribute.data.stride : itemSize
  const offset = interleaved ? attribute.offset : 0
  const size = from.BYTES_PER_ELEMENT < 4 && itemSize === 3 ? 4 : itemSize
  const to = new (from.constructor as new (length: number) => Numbers)((count + sources.length) * size)
  for (let i = 0; i < count + sources.length; i++) {
    const source = (i < count ? i : sources[i - count]) * stride + offset
    for (let k = 0; k < itemSize; k++) to[i * size + k] = from[source + k]
  }
  return new BufferAttribute(to, size, normalized)
}
