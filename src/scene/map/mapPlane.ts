import { SceneConst } from '#config/battle/sceneConst.table'
import { mapPictureUrl } from '#config/gates/mapTemplateList'
import type { Picture } from '#engine'
import { type Node3D, Plane3D } from '#engine/3d/index'
import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'

/** From the ground to the sky; each fills the main camera's view at its distance. `speed` is in picture widths a millisecond. */
export const MAP_PLANES = [
  { width: 10, scale: 1.78, x: 0, y: -92.9, z: -200, speed: SceneConst.MAP_MOVE_SPEED },
  { width: 20, scale: 1.96, x: 9.55, y: -116.2, z: -250, speed: SceneConst.MAP_MOVE_SPEED / 4 },
  { width: 10, scale: 2.22, x: 0, y: -139.5, z: -300, speed: SceneConst.MAP_MOVE_SPEED / 8 },
] as const
const DEPTH = 19
const TILT = 65

/** One of the three pictures behind a battle. */
export class MapPlane extends Plane3D {
  private url = ''

  constructor(
    parent: Node3D,
    private readonly index: number,
  ) {
    const { width, scale, x, y, z } = MAP_PLANES[index]
    super(String(index), width, DEPTH, true)
    this.setRotation(TILT, 0, 0)
    this.setScale(scale, scale, scale)
    this.setPosition(x, y, z)
    parent.addChild(this)
  }

  /** Loads the picture. `onLoaded` runs when it has come, maybe before this returns. Without a name there is no picture. */
  load(name: string | undefined, onLoaded: () => void): void {
    if (!name) return
    this.url = mapPictureUrl(name)
    managerHub.loaderManager.loadTexture(this.url, this.loaded, this, undefined, undefined, onLoaded)
  }

  /** Takes the picture, which may still come after a failure. */
  private loaded(file: Resource | null, onLoaded: () => void): void {
    if (!file) return
    this.picture = file.data as Picture
    onLoaded()
  }

  scroll(elapsed: number): void {
    // The picture repeats, and shaders are exact only with small numbers.
    if (this.url !== '') this.tilingOffset[2] = (this.tilingOffset[2] + MAP_PLANES[this.index].speed * elapsed) % 1
  }

  rewind(): void {
    this.tilingOffset[2] = 0
  }

  protected override disposed(): void {
    if (this.url !== '') managerHub.loaderManager.removeLoader(this.url, this.loaded, this)
    super.disposed()
  }
}
