import type { SceneController, Scenes } from './screen'

/** The start of the game and its two battle scenes. */
export class ModuleControllers {
  constructor(private readonly scenes: Scenes) {}

  /** The gate scene, once the game scene was entered. */
  get gateSceneController(): SceneController | null {
    return this.scenes.gateSceneController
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
}
