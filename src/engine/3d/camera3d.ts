import { Camera } from 'three/src/cameras/Camera.js'
import { Vector3 } from 'three/src/math/Vector3.js'
import { type Picture, PictureFile, wholePicture } from '../2d/picture'
import { type ModelPicture, stage } from '../stage'
import { startSettings } from '../startSettings'
import { Node3D, type Point3 } from './node3d'

const vector = new Vector3()

/** All cameras that draw pictures for the UI. */
export const pictureCameras = new Set<Camera3D>()

/** Looks along its own negative z axis. */
export class Camera3D extends Node3D {
  declare readonly object: Camera
  /** Degrees from top to bottom of the design screen. */
  fieldOfView = 60
  /** Units from top to bottom when the view is parallel; 0 for a view with perspective. */
  orthographicSize = 0
  near = 0.1
  far = 1000
  /** What the camera draws into, other than the screen. */
  target: ModelPicture | null = null

  constructor(name = '') {
    super(name, new Camera())
  }

  /** Sees the nodes of this layer only. */
  set layer(value: number) {
    this.object.layers.set(value)
  }

  /** From now on the camera draws into a picture for the UI, of that size in design pixels. */
  openPicture(width: number, height: number): Picture {
    this.target?.destroy()
    pictureCameras.add(this)
    this.target = stage.screen?.createModelPicture(width, height) ?? null
    return this.target?.picture ?? wholePicture(new PictureFile('', width, height, null))
  }

  /** Other shapes of the screen show more of the world, at the same size. */
  project(width: number, height: number): void {
    const { near, far, orthographicSize } = this
    const { projectionMatrix } = this.object
    if (orthographicSize > 0) {
      const y = orthographicSize / 2
      const x = (y * width) / height
      projectionMatrix.makeOrthographic(-x, x, y, -y, near, far)
    } else {
      const perPixel = (near * Math.tan((this.fieldOfView * Math.PI) / 360)) / startSettings.designHeight
      const x = perPixel * width
      const y = perPixel * height
      projectionMatrix.makePerspective(-x, x, y, -y, near, far)
    }
    this.object.projectionMatrixInverse.copy(projectionMatrix).invert()
  }

  /** Where a point of the world lies on the stage, in design pixels. */
  toStage(point: Readonly<Point3>, out: { x: number; y: number } = { x: 0, y: 0 }): { x: number; y: number } {
    this.project(stage.width, stage.height)
    this.object.updateWorldMatrix(true, false)
    vector.set(point.x, point.y, point.z).applyMatrix4(this.object.matrixWorldInverse).applyMatrix4(this.object.projectionMatrix)
    out.x = ((vector.x + 1) * stage.width) / 2
    out.y = ((1 - vector.y) * stage.height) / 2
    return out
  }

  protected override disposed(): void {
    pictureCameras.delete(this)
    this.target?.destroy()
    this.target = null
  }
}
