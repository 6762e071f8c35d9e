import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { RedDotManager } from './redDotManager'

/** Base of the rules that turn the player's state into notification counts. */
export class RedDotTester {
  constructor(protected readonly _manager: RedDotManager) {
    this.initEvent()
  }

  /** Registers the rule's listeners. Called by the constructor: fields of a subclass are not there yet. */
  initEvent(): void {}

  checkAll(): void {}

  /** Has a rule look again after each of the events. */
  protected watch(
    info: EventDispatcherBase | undefined,
    names: readonly string[],
    look: Parameters<EventDispatcherBase['on']>[2],
  ): void {
    for (const name of names) info?.on(name, this, look)
  }

  protected show(redDotId: number, shown: boolean | undefined): void {
    this._manager.show(redDotId, shown)
  }
}
