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
  private priority: number | undefined
  private readonly countList = new Map<string, User[]>()
  /** True from the start of the load on, also after its end. */
  private isLoading = false
  private spriteSheet: Resource | null = null

  init(name: string, priority?: number): void {
    this.name = name
    this._url = managerHub.pathManager.getAtlasUrl(name)
    this.priority = priority
  }

  addCount(picName: string, func: SheetCallback, target: object): void {
    const users = getOrMake(this.countList, picName, () => [])
    if (!users.some(user => user.func === func && user.target === target)) users.push({ func, target })
    if (this.spriteSheet) func.call(target, this.spriteSheet)
    else if (!this.isLoading) {
      this.isLoading = true
      managerHub.loaderManager.loadSpriteSheet(this._url, this.onSpriteSheetLoadComplete, this, this.priority)
    }
  }

  reduceCount(picName: string, func: SheetCallback, target: object): void {
    const users = this.countList.get(picName)
    const index = users?.findIndex(user => user.func === func && user.target === target) ?? -1
    if (!users || index < 0) return
    users.splice(index, 1)
    if (users.length === 0) this.countList.delete(picName)
  }

  canClear(): boolean {
    return this.countList.size === 0
  }

  getLength(): number {
    return this.countList.size
  }

  onSpriteSheetLoadComplete(sheet: Resource | null): void {
    if (!sheet) {
      console.error('spriteSheet Load Error', this._url)
      return
    }
    this.spriteSheet = sheet
    for (const users of [...this.countList.values()])
      for (const user of [...users]) if (users.includes(user)) user.func.call(user.target, sheet)
  }

  dispose(): void {
    if (this.isLoading) managerHub.loaderManager.removeLoader(this._url, this.onSpriteSheetLoadComplete, this)
    this.isLoading = false
    this.spriteSheet = null
  }
}
