import type { Picture } from '#engine'
import { Camera3D, Node3D, world } from '#engine/3d/index'

/** The camera looks slightly upwards, so the feet are this far below the middle of the picture. */
export const FEET = 179

/** Moves a figure to the place for UI models and films it there, as panels do. `end` also disposes the figure. */
export function film(figure: Node3D, layer: number, width = 720, height = 1280): { picture: Picture; end(): void } {
  const model = world.root.addChild(new Node3D('model'))
  model.setPosition(10000, 10000, 10000)
  model.addChild(figure)
  model.setLayer(layer)
  const camera = world.root.addChild(new Camera3D('camera'))
  camera.setPosition(10000, 10000, 10100)
  camera.setRotation(0.4, 0, 0)
  camera.orthographicSize = 5
  camera.layer = layer
  return {
    picture: camera.openPicture(width, height),
    end() {
      camera.destroy()
      model.destroy()
    },
  }
}
