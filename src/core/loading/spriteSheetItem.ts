import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'
import { getOrMake } from '../maps'

type SheetCallback = (sheet: Resource) => void

interface User {
  readonly func: SheetCallback
  readonly target: object
}

/** One shared sheet with everybody who waits for one of its pictures or shows it. */
export class SpriteSheetItem {
  name = ''
  private _url = ''
  private _priority: number | undefined
  private readonly _countList = new Map<string, User[]>()
  /** True from the start of the load on, also after its end. */
  private _isLoading = false
  private _spriteSheet: Resource | null = null

  init(name: string, priority?: number): void {
    this.name = name
    this._url = managerHub.pathManager.getAtlasUrl(name)
    this._priority = priority
  }

  addCount(picName: string, func: SheetCallback, target: object): void {
    const users = getOrMake(this._countList, picName, () => [])
    if (!users.some(one => one.func === func && one.target === target)) users.push({ func, target })
    if (this._spriteSheet) func.call(target, this._spriteSheet)
    else if (!this._isLoading) {
      this._isLoading = true
      managerHub.loaderManager.loadSpriteSheet(this._url, this.onSpriteSheetLoadComplete, this, this._priority)
    }
  }

  reduceCount(picName: string, func: SheetCallback, target: object): void {
    const users = this._countList.get(picName)
    const index = users?.findIndex(one => one.func === func && one.target === target) ?? -1
    if (!users || index < 0) return
    users.splice(index, 1)
    if (users.length === 0) this._countList.delete(picName)
  }

  canClear(): boolean {
    return this._countList.size === 0
  }

  getLength(): number {
    return this._countList.size
  }

  onSpriteSheetLoadComplete(sheet: Resource | null): void {
    if (!sheet) {
      console.error('spriteSheet Load Error', this._url)
      return
    }
    this._spriteSheet = sheet
    for (const users of [...this._countList.values()])
      for (const user of [...users]) if (users.includes(user)) user.func.call(user.target, sheet)
  }

  dispose(): void {
    if (this._isLoading) managerHub.loaderManager.removeLoader(this._url, this.onSpriteSheetLoadComplete, this)
    this._isLoading = false
    this._spriteSheet = null
  }
}
