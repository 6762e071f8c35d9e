import type { Resource } from '#engine/services'

type SheetCallback = (sheet: Resource | null, params: never) => void

/** What the UI manager knows of one screen. */
export class PanelInfo {
  /** Address of the prefab. */
  readonly panelPath: string
  /** Address of the sheet, where the panel has one of its own. */
  readonly spriteSheetPath: string | undefined
  readonly parentType: number
  readonly adaptType: number
  readonly bgOpacity: number
  readonly needBg: boolean
  readonly clickBgClose: boolean
  private sheetCB: SheetCallback | null = null
  private sheetTarget: object | undefined

  constructor(
    readonly panelId: number,
    /** The tab host in which the panel lies. */
    readonly groupId: number | null,
    /** Name of the class, which comes with the code of its feature. */
    readonly panelClass: string,
    /** Name of the prefab and the sheet. */
    readonly panelName: string,
    readonly needLoadSpriteSheet = false,
    /** The layer, counted from 1. */
    parentType?: number | null,
    /** 1 centred, 2 of the layer's full height. */
    adaptType?: number | null,
    /** Alpha of the dim layer below. */
    bgOpacity?: number | null,
    needBg?: boolean | null,
    clickBgClose?: boolean | null,
    readonly needHideScene = true,
    readonly priority?: number,
    /** Sleeps when it is closed. The host's value counts for its tabs. */
    readonly donotDispose?: boolean,
  ) {
    this.parentType = parentType || 1
    this.adaptType = adaptType || 1
    this.bgOpacity = bgOpacity || -1
    this.needBg = needBg || false
    this.clickBgClose = clickBgClose || false
    const path = `resources/ui/${panelName}/${panelName}`
    this.panelPath = `${path}.lh`
    if (needLoadSpriteSheet) this.spriteSheetPath = `${path}.atlas`
  }

  clone(panelId = this.panelId): PanelInfo {
    const { groupId, panelClass, panelName, needLoadSpriteSheet, parentType, adaptType, bgOpacity, needBg, clickBgClose } = this
    return new PanelInfo(
      ...([panelId, groupId, panelClass, panelName, needLoadSpriteSheet] as const),
      ...([parentType, adaptType, bgOpacity, needBg, clickBgClose] as const),
    )
  }

  setSheetComplete(callback: SheetCallback, target: object): void {
    this.sheetCB = callback
    this.sheetTarget = target
  }

  /** Registered with the loader as long as the panel lives, which keeps the sheet. */
  loadSheetComplete(resource: Resource | null, params: unknown): void {
    this.sheetCB?.call(this.sheetTarget, resource, params as never)
  }
}
