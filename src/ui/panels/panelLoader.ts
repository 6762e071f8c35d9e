import type { PanelInfo } from '#config/panels/panelInfo'
import { platform } from '#core/platform'
import type { Prefab } from '#engine'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { PanelClass } from './basePanel'
import type { PanelClasses } from './panelClasses'

/** What a panel is made from; null for what could not be loaded. */
export type PanelLoaded = (load: PanelLoader, info: PanelInfo, prefab: Prefab | null, panelClass: PanelClass | null) => void

/** Loads what one request needs, a host before its tab: of each its sheet, then its prefab, and its code beside them. */
export class PanelLoader {
  /** Others no longer wait for it. */
  isLate = false
  private _isLoadPanelInfo: PanelInfo | null = null

  constructor(
    private readonly classes: PanelClasses,
    /** The panel asked for. */
    readonly wanted: PanelInfo,
    private readonly done: PanelLoaded,
  ) {}

  /** The host of a tab comes first, unless it is open. */
  goOn(): void {
    const { groupId } = this.wanted
    const isReady = groupId === null || managerHub.uiManager.getBasePanel(groupId)
    this.doLoad(isReady ? this.wanted : configHub.panelInfoList.getPanelInfo(groupId)!)
  }

  /** What is loaded already calls back at once. */
  doLoad(info: PanelInfo): void {
    this._isLoadPanelInfo = info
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
    if (info !== this._isLoadPanelInfo) return
    if (sheet) this.loadPanel(info)
    else this.finish(info, null, null)
  }

  private loadPanel(info: PanelInfo): void {
    managerHub.uiManager.checkShowClowSpine(info.panelId)
    managerHub.loaderManager.loadHierarchy(info.panelPath, prefabComplete, info, info.priority, null, this)
  }

  prefabComplete(prefab: Resource | null, info: PanelInfo): void {
    if (info !== this._isLoadPanelInfo) return
    if (!prefab) this.finish(info, null, null)
    else
      this.classes.load(info.panelClass, panelClass => {
        if (info === this._isLoadPanelInfo) this.finish(info, prefab.data as Prefab, panelClass)
      })
  }

  private finish(info: PanelInfo, prefab: Prefab | null, panelClass: PanelClass | null): void {
    this._isLoadPanelInfo = null
    this.done(this, info, prefab, panelClass)
  }

  /** Also cancels what still loads. */
  end(): void {
    platform.timer.clearAll(this)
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
    managerHub.loaderManager.removeLoader(info.panelPath, prefabComplete, info)
  }
}

/** The same for all loads of a panel: what stays for good, as the dialog's prefab does, is then held once. */
function prefabComplete(this: PanelInfo, prefab: Resource | null, load: PanelLoader): void {
  load.prefabComplete(prefab, this)
}
