import type { PanelInfo } from '#config/panels/panelInfo'
import { type Node2D, stage } from '#engine'
import { windowOf } from '#engine/2d/hitTest'
import { configHub, managerHub } from '#hubs'
import type { TUIImage } from '../kit/tuiImage'
import type { BasePanel } from './basePanel'

/** What the dim layer uses of the UI manager. `openPanels` has the latest panel first. */
interface OpenPanels {
  readonly layers: readonly Node2D[]
  readonly openPanels: readonly BasePanel[]
  getBasePanel(panelId: number): BasePanel | undefined
  closePanel(panelId: number): void
}

const hostInfo = ({ groupId }: PanelInfo) => (groupId === null ? null : configHub.panelInfoList.getPanelInfo(groupId))

/** The dark sheet behind pop-ups. There is one, right below the topmost panel that wants it. */
export class DimLayer {
  private _blackBgLayer: TUIImage | null = null

  constructor(private readonly panels: OpenPanels) {}

  private layerOf(parentType: number): Node2D {
    return this.panels.layers[parentType - 1]
  }

  /** Puts the dim layer below a panel that was just put on top. False if the panel wants none. */
  showBlackLayer(panel: BasePanel | undefined, parentType: number): boolean {
    const info = panel?.panelInfo
    if (!panel || !info?.needBg) return false
    this._blackBgLayer ??= this.make(parentType)
    if (this.panels.openPanels.some(other => wantsDim(other) && other.panelInfo.parentType > parentType)) return true
    const black = this._blackBgLayer
    black.setParent(this.layerOf(parentType))
    black.setAlpha(info.bgOpacity)
    // The dim layer appears together with its panel. If it is on view already, below another panel, the last frame stays until
    // then: the layer would cover that panel.
    if (stage.screen?.isReceiving) {
      if (black.getIsShow()) stage.screen.keepFrame('next')
      else stage.screen.receive(black.component!, 'window')
    }
    black.show()
    black.setZTop()
    panel.setMouseThrough(true)
    const top = this.panels.getBasePanel(info.panelId) ?? panel
    top.setZTop()
    top.setMouseThrough(true)
    this.standFor(panel)
    return true
  }

  /** Makes taps on the dim layer count as taps on this panel. So they never close a panel that has come up under the finger. */
  private standFor(panel: BasePanel): void {
    const black = this._blackBgLayer?.component
    if (black && panel.component) windowOf.set(black, panel.component)
  }

  private make(parentType: number): TUIImage {
    const layer = this.layerOf(parentType)
    const black = managerHub.tCreator.createImage()
    black.setName('singlePanelBgLayer')
    black.addTouchCallBack(this.onBlackBgClick, this)
    black.setParent(layer)
    const node = black.component!
    stage.sheets.add(node)
    node.drawRect(0, 0, layer.width, layer.height, '#000000')
    node.on('resize', () => node.drawRect(0, 0, node.width, node.height, '#000000'))
    node.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    black.setAlpha(0.9)
    black.hide()
    return black
  }

  /** The topmost panel that wants the dim layer, in the highest layer that has one. */
  getTopBgPanel(): BasePanel | null {
    let top: BasePanel | null = null
    let layer = 0
    for (const panel of this.panels.openPanels) {
      if (!wantsDim(panel) || (top && panel.panelInfo.parentType <= layer)) continue
      top = panel
      const { panelInfo } = panel
      layer = panelInfo.needBg ? panelInfo.parentType : hostInfo(panelInfo)!.parentType
    }
    return top
  }

  /** Moves the dim layer below the next panel that wants it, or hides it. Called after panels have closed. */
  updateBgVisible(): void {
    const black = this._blackBgLayer
    if (!black) return
    const owner = this.getTopBgPanel()
    black.setVisible(owner !== null)
    if (!owner) return
    if (owner.panelInfo.needBg) owner.setMouseThrough(true)
    this.standFor(owner)
    this.putBelow(this.panels.getBasePanel(owner.getPanelId()) ?? owner)
  }

  private putBelow(panel: BasePanel): void {
    const black = this._blackBgLayer!
    black.component?.detach()
    black.setParent(this.layerOf(panel.panelInfo.parentType), panel.getOrder())
  }

  /** Closes the panel right above the dim layer, if it closes by a tap beside it. Panels further down stay open. */
  private onBlackBgClick(): void {
    const panel = this.getTopBgPanel()
    if (panel?.closesByTapBeside) this.panels.closePanel(panel.getPanelId())
    else managerHub.log('没有可点击关闭的面板')
  }
}

/** Whether the panel, or the host of a tab, wants the dim layer. */
const wantsDim = ({ panelInfo }: BasePanel) => panelInfo.needBg || !!hostInfo(panelInfo)?.needBg
