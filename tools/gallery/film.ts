import type { Picture } from '#engine'
import { Camera3D, Node3D, world } from '#engine/3d/index'

/** The camera looks a little upwards: the feet stand so far below the picture's middle. */
export const FEET = 179

/** Takes a figure to where models for the UI stand, and films it there as panels do. `end` ends the figure too. */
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
