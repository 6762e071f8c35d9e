import { configHub } from '#hubs'
import type { TUILabel } from '../kit/tuiLabel'
import type { TUINode } from '../kit/tuiNode'
import { BasePanel } from '../panels/basePanel'

type View = typeof import('./itemTip.view').default

const LAYERS = ['root/layer1', 'root/layer2', 'root/layer3', 'root/layer4', 'root/layer5', 'root/layer6'] as const

/** A window of units below one another, as high as they ask for. */
export class BaseTipPanel<Params> extends BasePanel<View, Params> {
  protected readonly _startOffsetY = 44
  protected readonly _bgBottomSize = 35
  protected _currentOffsetY = 0
  /** A label below the window. */
  protected _downLabel!: TUILabel
  private _layerList: TUINode[] = []

  override initUI(): void {
    // Taps beside the window reach the dim layer, which closes the tip.
    this.setMouseThrough(true)
    this.ui.root.setTouchThrough(true)
    this.ui['root/bg'].setTouchEnable(true)
    this._downLabel = this.ui.downLabel
    this._layerList = LAYERS.map(name => this.ui[name])
    for (const layer of this._layerList) {
      layer.hide()
      layer.setTouchThrough(true)
    }
  }

  /** Builds a unit on one of the layers 1 to 6, which are hidden without. It ends with the tip. */
  protected build<Unit extends TUINode>(unitClass: new (layer: TUINode) => Unit, layer: number): Unit {
    const place = this._layerList[layer - 1]
    place.show()
    return new unitClass(place)
  }

  getStartOffsetY(): number {
    return this._startOffsetY
  }

  /** The top of the unit that was placed last. */
  getCurrentOffsetY(): number {
    return this._currentOffsetY
  }

  /** Places a unit `offset` pixels below the one before. */
  AddLayout(unit: TUINode, offset: number): void {
    this._currentOffsetY += offset
    unit.setPosition(null, this._currentOffsetY)
  }

  updateLayout(): void {}

  getBgHeight(): number {
    return this.ui['root/bg'].getSize().y
  }

  updateBgSize(height: number): void {
    this.ui['root/bg'].setSize(null, height)
    this.ui.root.setSize(null, height)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this._currentOffsetY = 0
    this.updateLayout()
  }

  override dispose(): void {
    const panelId = this.getPanelId()
    super.dispose()
    configHub.panelInfoList.removePanelInfo(panelId)
  }
}
