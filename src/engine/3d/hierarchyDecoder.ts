import type { Decoder } from '../resourceLoader'
import type { Hierarchy } from './figure'

/** What a figure row's path leads to. The 3D library comes with the first of them. */
export const hierarchyDecoder: Decoder = {
  async decode(answer) {
    const [{ readHierarchy }, bytes] = await Promise.all([import('./view/hierarchyFile'), answer.arrayBuffer()])
    return readHierarchy(bytes)
  },
  destroy: (hierarchy: Hierarchy) => hierarchy.destroy(),
}
