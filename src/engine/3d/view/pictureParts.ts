import type { Vector3 } from 'three'
import type { ModelPicture, PicturePart } from '../../stage'
import type { Camera3D } from '../camera3d'
import { world } from '../world'
import { figures } from './figureFile'

/** Parts begin and end on multiples of this: a breathing figure must not ask for a new size with every frame. */
const STEP = 32
/** Pixels for the line round a figure. */
const MARGIN = 2

export const wholePart = ({ pixelWidth, pixelHeight }: ModelPicture): PicturePart => ({
  x: 0,
  y: 0,
  width: pixelWidth,
  height: pixelHeight,
})

/**
 * The part of a picture that its figures fill, or null when there are none. Often it is a tenth: with five models on a page
 * the empty rest would cost more than all else.
 */
export function filledPart(camera: Camera3D, picture: ModelPicture): PicturePart | null {
  if (camera.orthographicSize === 0) return wholePart(picture)
  const { pixelWidth, pixelHeight } = picture
  const { layers, matrixWorldInverse } = camera.object
  const perUnit = pixelHeight / camera.orthographicSize
  let left = pixelWidth
  let bottom = pixelHeight
  let right = 0
  let top = 0
  const take = (centre: Vector3, radius: number) => {
    const { x, y } = centre.applyMatrix4(matrixWorldInverse)
    const size = radius * perUnit + MARGIN
    left = Math.min(left, pixelWidth / 2 + x * perUnit - size)
    right = Math.max(right, pixelWidth / 2 + x * perUnit + size)
    bottom = Math.min(bottom, pixelHeight / 2 + y * perUnit - size)
    top = Math.max(top, pixelHeight / 2 + y * perUnit + size)
  }
  for (const figure of figures) {
    if (figure.object.layers.test(layers) && figure.isShownIn(world.root)) figure.skeleton?.eachBall(take)
  }
  const x = Math.max(Math.floor(left / STEP) * STEP, 0)
  const y = Math.max(Math.floor(bottom / STEP) * STEP, 0)
  const width = Math.min(Math.ceil(right / STEP) * STEP, pixelWidth) - x
  const height = Math.min(Math.ceil(top / STEP) * STEP, pixelHeight) - y
  return width > 0 && height > 0 ? { x, y, width, height } : null
}
