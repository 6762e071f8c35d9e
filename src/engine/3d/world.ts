import { Camera3D } from './camera3d'
import type { Effect3D } from './effect3d'
import { Node3D } from './node3d'
import type { Plane3D } from './plane3d'

/** What the frame clock moves in the 3D world, other than effects. */
export interface Moving {
  readonly node: Node3D
  step(ms: number): void
}

/** The one 3D tree with its main camera. It holds state only: what draws it is loaded later (openWorld.ts). */
class World {
  readonly root = new Node3D('Scene3D')
  readonly mainCamera = this.root.addChild(new Camera3D('Main Camera'))
  readonly effects = new Set<Effect3D>()
  readonly planes = new Set<Plane3D>()
  readonly moving = new Set<Moving>()

  constructor() {
    const camera = this.mainCamera
    camera.setPosition(0, 99, 210)
    camera.setRotation(-25, 0, 0)
    camera.fieldOfView = 4
    camera.near = 10
    camera.far = 700
  }

  /** Once per frame, with the frame clock's time. What hangs nowhere stands still. */
  step(ms: number): void {
    for (const mover of this.moving) if (mover.node.isUnder(this.root)) mover.step(ms)
    for (const effect of this.effects) if (effect.isUnder(this.root)) effect.step(ms)
  }
}

export const world = new World()
