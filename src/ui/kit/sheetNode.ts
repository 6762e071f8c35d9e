import type { Resource } from '#engine/services'
import { managerHub } from '#hubs'
import { TUINode } from './tuiNode'

/** A widget with a view of its own: its sheet loads first, then its prefab. */
export class SheetNode<Path extends string = string> extends TUINode<Path> {
  private viewPath: string | null = null

  protected loadView(name: string): void {
    this.viewPath = `resources/ui/${name}/${name}`
    managerHub.loaderManager.loadSpriteSheet(`${this.viewPath}.atlas`, this.loadUI, this)
  }

  private loadUI(sheet: Resource | null): void {
    if (sheet) this.setHierarchy(`${this.viewPath}.lh`)
  }

  override doClear(): void {
    if (this.viewPath) managerHub.loaderManager.removeLoader(`${this.viewPath}.atlas`, this.loadUI, this)
    this.viewPath = null
    super.doClear()
  }
}
