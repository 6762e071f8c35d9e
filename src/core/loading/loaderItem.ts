import type { LoadType, Resource } from '#engine/services'
import { reportError } from '../errorHook'
import { platform } from '../platform'
import type { Pooled } from '../poolManager'

/** The callback gets the file, or null when it could not be loaded. */
// biome-ignore lint/suspicious/noExplicitAny: whatever the caller asked to get with the file
export type LoadCallback = (resource: Resource | null, params?: any) => void

interface User {
  readonly func: LoadCallback
  readonly caller: object
  readonly params: unknown
}

/** One file that stays in memory while somebody uses it. */
export class LoaderItem implements Pooled {
  readonly destroyed = false
  _url: string | null = null
  _loaderType: LoadType = 'picture'
  /** The lowest value that anyone asked for; higher ones start first. */
  priority = 1000
  /** When somebody last asked for the file because he needs it. Null while it is only loaded ahead. */
  awaitedAt: number | null = null
  /** When the load started. */
  begun = 0
  /** True from the start of the load on, also when the file is there. After a failure it is false, and the next request loads. */
  isLoading = false
  private arrived: (resource: Resource | null) => void = () => {}
  private settled: (url: string) => void = () => {}
  private _data: Resource | null = null
  private _arrayList: User[] = []

  begin(url: string, type: LoadType): void {
    this._url = url
    this._loaderType = type
    this.priority = 1000
    this.awaitedAt = null
    this.arrived = resource => this.take(url, resource)
  }

  /** The item's share of the loads that may run at once. */
  get loadCount(): number {
    return this._loaderType === 'prefab' || this._loaderType === 'hierarchy' ? 3 : 1
  }

  get getCanClear(): boolean {
    return this._arrayList.length === 0
  }

  get isLoaded(): boolean {
    return this._data !== null
  }

  /** Whether the file is still on the screen, even if nobody asks for it any more. */
  get isShown(): boolean {
    return this._data !== null && this._data.users > 0
  }

  /** Registers a pair of function and caller once, and calls it at once when the file is loaded. */
  addUser(func: LoadCallback, caller: object, params: unknown): void {
    const user = { func, caller, params }
    if (!this.hasUser(func, caller)) this._arrayList.push(user)
    if (this._data) this.call(user)
  }

  hasUser(func: LoadCallback, caller: object): boolean {
    return this._arrayList.some(user => user.func === func && user.caller === caller)
  }

  removeUser(func: LoadCallback, caller: object): void {
    this._arrayList = this._arrayList.filter(user => user.func !== func || user.caller !== caller)
  }

  /** `settled` is called when the file has come or failed. After a failure it may still come, and calls all users again. */
  doLoad(settled: (url: string) => void): void {
    if (this.isLoading) return
    this.isLoading = true
    this.begun = platform.frame.realNow
    this.settled = settled
    platform.loader.load(this._url!, this._loaderType, this.arrived, { priority: this.priority })
  }

  private take(url: string, resource: Resource | null): void {
    if (this._url !== url) {
      // The item was released or reused for another file meanwhile.
      resource?.destroy()
      return
    }
    if (resource) resource.lock = true
    this.isLoading = resource !== null
    this._data = resource
    this.settled(url)
    // A file that was only loaded ahead is given up. It is asked for again when somebody needs it.
    if (!resource && this.awaitedAt === null) platform.loader.cancel(url, this.arrived)
    for (const user of [...this._arrayList]) if (this._arrayList.includes(user)) this.call(user)
  }

  dispose(): void {
    const url = this._url!
    this.isLoading = false
    this._arrayList = []
    this._url = null
    if (this._data) {
      this._data.lock = false
      this._data.destroy()
      this._data = null
    }
    platform.loader.cancel(url)
    platform.loader.clear(url)
  }

  putInPool(): void {}
  poolDispose(): void {}

  private call({ func, caller, params }: User): void {
    try {
      if (params == null) func.call(caller, this._data)
      else func.call(caller, this._data, params)
    } catch (error) {
      reportError(error)
    }
  }
}
