import type { ShaderVariant } from '#core/loading/shaderCompileManager'
import type { ReplaySceneController, SceneController, Scenes } from '../screen/screenParts'
import { StartController } from '../start/startController'

/** The start of the game and its two battle scenes. */
export class ModuleControllers {
  readonly startController = new StartController()

  constructor(private readonly scenes: Scenes) {}

  /** The gate scene, once the game scene was entered. */
  get gateSceneController(): SceneController | null {
    return this.scenes.gateSceneController
  }

  /** The scene of replays, made with the gate scene. */
  get battleSceneController(): ReplaySceneController | null {
    return this.scenes.battleSceneController ?? null
  }

  /** Has the code of the scenes at hand, then calls back. */
  prepare(done: () => void): void {
    this.scenes.prepare(done)
  }

  initScene(): void {
    this.scenes.initScene()
  }

  /** Puts both scenes back in their places. */
  reConnect(): void {
    this.scenes.reConnect()
  }

  startGateTrip(): void {
    this.scenes.startGateTrip()
  }

  compileShader(name: string, variant: ShaderVariant): void {
    this.scenes.compileShader(name, variant)
  }
}
