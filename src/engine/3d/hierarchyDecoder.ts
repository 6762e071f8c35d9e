import type { Decoder } from '../resourceLoader'
import type { Hierarchy } from './figure'

/** Reads the file that a figure row names. The 3D library is loaded with the first such file. */
export const hierarchyDecoder: Decoder = {
  async decode(answer) {
    const [{ readHierarchy }, bytes] = await Promise.all([import('./view/hierarchyFile'), answer.arrayBuffer()])
    return readHierarchy(bytes)
  },
  destroy: (hierarchy: Hierarchy) => hierarchy.destroy(),
}
