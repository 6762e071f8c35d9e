import type { EventDispatcherBase } from '#core/eventDispatcherBase'

/** Events after which the visibility of a menu icon is checked again. */
export class IconEventTarget {
  constructor(
    readonly iconId: number,
    private readonly target: EventDispatcherBase | null | undefined,
    private readonly names: readonly string[],
  ) {}

  addEventListener(handler: () => void, caller: object): void {
    for (const name of this.names) this.target?.on(name, caller, handler)
  }
}
