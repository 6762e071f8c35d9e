import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import type { PanelInfo } from '#config/panels/panelInfo'
import { type Node2D, stage } from '#engine'
import type { Edges } from '#engine/2d/edges'
import { configHub, dataHub, managerHub } from '#hubs'
import type { Layout } from '#view'
import type { PathsOfType } from '../kit/components'
import { TUINode } from '../kit/tuiNode'
import type { ParamsArgs } from './panelClasses'

const CENTRED: Edges = { centerX: 0, centerY: 0 }
/** For the tabs of a host whose content follows the lower edge. */
export const ON_FOOT: Edges = { centerX: 0, bottom: 0 }

/**
 * Base of every screen. The UI manager makes it, in this order: constructor, `initUI`, `resetView`, `initEvent`,
 * `setParams`. A sleeping panel wakes with `initEvent`, `resetView`, `setParams`. `initUI` makes nodes; what they show can
 * change while the panel is open, so it is drawn later.
 *
 * `class EmailContentPanel extends BasePanel<View, PanelParams['emailContentPanel']>` knows its nodes and parameters.
 */
// biome-ignore lint/suspicious/noExplicitAny: each panel has its own parameters
export class BasePanel<V extends Layout = Layout, Params = any> extends TUINode<V> {
  declare panelInfo: PanelInfo
  /** The last parameters that were not null. */
  declare params: Params
  needSetDrawCall = true
  /** Lies below the other children of its parent. */
  __isZButtom = false
  /** A host that puts its tabs back on top whenever a panel gets parameters. */
  __isTabPanel = false
  /** For a host: its tabs, and the one shown. */
  panelIdList: readonly number[] | null = null
  curPanelId: number | null = null
  curPanelParams: unknown = null
  /** A part of it shows itself in one of the next frames. */
  private isSettling = false
  /** For a host: where its tabs lie in it, unless they fill its height. */
  readonly tabEdges: Edges = CENTRED

  getPanelId(): number {
    return this.panelInfo.panelId
  }

  get closesByTapBeside(): boolean {
    return this.panelInfo.clickBgClose
  }

  initByPanel(node: Node2D, parent: Node2D): void {
    this.parseNodeChildDic(node)
    this.setPrefab(node)
    // A page that a panel builds itself may have closed that panel, and so itself.
    if (!this.component) return
    this.setParent(parent)
    // What lies below must not be tapped through the gaps of a panel.
    node.touchEnabled = true
    if (this.needSetDrawCall) this.setDrawCall(true)
    this.initEvent()
    this.askServer()
    this.followTabs()
    if (this.__isZButtom) this.setZButtom()
    this.receive(true)
    this.showUpdateScene()
  }

  /**
   * Shows the panel only when all of it can be drawn: a host with its first tab, a list with its rows, and its pictures, if they come
   * soon. A new panel also waits for what it asks the server for; one that wakes shows what it showed before, unless that is out
   * of date or was taken out of its lists.
   */
  private receive(isNew: boolean): void {
    if (!this.component) return
    const { uiManager } = managerHub
    const lacksContent = uiManager.lastPicture.awaitContent(isNew || this.isOutOfDate)
    const lacksPart = () => lacksContent() || uiManager.awaitsTab(this.getPanelId()) || this.lacksPage || this.isSettling
    stage.screen?.receive(this.component, this.fillsScreen, lacksPart)
  }

  /** Runs some frames later, when the texts and rows have their sizes. A new panel does not show itself before. */
  protected whenSettled(frames: number, callback: () => void): void {
    this.isSettling = true
    this.startFrameTimer(frames, callback)
    this.startFrameTimer(frames, this.endSettling)
  }

  private endSettling(): void {
    this.isSettling = false
  }

  /** For a panel that loads its pages itself: whether the one to show is still to come. */
  protected get lacksPage(): boolean {
    return false
  }

  /** Whether a panel that wakes shows something else as soon as the server answers. */
  protected get isOutOfDate(): boolean {
    return false
  }

  /** Whether the previous screen stays on view until the panel is complete. */
  protected get fillsScreen(): boolean {
    return !managerHub.uiManager.isNormalPanel(this.getPanelId())
  }

  private followTabs(): void {
    if (this.__isTabPanel) this.listen(dataHub.selfPlayerInfo, EventType.TabView_ShowUpdate, this.updateLayer)
  }

  /** Called when the panel opens and whenever it is shown again. Call the base method first. */
  setParams(params?: Params | null): void {
    dataHub.selfPlayerInfo.event(EventType.TabView_ShowUpdate)
    if (params != null) this.params = params
  }

