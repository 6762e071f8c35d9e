import type { BattleSettings } from '#battle/battleSettings'
import { SceneInfo } from '#battle/sceneInfo'
import { reportError } from '#core/errorHook'
import { platform } from '#core/platform'
import { stage } from '#engine'
import { Node3D } from '#engine/3d/index'
import { dataHub, managerHub } from '#hubs'
import type { DropController } from './map/dropController'
import { MapManager } from './map/mapManager'
import { BloodInfoManager } from './numbers/bloodInfoManager'
import { SceneType } from './sceneContext'
import { SceneObserver } from './sceneObserver'
import { SkillEffectManager } from './skills/skillEffectManager'
import { AoeController } from './views/aoeController'
import { ObjController } from './views/objController'

const SEEDS = 2 ** 31

/** One battle scene: a battle, its clock, and the parts that show it. It exists, and its clock runs, as long as the game runs. */
export abstract class SceneController {
  /** Whether the other scene is on view. */
  isHide = false
  readonly sceneRoot: Node3D
  readonly sceneInfo: SceneInfo
  readonly objController: ObjController
  readonly aoeController: AoeController
  readonly bloodInfoManager: BloodInfoManager
  readonly skillEffectManager: SkillEffectManager
  readonly mapManager: MapManager
  abstract readonly dropController: DropController | null

  /** `type` is a `SceneType`. */
  constructor(
    readonly type: number,
    settings: BattleSettings,
  ) {
    this.sceneRoot = dataHub.scene3d.addChild(new Node3D(`scene${type}`))
    this.sceneInfo = new SceneInfo(settings, Math.floor(platform.random() * SEEDS))
    this.objController = new ObjController(this)
    this.aoeController = new AoeController(this)
    this.bloodInfoManager = new BloodInfoManager(this)
    this.skillEffectManager = new SkillEffectManager(this)
    this.mapManager = new MapManager(this)
    this.sceneInfo.observer = new SceneObserver(this)
    this.sceneInfo.ticks.onError = reportError
    managerHub.tickManager.addTick(this.battleTimeTick, this)
  }

  get battleFormulaUtil() {
    return this.sceneInfo.battleFormulaUtil
  }

  get buffController() {
    return this.sceneInfo.buffController
  }

  /** Gets real milliseconds: knock-ups run on those, everything else on the battle speed. */
  private battleTimeTick(elapsed: number): void {
    if (stage.screen?.isStill) return
    const speed = dataHub.battleSpeed[this.type]
    this.sceneInfo.step(elapsed, speed)
    this.objController.spread(elapsed * speed)
  }

  show(): void {
    this.isHide = false
    showLayers(this.type === SceneType.gate)
  }

  hide(): void {
    this.isHide = true
    showLayers(this.type !== SceneType.gate)
  }

  /** Shows or hides the scene, which panels may cover. The battle goes on. */
  setVisible(isVisible: boolean): void {
    this.sceneRoot.active = isVisible
  }

  getNoCreateModel(): boolean {
    return false
  }
}

/** A replay hides the main views and the ordinary panels. */
function showLayers(ofGate: boolean): void {
  const { uiManager } = managerHub
  uiManager.sceneLayer.visible = uiManager.layer1.visible = uiManager.layer2.visible = ofGate
  uiManager.sceneLayer2.visible = !ofGate
}
