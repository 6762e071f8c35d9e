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
  private _root!: TUINode
  private _bg!: TUINode
  /** Below the window. */
  protected _downLabel!: TUILabel
  private _layerList: TUINode[] = []
  private readonly units: TUINode[] = []

  override initUI(): void {
    // Taps beside the window reach the dim layer, which closes the tip.
    this.setMouseThrough(true)
    this._root = this.getChildByName('root')
    this._root.setTouchThrough(true)
    this._bg = this.getChildByName('root/bg')
    this._bg.setTouchEnable(true)
    this._downLabel = this.getChildByName('downLabel', 'Label')
    this._layerList = LAYERS.map(name => this.getChildByName(name))
    for (const layer of this._layerList) {
      layer.hide()
      layer.setTouchThrough(true)
    }
  }

  /** Builds a unit on one of the layers 1 to 6, which are hidden without. It ends with the tip. */
  protected build<Unit extends TUINode>(unitClass: new (layer: TUINode) => Unit, layer: number): Unit {
    const place = this._layerList[layer - 1]
    place.show()
    const unit = new unitClass(place)
    this.units.push(unit)
    return unit
  }

  getStartOffsetY(): number {
    return this._startOffsetY
  }

  /** The top of the unit that was placed last. */
  getCurrentOffsetY(): number {
    return this._currentOffsetY
  }

  /** Places a unit that much below the one before. */
  AddLayout(unit: TUINode, offset: number): void {
    this._currentOffsetY += offset
    unit.setPosition(null, this._currentOffsetY)
  }

  updateLayout(): void {}

  getBgHeight(): number {
    return this._bg.getSize().y
  }

  updateBgSize(height: number): void {
    this._bg.setSize(null, height)
    this._root.setSize(null, height)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    this._currentOffsetY = 0
    this.updateLayout()
  }

  override dispose(): void {
    const panelId = this.getPanelId()
    for (const unit of this.units) unit.dispose()
    super.dispose()
    configHub.panelInfoList.removePanelInfo(panelId)
  }
}
