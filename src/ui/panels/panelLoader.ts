import type { PanelInfo } from '#config/panels/panelInfo'
import { platform } from '#core/platform'
import type { Prefab } from '#engine'
import type { Resource } from '#engine/services'
import { configHub, managerHub } from '#hubs'
import type { PanelClass } from './basePanel'
import type { PanelClasses } from './panelClasses'

/** Gets what a panel is made from, with null for what could not be loaded. */
export type PanelLoaded = (load: PanelLoader, info: PanelInfo, prefab: Prefab | null, panelClass: PanelClass | null) => void

/** Loads a requested panel: its sprite sheet, then its prefab, and its class meanwhile. The host of a tab loads first. */
export class PanelLoader {
  /** Whether this load has taken so long that the queue no longer waits for it. */
  isLate = false
  private _isLoadPanelInfo: PanelInfo | null = null

  constructor(
    private readonly classes: PanelClasses,
    /** The requested panel, not its host. */
    readonly wanted: PanelInfo,
    private readonly done: PanelLoaded,
  ) {}

  /** Loads the host of a tab, unless it is open, else the panel itself. */
  goOn(): void {
    const { groupId } = this.wanted
    const isReady = groupId === null || managerHub.uiManager.getBasePanel(groupId)
    this.doLoad(isReady ? this.wanted : configHub.panelInfoList.getPanelInfo(groupId)!)
  }

  /** Loads the files and the class of a panel. Calls back within this call if all are there already. */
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

  /** Ends the load: stops the timer after which it is late, and cancels the files that are still on their way. */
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

  /** Releases the prefab alone, once a panel is made: its sheet stays until the panel itself releases it. */
  releasePrefab(info: PanelInfo): void {
    managerHub.loaderManager.removeLoader(info.panelPath, prefabComplete, info)
  }
}

/** One function for all loads, since the loader counts it once: the dialog's prefab is requested often and never released. */
function prefabComplete(this: PanelInfo, prefab: Resource | null, load: PanelLoader): void {
  load.prefabComplete(prefab, this)
}
