import { attempt } from '#core/errorHook'
import type { EventDispatcherBase, EventHandler } from '#core/eventDispatcherBase'
import { platform } from '#core/platform'
import type { TickFunction } from '#core/time/tickManager'
import type { Resource } from '#engine/services'
import { type TweenGoal, type TweenOptions, type TweenRun, tweens } from '#engine/tweens'
import { managerHub } from '#hubs'
import type { Callback } from './nodeTouch'

export interface Disposable {
  dispose(): void
  /** Set by things that can end by themselves, such as effects. */
  readonly destroyed?: boolean
}

/** A listener or, without a source, a tick. */
interface Subscription {
  source: EventDispatcherBase | null
  event: string
  handler: Callback
  /** For a tick: the battle type whose speed it follows. */
  battleType: number
  /** Started in `initUI`, which does not run again when a panel wakes. */
  isLasting: boolean
}

/**
 * A disposable scope: ends what it started. Listeners, ticks, timers, tweens, loads and owned objects that go through these methods
 * end when the owner is disposed; handlers are called with the owner as `this`. While its panel sleeps, an owner hears no events and
 * gets no ticks, and its timers are cancelled.
 */
export abstract class Owner implements Disposable {
  #owner: Owner | null = null
  /** Whether `own` has set the owner. A new parent node does not change it then. */
  #isClaimed = false
  #owned: Set<Disposable> | null = null
  #subscriptions: Subscription[] | null = null
  #tweens: Pick<TweenRun<object>, 'stop' | 'stopped'>[] | null = null
  #hasTimers = false
  #isAsleep = false
  #isDeep = false

  /** Must lead to `endStarted`. */
  abstract dispose(): void

  // ---- listeners and ticks

  /** Listens to events of the source. The same source, event and handler count once; a missing source is skipped. */
  listen<E extends string>(
    source: EventDispatcherBase | null | undefined,
    events: E | readonly E[],
    handler: EventHandler<E>,
  ): void {
    if (!source) return
    if (typeof events === 'string') this.#subscribe(source, events, handler)
    else for (const event of events) this.#subscribe(source, event, handler)
  }

  /** Stops hearing one event of the source, or all of them. */
  unlisten(source: EventDispatcherBase | null | undefined, event?: string): void {
    if (source)
      this.#unsubscribe(subscription => subscription.source === source && (event === undefined || subscription.event === event))
  }

  /**
   * Called every frame with the milliseconds since the last one. The same function counts once.
   * Battle type 1 follows the speed of the gate scene, 2 that of replays.
   */
  startTick(tick: TickFunction, battleType = 0): void {
    this.#subscribe(null, '', tick, battleType)
  }

  stopTick(tick: TickFunction): void {
    this.#unsubscribe(subscription => subscription.source === null && subscription.handler === tick)
  }

  #subscribe(source: EventDispatcherBase | null, event: string, handler: Callback, battleType = 0): void {
    this.#subscriptions ??= []
    if (this.#subscriptions.some(earlier => earlier.source === source && earlier.event === event && earlier.handler === handler))
      return
    const subscription = { source, event, handler, battleType, isLasting: false }
    this.#subscriptions.push(subscription)
    if (!this.#isAsleep) this.#connect(subscription)
  }

  #unsubscribe(which: (subscription: Subscription) => boolean): void {
    const list = this.#subscriptions
    if (!list) return
    for (let i = list.length - 1; i >= 0; i--) if (which(list[i])) this.#disconnect(list.splice(i, 1)[0])
  }

