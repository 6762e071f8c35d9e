import { isSystemOpen } from '#config/guide/openRules'
import type { EventDispatcherBase, EventHandler } from '#core/eventDispatcherBase'
import type { RedDotManager } from './redDotManager'

/** An info with those of its events after which a rule is asked again. */
export type News = readonly [info: EventDispatcherBase, ...events: string[]]

/** The count of the dot, or whether it is lit. Null leaves the dot as it is. */
type Answer = boolean | number | null

/**
 * Base of the rules that turn the player's state into notification counts. The manager asks all of them again whenever a
 * system may have opened or closed and once a minute, so no rule has to listen for gates, days, VIP levels or the clock.
 */
export class RedDotTester {
  private readonly looks = new Set<() => void>()

  constructor(protected readonly _manager: RedDotManager) {
    this.initEvent()
  }

  /** Registers the rules. Called by the constructor: fields of a subclass are not there yet. */
  initEvent(): void {}

  checkAll(): void {
    for (const look of this.looks) look()
  }

  /**
   * A dot, the panel that must be open to the player, if any, the question whether it is lit, and the news that change the
   * answer. Returns what asks it.
   */
  protected rule(redDotId: number, panelId: number | null, isLit: () => Answer, ...news: News[]): () => void {
    const look = () => {
      const answer = (panelId === null || isSystemOpen(panelId)) && isLit()
      if (answer !== null) this._manager.changePopCount(redDotId, Number(answer))
    }
    return this.recount(look, ...news)
  }

  /** Calls `count` after the news, and when all rules are asked. For counts of an info, such as the dots of single heroes. */
  protected recount(count: () => void, ...news: News[]): () => void {
    for (const [info, ...events] of news) this.hear(info, events, () => count())
    this.looks.add(count)
    return count
  }

  /** Calls a handler after events that change a dot by themselves, or that matter only with certain arguments. */
  protected hear<E extends string>(info: EventDispatcherBase, events: readonly E[], handler: EventHandler<E>): void {
    for (const name of events) info.on(name, this, handler)
  }

  protected show(redDotId: number, shown: boolean | undefined): void {
    this._manager.show(redDotId, shown)
  }
}
