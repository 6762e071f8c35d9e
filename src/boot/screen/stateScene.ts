import { reportError } from '#core/errorHook'
import type { Node2D } from '#engine'
import type { Scenes } from './screenParts'

/** Stands where the battle is to come, and shows what the player has. */
export class StateScene implements Scenes {
  readonly gateSceneController = null

  constructor(private readonly layer: Node2D) {}

  prepare(done: () => void): void {
    done()
  }

  initScene(): void {
    import('./statePage').then(({ StatePage }) => new StatePage(this.layer)).catch(reportError)
  }

  reConnect(): void {}
  startGateTrip(): void {}
  compileShader(): void {}
}
