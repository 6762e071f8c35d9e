import { Fight } from '#battle/fight/fight'
import { FightStatistics } from '#battle/fight/fightStatistics'
import { pathOf } from '#boot/dev/nodePaths'
import { EventDispatcherBase, type EventHandler } from '#core/eventDispatcherBase'
import { Node2D, stage } from '#engine'
import { tweens } from '#engine/tweens'
import { managerHub } from '#hubs'
import { TUINode } from '#ui/kit/tuiNode'
import type { SteppedClient } from '../screen/steppedClient'

/** A tick, timer, tween or listener with its target. */
interface Running {
  what: string
  target: object
}

/** The server drops its fights with their listeners. Only the list of dispatchers still knows them. */
const isOfServer = (target: object) => target instanceof Fight || target instanceof FightStatistics

/** Finds what a panel leaves behind, by comparing everything that runs before it opens and after each closing. */
export class Leaks {
  private readonly dispatchers = new Set<EventDispatcherBase>()
  private readonly on = EventDispatcherBase.prototype.on

  /** Every item or hero can have listeners, so a dispatcher is recorded when a listener is added. */
  constructor(private readonly client: SteppedClient) {
    const { dispatchers, on } = this
    EventDispatcherBase.prototype.on = function (name, target, handler) {
      dispatchers.add(this)
      on.call(this, name, target, handler as EventHandler<string>)
    }
  }

  close(): void {
    EventDispatcherBase.prototype.on = this.on
  }

  look(): Running[] {
    const found: Running[] = []
    const add = (what: string, target: object) => found.push({ what: `${what} of ${target.constructor.name}`, target })
    for (const dispatcher of this.dispatchers)
      for (const [event, listeners] of dispatcher['listeners'] ?? [])
        for (const { target } of listeners) if (!isOfServer(target)) add(`the listener to ${event}`, target)
    for (const tick of managerHub.tickManager['list']) if (!tick.flag) add(`the tick ${tick.callBack.name}`, tick.target)
    for (const target of this.client.services.timer.targets) add('a timer', target)
    for (const target of tweens.targets) add('a tween', target)
    const { layer1, layer2, layer3, tipLayer } = managerHub.uiManager
    for (const layer of [stage.root, layer1, layer2, layer3, tipLayer])
      for (const node of layer.children) found.push({ what: `the node ${pathOf(node)}`, target: node })
    return found
  }

  /** Everything that has started since `before` for a node that is no longer on the screen. */
  orphans(before: readonly Running[]): string[] {
    const isOrphan = ({ what, target }: Running) => {
      const node = target instanceof TUINode ? target.component : target instanceof Node2D ? target : undefined
      // Tweens end by themselves, and sleeping panels may keep theirs.
      return node !== undefined && !stage.root.contains(node) && !what.startsWith('a tween')
    }
    const orphans = this.look().filter(
      running => isOrphan(running) && !before.some(old => old.target === running.target && old.what === running.what),
    )
    return [...new Set(orphans.map(({ what }) => `${what} is left after closing`))]
  }

  /** Kinds of things of which there are more than at `before`. */
  growth(before: readonly Running[]): string[] {
    const now = this.look()
    const count = (list: readonly Running[], what: string) => list.filter(running => running.what === what).length
    return [...new Set(now.map(({ what }) => what))].filter(what => count(now, what) > count(before, what))
  }
}
