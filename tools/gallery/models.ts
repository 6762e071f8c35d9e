import { Image2D, type Node2D } from '../../src/engine'
import { Camera3D } from '../../src/engine/3d/camera3d'
import type { Hierarchy } from '../../src/engine/3d/figure'
import { Node3D } from '../../src/engine/3d/node3d'
import { openWorld } from '../../src/engine/3d/openWorld'
import { world } from '../../src/engine/3d/world'
import type { BrowserServices } from '../../src/engine/browser'
import type { Screen } from '../../src/engine/stage'

const [WIDTH, HEIGHT] = [720, 1280]
/** The camera looks a little upwards: the feet stand so far below the picture's middle. */
const FEET = 179
let models = 0

/** Puts figures into a view, where its samples name them. */
export async function putModels(node: Node2D, services: BrowserServices, screen: Screen): Promise<void> {
  const [kind, figure, scale] = node.name.split(' ')
  if (kind !== 'model') {
    for (const child of node.children) await putModels(child, services, screen)
    return
  }
  if (!screen.world) await openWorld(screen, services.frame, services.loader)
  const url = `resources/res/role/${figure}.glb`
  const file = await new Promise<Hierarchy | null>(done =>
    services.loader.load(url, 'hierarchy', resource => done((resource?.data as Hierarchy) ?? null)),
  )
  if (!file) return
  const layer = ++models
  const place = world.root.addChild(new Node3D(figure))
  place.setPosition(10000, 10000, 10000)
  place.addChild(file.create()).setScale(Number(scale), Number(scale), Number(scale))
  place.setLayer(layer)
  const camera = world.root.addChild(new Camera3D('camera'))
  camera.setPosition(10000, 10000, 10100)
  camera.setRotation(0.4, 0, 0)
  camera.orthographicSize = 5
  camera.layer = layer
  const image = node.addChild(new Image2D())
  image.picture = camera.openPicture(WIDTH, HEIGHT)
  image.setPosition(-WIDTH / 2, -HEIGHT / 2 - FEET)
}
