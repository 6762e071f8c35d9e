import type { Picture } from '../2d/picture'
import { Node3D } from './node3d'
import { world } from './world'

/** A flat picture lying in x and z, its upper edge away from the viewer. Unlit, blended by its own alpha. */
export class Plane3D extends Node3D {
  readonly width: number
  readonly depth: number
  /** The picture repeats sideways. */
  picture: Picture | null = null
  /** `u_TilingOffset`: how often the picture lies across and down, and by what share of itself it is moved. */
  readonly tilingOffset: [tilingX: number, tilingY: number, offsetX: number, offsetY: number] = [1, 1, 0, 0]
  /** A backdrop is painted for the design screen and grows until it covers a screen of another shape. */
  readonly isBackdrop: boolean

  constructor(name: string, width: number, depth: number, isBackdrop = false) {
    super(name)
    this.width = width
    this.depth = depth
    this.isBackdrop = isBackdrop
    world.planes.add(this)
  }

  protected override disposed(): void {
    world.planes.delete(this)
  }
}
