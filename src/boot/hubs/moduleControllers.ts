import type { ShaderVariant } from '#core/loading/shaderCompileManager'
import type { BattleScenes } from '#scene/battleScenes'
import type { GateSceneController } from '#scene/gateSceneController'
import type { ReplaySceneController } from '#scene/replaySceneController'
import type { Screen } from '../screen/screenParts'
import { StartController } from '../start/startController'

/** The start of the game and its two battle scenes. Before `initScene`, and without a screen, there are no scenes. */
export class ModuleControllers {
  readonly startController = new StartController()
  private scenes: BattleScenes | null = null

  constructor(private readonly screen: Pick<Screen, 'createScenes'>) {}

  get gateSceneController(): GateSceneController | null {
    return this.scenes?.gateSceneController ?? null
  }

  /** The scene of replays. */
  get battleSceneController(): ReplaySceneController | null {
    return this.scenes?.battleSceneController ?? null
  }

  initScene(): void {
    this.scenes = this.screen.createScenes()
  }

  startGateTrip(): void {
    this.scenes?.startGateTrip()
  }

  /** Puts the scene of a `SceneType` in front of the camera. */
  changeToScene(sceneType: number): void {
    this.scenes?.changeToScene(sceneType)
  }

  /** Puts both scenes back in their places. */
  reConnect(): void {
    this.scenes?.reConnect()
  }

  /** All effects share the shaders that the world compiles as it opens, so a listed variant needs nothing more. */
  compileShader(_name: string, _variant: ShaderVariant): void {}

  preLoadRoleEffect(): void {
    this.scenes?.preLoadRoleEffect()
  }
}
