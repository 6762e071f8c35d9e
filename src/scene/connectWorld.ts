import { world } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import { attachEffect } from './effects/attachModes'
import { BulletEffect } from './effects/bulletEffect'
import { Tl3DEffect } from './effects/tl3DEffect'

/** Gives the hubs the 3D world and its effects. The log-in view needs neither, so their code is loaded after it. */
export function connectWorld(): void {
  dataHub.scene3d = world.root
  dataHub.mainCamera = world.mainCamera
  managerHub.effectManager.effects3d = { Tl3DEffect, BulletEffect, attachEffect }
}
