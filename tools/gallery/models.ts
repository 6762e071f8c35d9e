/*
 * Puts filmed 3D figures into a finished 2D view. It walks the tree for nodes whose names begin
 * with `model`, as the filling of views writes them, loads each figure and adds its picture as a
 * child.
 */
import { closeUpPath } from '#config/battle/closeUpPath'
import { Image2D, type Node2D } from '#engine'
import { type Hierarchy, openWorld } from '#engine/3d/index'
import type { BrowserServices } from '#engine/browser/index'
import type { Screen } from '#engine/stage'
import { FEET, film } from './film'

const [WIDTH, HEIGHT] = [720, 1280]
/**
 * Raised before each use, so every figure gets a layer of its own, from 1 upwards.
 */
let models = 0

/** Adds the figures that the view's samples name. */
export async function putModels(node: Node2D, services: BrowserServices, screen: Screen): Promise<void> {
  const [kind, figure, scale] = node.name.split(' ')
  if (kind !== 'model') {
    // One child after the other, so that the world opened for the first figure is found by the
    // next instead of being opened twice.
    for (const child of node.children) await putModels(child, services, screen)
    return
  }
  if (!screen.world) await openWorld(screen, services.frame, services.loader)
  const url = closeUpPath(`resources/res/role/${figure}.glb`)
  const file = await new Promise<Hierarchy | null>(done =>
    services.loader.load(url, 'hierarchy', resource => done((resource?.data as Hierarchy) ?? null)),
  )
  if (!file) return
  const model = file.create()
  model.setScale(Number(scale), Number(scale), Number(scale))
  const image = node.addChild(new Image2D())
  image.picture = film(model, ++models, WIDTH, HEIGHT).picture
  // Puts the feet on the node's origin: the picture starts at -360 and -819, and the feet are 819
  // below its top.
  image.setPosition(-WIDTH / 2, -HEIGHT / 2 - FEET)
}
