import type { RoleInfo } from '#battle/fighter/roleInfo'
import type { Tl3DEffect } from '../effects/tl3DEffect'
import type { DropController } from '../map/dropController'
import type { MapManager } from '../map/mapManager'
import type { BloodInfoManager } from '../numbers/bloodInfoManager'
import type { SceneContext } from '../sceneContext'

/** What the stage loop asks of a fighter's view. */
export interface GateView {
  show(): void
  hide(): void
  playWalk(): void
  playStand(): void
  playActionByTrigger(name: string): void
  addEffect(effect: Tl3DEffect): void
  clearModel(): void
  showStateToCreate(): void
}

/** What the stage loop asks of its scene controller. The parts are read from `init` on. */
export interface GateScene extends SceneContext {
  readonly objController: {
    getObj(id: number): GateView | null | undefined
    battleEndClearEffect(): void
    clearAll(): void
  }
  readonly aoeController: { clearAll(): void }
  readonly skillEffectManager: { start(): void; clearAll(): void }
  readonly bloodInfoManager: BloodInfoManager
  readonly mapManager: MapManager
  readonly dropController: DropController | null
}

export const viewOf = (scene: GateScene, fighter: RoleInfo) => scene.objController.getObj(fighter.objId)