  #connect({ source, event, handler, battleType }: Subscription): void {
    if (source) source.on(event, this, handler)
    else managerHub.tickManager.addTick(handler, this, battleType)
  }

  #disconnect({ source, event, handler }: Subscription): void {
    if (source) source.off(event, this, handler)
    else managerHub.tickManager.removeTick(handler, this)
  }

  // ---- timers, tweens and loads

  /** Calls back once. The same function started again replaces its timer. */
  startTimer(milliseconds: number, callback: () => void): void {
    if (this.#isAsleep) return
    this.#hasTimers = true
    platform.timer.once(milliseconds, this, callback)
  }

  startFrameTimer(frames: number, callback: () => void): void {
    if (this.#isAsleep) return
    this.#hasTimers = true
    platform.timer.frameOnce(frames, this, callback)
  }

  stopTimer(callback: () => void): void {
    platform.timer.clear(this, callback)
  }

  #stopTimers(): void {
    if (this.#hasTimers) platform.timer.clearAll(this)
    this.#hasTimers = false
  }

  /** Moves numbers of any object, usually of a node's `component`. */
  tween<T extends object>(target: T, goal: TweenGoal<T>, milliseconds: number, options?: TweenOptions): TweenRun<T> {
    const run = tweens.to(target, goal, milliseconds, options)
    this.#tweens = [...(this.#tweens ?? []).filter(({ stopped }) => !stopped), run]
    return run
  }

  /** Leaves what moves as it is now. */
  stopTweens(): void {
    for (const run of this.#tweens ?? []) run.stop()
    this.#tweens = null
  }

  /** Loads a sprite sheet and keeps it loaded. The callback gets null when the sheet is missing. */
  loadSheet(url: string, callback: (sheet: Resource | null) => void): void {
    const { loaderManager } = managerHub
    this.own({ dispose: () => loaderManager.removeLoader(url, callback, this) })
    loaderManager.loadSpriteSheet(url, callback, this)
  }

  // ---- owned objects

  /** Disposes the object together with this one. An `Owner` that is disposed earlier is forgotten. */
  own<T extends Disposable | null>(object: T): T {
    if (object instanceof Owner) {
      object.#join(this)
      object.#isClaimed = true
    } else if (object) {
      this.#owned ??= new Set()
      for (const other of this.#owned) if (!(other instanceof Owner) && other.destroyed) this.#owned.delete(other)
      this.#owned.add(object)
    }
    return object
  }

  isOwnedBy(owner: Owner): boolean {
    return this.#owner === owner
  }

  /** Sets the owner that follows from the place of an object, unless `own` has set one. */
  protected belongTo(owner: Owner | null): void {
    if (!this.#isClaimed && owner !== this) this.#join(owner)
  }

  #join(owner: Owner | null): void {
    if (this.#owner) this.#owner.#owned?.delete(this)
    this.#owner = owner
    if (!owner) return
    owner.#owned ??= new Set()
    owner.#owned.add(this)
    if (owner.#isAsleep) this.sleep()
    else this.wake()
  }

  /** Ends everything that was started and leaves the owner. The object may be used again afterwards. */
  protected endStarted(): void {
    this.#join(null)
    this.#isClaimed = this.#isAsleep = this.#isDeep = false
    if (this.#subscriptions) for (const subscription of this.#subscriptions) this.#disconnect(subscription)
    this.stopTweens()
    this.#stopTimers()
    const owned = this.#owned
    this.#subscriptions = null
    if (!owned) return
    // One of them may dispose another, which then leaves the set.
    for (const object of owned) {
      owned.delete(object)
      attempt(() => object.dispose())
    }
    this.#owned = null
  }

  // ---- while the panel sleeps

  /** Further owners that sleep and wake with this one. */
  protected parts(): Iterable<Owner> {
    return []
  }

  /** Called when the panel has woken, since events may have been missed meanwhile. */
  protected catchUp(): void {}

  /** Lets all that was started so far outlast `endUntilWake`. */
  protected keepStarted(): void {
    if (this.#subscriptions) for (const subscription of this.#subscriptions) subscription.isLasting = true
  }

  /** Used by panels, whose hooks start the listeners and ticks again when the panel wakes. */
  protected endUntilWake(): void {
    this.#unsubscribe(({ isLasting }) => !isLasting)
  }

  protected sleep(): void {
    if (this.#isAsleep) return
    this.#isAsleep = true
    for (const subscription of this.#subscriptions ?? []) this.#disconnect(subscription)
    this.#stopTimers()
    for (const part of this.#dependants()) part.sleep()
  }

  protected wake(): void {
    if (!this.#isAsleep) return
    this.#isAsleep = false
    if (this.#isDeep) {
      this.#isDeep = false
      this.restore()
    }
    for (const subscription of this.#subscriptions ?? []) this.#connect(subscription)
    for (const part of this.#dependants()) part.wake()
    if (this.#subscriptions?.some(({ source }) => source)) attempt(() => this.catchUp())
  }

  /** Gives up what can be made again when the panel wakes, here and in all that sleeps with this one. */
  sleepDeeply(): void {
    if (this.#isDeep || !this.#isAsleep) return
    this.#isDeep = true
    this.shed()
    for (const part of this.#dependants()) part.sleepDeeply()
  }

  /** Gives up what this kind of node does not need while it sleeps deeply. */
  protected shed(): void {}
  /** Brings back what `shed` gave up. */
  protected restore(): void {}

  #dependants(): Owner[] {
    return [...this.parts(), ...(this.#owned ?? [])].filter(part => part instanceof Owner)
  }
}
