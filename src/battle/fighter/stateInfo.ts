import { EventType as E } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'

export const LifeState = {
  normal: 1,
  dead: 2,
  /** Down, and waiting to relive. */
  phoenixDead: 3,
} as const

/** The life state of a fighter. Fires `Scene_Role_State`. */
export class StateInfo extends EventDispatcherBase {
  state: number = LifeState.normal
  private previous: number = LifeState.normal

  setState(state: number, fire = true): void {
    this.previous = this.state
    this.state = state
    if (fire && !this.isStateSame()) this.event(E.Scene_Role_State)
  }

  /** Whether the last `setState` changed nothing. */
  isStateSame(): boolean {
    return this.previous === this.state
  }

  getIsNormal(): boolean {
    return this.state === LifeState.normal
  }

  getIsDead(): boolean {
    return this.state === LifeState.dead
  }

  getIsPhoenDead(): boolean {
    return this.state === LifeState.phoenixDead
  }

  getIsLowCombat(): boolean {
    return this.state !== LifeState.normal
  }

  reset(): void {
    this.state = LifeState.normal
    this.previous = LifeState.normal
  }
}
