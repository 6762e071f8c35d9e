import { dataHub, managerHub } from '#hubs'
import { GateSceneController } from './gateSceneController'
import { ReplaySceneController } from './replaySceneController'
import { SceneType } from './sceneContext'

/** How far the hidden scene stands from the camera's view. */
const ASIDE = 300

/** The two battle scenes. They stand in one world under one camera (`engine/3d/world.ts`); the one at x 0 is on view. */
export class BattleScenes {
  readonly gateSceneController = new GateSceneController()
  readonly battleSceneController = new ReplaySceneController()

  constructor() {
    this.battleSceneController.hide()
    this.battleSceneController.setVisible(false)
  }

  startGateTrip(): void {
    this.gateSceneController.show()
    this.gateSceneController.gateController.startInitByChapter()
    managerHub.audioManager.continuePlayMusic()
    dataHub.settingInfo.startEcoTick()
    console.log('===startGateTrip=====')
  }

  /** Puts one scene in front of the camera, with its layers of the screen. */
  changeToScene(sceneType: number): void {
    const { gateSceneController: gate, battleSceneController: replay } = this
    const showsGate = sceneType === SceneType.gate
    gate.sceneRoot.x = showsGate ? 0 : -ASIDE
    replay.sceneRoot.x = showsGate ? ASIDE : 0
    if (!showsGate) gate.gateController.inVideoClearModel()
    const [front, back] = showsGate ? [gate, replay] : [replay, gate]
    front.show()
    back.hide()
    // While one of them is visible, the world is drawn in each frame.
    replay.setVisible(!showsGate)
  }

  reConnect(): void {
    const { gateSceneController: gate, battleSceneController: replay } = this
    this.changeToScene(SceneType.gate)
    gate.gateController.checkVisibleResetWalk()
    replay.videoController.clearAll()
    replay.videoController.clearSceneElements()
  }

  /** Plays the effects of the line-up once, then starts the trip. */
  preLoadRoleEffect(): void {
    const { preLoadController } = this.gateSceneController
    const heroIds = dataHub.heroInfoList.getBattleHeroIds()
    preLoadController.setCompleteCallBack(this.preAssetLoadComplete, this)
    if (heroIds.length > 0) preLoadController.addToFirstPreLoadListByHeroIds(heroIds)
    else this.preAssetLoadComplete()
  }

  private preAssetLoadComplete(): void {
    this.startGateTrip()
  }
}