  /** How most panels begin: taps on the ground end there, the button closes the panel. */
  protected initFrame(ground: PathsOfType<V, ''>, closeButton: PathsOfType<V, 'Button'>): void {
    this.getChildByName(ground).setTouchEnable(true)
    this.getChildByName(closeButton, 'Button').addTouchCallBack(this.closePanel, this)
  }

  showPanel<Id extends number>(panelId: Id, ...params: ParamsArgs<Id>): void
  showPanel(panelId: number, params?: unknown): void {
    managerHub.uiManager.showPanel(panelId, params)
  }

  /** Requests what the server does not send by itself: at each opening, and with `renew`. */
  askServer(): void {}

  /** After a new log-in, a midnight or an absence, which may have changed anything. What the player has chosen stays. */
  renew(): void {
    this.resetView()
    this.askServer()
  }

  /** Starts listening. What goes through `listen` needs no `removeEvent`. */
  initEvent(): void {}
  removeEvent(): void {}

  setPanelAlign(adaptType: number, layerWidth?: number, edges: Edges = CENTRED): void {
    const { component } = this
    if (!component) return
    // The view of a page has its own edges.
    if (adaptType === 1) component.setEdges(component.edges ?? edges)
    else if (adaptType === 2) {
      if (layerWidth !== undefined && layerWidth < managerHub.uiManager.CANVAS_WIDTH) component.width = layerWidth
      component.setEdges({ centerX: 0, top: 0, bottom: 0 })
    }
  }

  /** A host closes with its tabs. */
  closePanel(): void {
    managerHub.uiManager.closePanel(this.curPanelId ?? this.getPanelId())
  }

  setDrawCall(flag: boolean): void {
    if (this.component) this.component.batched = flag
  }

  /** Makes the tabs of a host. */
  createBtnViewList(panelIds: readonly number[]): void {
    this.panelIdList = panelIds
  }

  /** Marks the tab of a host whose panel is shown. */
  setCurPanelId(panelId: number, params?: unknown): void {
    this.curPanelId = panelId
    this.curPanelParams = params
  }

  /** The page in front, of a panel that builds its pages without the UI manager. */
  getInnerPanel(): BasePanel | null {
    return null
  }

  setMouseThrough(flag: boolean): void {
    this.setTouchThrough(flag)
  }

  /** A picture of the panel's own sheet. */
  getUrlFromPanelAltas(picName: string): string {
    const { panelName } = this.panelInfo
    return `resources/ui/${panelName}/${panelName}/${picName}.png`
  }

  updateLayer(): void {}

  /** For the main menu and the main views, which outlive their player: back to the look before there was one. */
  forgetPlayer(): void {}

  disposeInFirst(): void {
    if (this.__isTabPanel) this.unlisten(dataHub.selfPlayerInfo, EventType.TabView_ShowUpdate)
    this.releaseSheet()
    this.removeEvent()
  }

  /** The dialog keeps its sheet: it must open without a connection. */
  private releaseSheet(): void {
    const info = this.panelInfo
    if (info.spriteSheetPath && info.panelId !== PanelId.dialogTipPanel)
      managerHub.loaderManager.removeLoader(info.spriteSheetPath, info.loadSheetComplete, info)
  }

  /** The fight panel and the menu lie over the battle; everything else hides it. A host leaves that to its first tab. */
  showUpdateScene(): void {
    this.show()
    const { panelId, needHideScene } = this.panelInfo
    const { uiManager } = managerHub
    if (!uiManager.isNormalPanel(panelId))
      uiManager.setScene3DVisible(panelId === PanelId.fightPanel || panelId === PanelId.mainMenu)
    else if (needHideScene && !configHub.panelInfoList.getGroupList(panelId)) uiManager.coverScene3D()
  }

  /** Does nothing: the UI manager ends panels, also those in a host. */
  protected override putInto(): void {}

  /** `onAwake` redraws it. */
  protected override catchUp(): void {}

  onAwake(): void {
    this.wake()
    this.initEvent()
    this.askServer()
    this.followTabs()
    this.setParent(this._parent)
    this.receive(false)
    this.showUpdateScene()
    this.resetView()
  }

  onDormancy(): void {
    this.isSettling = false
    this.removeEvent()
    this.endUntilWake()
    this.sleep()
    this.component?.detach()
  }

  override dispose(): void {
    super.dispose()
    this.params = undefined as never
  }
}

export type PanelClass = new () => BasePanel
