import type { PanelInfo } from '#config/panels/panelInfo'
import type { Prefab } from '#engine'
import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'
import type { PanelClass } from './basePanel'
import type { PanelClasses } from './panelClasses'

/** What a panel is made from; null for what could not be loaded. */
type PanelLoaded = (info: PanelInfo, prefab: Prefab | null, panelClass: PanelClass | null) => void

/** Loads one panel at a time: its sheet, then its prefab, and its code beside them. */
export class PanelLoader {
  private _isLoadPanelInfo: PanelInfo | null = null
  private done: PanelLoaded = () => {}

  constructor(private readonly classes: PanelClasses) {}

  preLoadCode(infos: readonly PanelInfo[]): void {
    this.classes.preLoad(infos.map(info => info.panelClass))
  }

  isLoading(info: PanelInfo): boolean {
    return info === this._isLoadPanelInfo
  }

  /** What is loaded already calls back at once. */
  doLoad(info: PanelInfo, done: PanelLoaded): void {
    this._isLoadPanelInfo = info
    this.done = done
    const sheet = info.spriteSheetPath
    this.classes.load(info.panelClass, () => {})
    if (!sheet) {
      this.loadPanel(info)
      return
    }
    info.setSheetComplete(this.sheetComplete, this)
    managerHub.loaderManager.loadSpriteSheet(sheet, info.loadSheetComplete, info, info.priority, null, info)
  }

  private sheetComplete(sheet: Resource | null, info: PanelInfo): void {
    if (!this.isLoading(info)) return
    if (sheet) this.loadPanel(info)
    else this.finish(info, null, null)
  }

  private loadPanel(info: PanelInfo): void {
    managerHub.uiManager.checkShowClowSpine(info.panelId)
    managerHub.loaderManager.loadHierarchy(info.panelPath, this.prefabComplete, this, info.priority, null, info)
  }

  private prefabComplete(prefab: Resource | null, info: PanelInfo): void {
    if (!this.isLoading(info)) return
    if (!prefab) this.finish(info, null, null)
    else
      this.classes.load(info.panelClass, panelClass => {
        if (this.isLoading(info)) this.finish(info, prefab.data as Prefab, panelClass)
      })
  }

  private finish(info: PanelInfo, prefab: Prefab | null, panelClass: PanelClass | null): void {
    this._isLoadPanelInfo = null
    this.done(info, prefab, panelClass)
  }

  /** Cancels the load that is running. */
  cancel(): void {
    const info = this._isLoadPanelInfo
    this._isLoadPanelInfo = null
    if (info) this.release(info)
  }

  /** Releases the files of a panel that was not made. */
  release(info: PanelInfo): void {
    const sheet = info.spriteSheetPath
    if (sheet) managerHub.loaderManager.removeLoader(sheet, info.loadSheetComplete, info)
    this.releasePrefab(info)
  }

  /** Releases only the prefab: a panel that was made holds its pictures itself. */
  releasePrefab(info: PanelInfo): void {
    managerHub.loaderManager.removeLoader(info.panelPath, this.prefabComplete, this)
  }
}
