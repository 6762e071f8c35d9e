import type { EventDispatcherBase } from '#core/eventDispatcherBase'
import type { RedDotManager } from './redDotManager'

/** A dot with its condition. Null leaves the dot as it is. */
export type DotRule = readonly [redDotId: number, isLit: () => boolean | null]

/** Base of the rules that turn the player's state into notification counts. */
export class RedDotTester {
  constructor(protected readonly _manager: RedDotManager) {
    this.initEvent()
  }

  /** Registers the rule's listeners. Called by the constructor: fields of a subclass are not there yet. */
  initEvent(): void {}

  checkAll(): void {}

  /** Checks a rule again after each of the events. */
  protected watch(
    info: EventDispatcherBase | undefined,
    names: readonly string[],
    look: Parameters<EventDispatcherBase['on']>[2],
  ): void {
    for (const name of names) info?.on(name, this, look)
  }

  /** Tests the rules, in their order, after each of the events. */
  protected follow(info: EventDispatcherBase, names: readonly string[], ...rules: readonly DotRule[]): void {
    this.watch(info, names, () => this.test(rules))
  }

  protected test(rules: readonly DotRule[]): void {
    for (const [redDotId, isLit] of rules) {
      const answer = isLit()
      if (answer !== null) this.show(redDotId, answer)
    }
  }

  protected show(redDotId: number, shown: boolean | undefined): void {
    this._manager.show(redDotId, shown)
  }
}
