import { BufferAttribute, BufferGeometry, type InterleavedBufferAttribute, type Sphere, Vector3 } from 'three'

type Attribute = BufferAttribute | InterleavedBufferAttribute
type Numbers = Float32Array | Int16Array | Int8Array | Uint8Array | Uint16Array | Uint32Array

/** Far enough to tell which triangles turn over when the hull grows, in the units of the file. */
const TRIAL = 0.005
/** Triangles between two points at which the work can be left. */
const STRETCH = 1000

/**
 * Adds the dark line round a figure to its own geometry, so that both are one draw call: every vertex again with the
 * attribute `hull` = 1 and the triangles turned inside out. Where the colour's alpha is 0 there is no line.
 */
export function* addHull(geometry: BufferGeometry, bounds: Sphere): Generator<void, BufferGeometry> {
  const { position, normal, color } = geometry.attributes
  const index = geometry.index!.array
  const count = position.count
  const { place, smooth } = smoothNormals(position, normal)

  // Typed arrays throughout: with dozens of figures a minute, garbage would cost more than the work.
  const copyOf = new Int32Array(count).fill(-1)
  const allSources = new Int32Array(count)
  const allHull = new Int32Array(index.length)
  let copies = 0
  let corners = 0
  for (let t = 0; t < index.length; t += 3) {
    if (t % (STRETCH * 3) === 0) yield
    const a = index[t]
    const b = index[t + 1]
    const c = index[t + 2]
    if (color.getW(a) < 0.05 || turnsOver(position, normal, place, smooth, a, b, c)) continue
    for (let k = 0; k < 3; k++) {
      const i = k === 0 ? a : k === 1 ? c : b
      if (copyOf[i] < 0) {
        copyOf[i] = count + copies
        allSources[copies++] = i
      }
      allHull[corners++] = copyOf[i]
    }
  }
  const sources = allSources.subarray(0, copies)
  const hull = allHull.subarray(0, corners)

  const total = count + sources.length
  const result = new BufferGeometry()
  for (const [name, attribute] of Object.entries(geometry.attributes)) {
    yield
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
  let reach = 1e-9
  for (let i = 0; i < count; i++) {
    reach = Math.max(reach, Math.abs(position.getX(i)), Math.abs(position.getY(i)), Math.abs(position.getZ(i)))
  }
  const scale = 32767 / reach
  const steps = new Int32Array(count * 3)
  // The first vertex at a place stands for it, found by a hash of its steps.
  const size = 2 ** Math.ceil(Math.log2(count * 2 + 1))
  const firsts = new Int32Array(size).fill(-1)
  const place = new Int32Array(count)
  const smooth = new Float32Array(count * 3)
  for (let i = 0; i < count; i++) {
    const x = Math.round(position.getX(i) * scale)
    const y = Math.round(position.getY(i) * scale)
    const z = Math.round(position.getZ(i) * scale)
    steps[i * 3] = x
    steps[i * 3 + 1] = y
    steps[i * 3 + 2] = z
    let slot = (Math.imul(x, 73856093) ^ Math.imul(y, 19349663) ^ Math.imul(z, 83492791)) & (size - 1)
    let first = firsts[slot]
    while (first >= 0 && (steps[first * 3] !== x || steps[first * 3 + 1] !== y || steps[first * 3 + 2] !== z)) {
      slot = (slot + 1) & (size - 1)
      first = firsts[slot]
    }
    if (first < 0) {
      first = i
      firsts[slot] = i
    }
    place[i] = first
    smooth[first * 3] += normal.getX(i)
    smooth[first * 3 + 1] += normal.getY(i)
    smooth[first * 3 + 2] += normal.getZ(i)
  }
  for (let i = 0; i < smooth.length; i += 3) {
    const length = Math.sqrt(smooth[i] ** 2 + smooth[i + 1] ** 2 + smooth[i + 2] ** 2) || 1
    for (let k = 0; k < 3; k++) smooth[i + k] /= length
  }
  return { place, smooth }
}

const corners = [new Vector3(), new Vector3(), new Vector3()]
const facing = new Vector3()
const cornerNormal = new Vector3()

/** Slivers whose winding disagrees with their normals would show as dark dots. */
function turnsOver(
  position: Attribute,
  normal: Attribute,
  place: Int32Array,
  smooth: Float32Array,
  a: number,
  b: number,
  c: number,
): boolean {
  facing.set(0, 0, 0)
  for (let k = 0; k < 3; k++) {
    const i = k === 0 ? a : k === 1 ? b : c
    const at = place[i] * 3
    corners[k].set(
      position.getX(i) + smooth[at] * TRIAL,
      position.getY(i) + smooth[at + 1] * TRIAL,
      position.getZ(i) + smooth[at + 2] * TRIAL,
    )
    facing.add(cornerNormal.fromBufferAttribute(normal, i))
  }
  corners[1].sub(corners[0])
  corners[2].sub(corners[0])
  return corners[1].cross(corners[2]).normalize().dot(facing.normalize()) < 0.5
}

/** The attribute with some vertices again behind its end, in rows of whole four bytes. */
function repeat(attribute: Attribute, sources: Int32Array): BufferAttribute {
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
