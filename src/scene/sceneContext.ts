import type { SceneInfo } from '#battle/sceneInfo'
import type { Node3D } from '#engine/3d/index'
import { SettingType } from '#features/profile/settings/settingType'
import { dataHub } from '#hubs'

/** Types of scene, which are also their battle types. */
export const SceneType = { gate: 1, replay: 2 } as const

/** What the parts that only show something need of their scene controller. */
export interface SceneContext {
  /** `SceneType`. */
  readonly type: number
  readonly sceneRoot: Node3D
  /** Whether the other scene is on view. */
  readonly isHide: boolean
  readonly sceneInfo: SceneInfo
}

/** Whether the player can see the scene. Effects, coins and numbers are made only then. */
export const isWatched = ({ sceneRoot, isHide, sceneInfo }: SceneContext): boolean =>
  sceneRoot.active && !isHide && sceneInfo.showState

/** Whether the scene shows the effects of skills and buffs. The player can switch them off. */
export const showsEffects = (scene: SceneContext): boolean =>
  isWatched(scene) && !dataHub.pinbitexiao && dataHub.settingInfo.getSetting(SettingType.Type_PlayEffect) !== 0
