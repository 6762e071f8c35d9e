import { PanelId } from '#config/panels/panelId.table'
import { stage } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'

interface Greeting {
  panelId: number
  params: unknown
}

/** Milliseconds that a greeting waits for others that belong before it. */
const WAIT = 2000

/** Queue of pop-ups that greet the player after the log-in. Each opens when the one before is closed. */
export class LoginOpenQueue {
  private _loginOpenPanelQueue: Greeting[] | null = null
  private _curWaitingCloseOpenPanelId: number | null = null
  private awaitedParams: unknown = null
  private _loginOpenPanelTickTime: number | null = null

  constructor(
    private readonly panels: {
      showPanel(panelId: number, params?: unknown): void
      isComing(panelId: number): boolean
      isCovered(panelId: number): boolean
    },
  ) {}

  add(panelId: number, params: unknown): void {
    if (managerHub.newlyGuideManager.getIsShowing()) return
    // A reconnect repeats the offers of the log-in. Only the report of what was won meanwhile may interrupt the player.
    if (dataHub.isResuming && panelId !== PanelId.gateOutlinePanel) return
    if (this.has(panelId)) return
    this._loginOpenPanelQueue ??= []
    const queue = this._loginOpenPanelQueue
    queue.push({ panelId, params })
    queue.sort(loginOpenPanelSort)
    if (!dataHub.isMainMenuInit) dataHub.isNeedOpenPanelWhenLogin = true
    this.startTick()
  }

  has(panelId: number): boolean {
    return this._loginOpenPanelQueue?.some(greeting => greeting.panelId === panelId) ?? false
  }

  private startTick(elapsed = 0): void {
    if (dataHub.isNeedOpenPanelWhenLogin || this._curWaitingCloseOpenPanelId !== null || this._loginOpenPanelTickTime !== null)
      return
    this._loginOpenPanelTickTime = elapsed
    managerHub.tickManager.addTick(this.onTick, this)
  }

  private onTick(elapsed: number): void {
    this._loginOpenPanelTickTime! += elapsed
    if (this._loginOpenPanelTickTime! < WAIT && !dataHub.timeLimitGiftInfo.sendLimitGiftId) return
    if (this.mustWait) return
    this.stopTick()
    this.openNext()
  }

  /**
   * Whether the next greeting would open unseen below another window, such as a reward, or hold up a frame that is still to come, as
   * the first one of the main screen. A requested offer never waits.
   */
  private get mustWait(): boolean {
    const next = this._loginOpenPanelQueue?.[0]
    if (!next || dataHub.timeLimitGiftInfo.sendLimitGiftId) return false
    return stage.screen?.isStill || this.panels.isCovered(next.panelId)
  }

  private stopTick(): void {
    this._loginOpenPanelTickTime = null
    managerHub.tickManager.removeTick(this.onTick, this)
  }

  openNext(): void {
    this._curWaitingCloseOpenPanelId = null
    if (managerHub.newlyGuideManager.getIsShowing()) this.clear()
    for (;;) {
      if (this.mustWait) {
        this.startTick(WAIT)
        return
      }
      const next = this._loginOpenPanelQueue?.shift()
      if (!next) {
        this.clear()
        return
      }
      this.panels.showPanel(next.panelId, next.params)
      // A panel whose system is locked does not open.
      if (!this.panels.isComing(next.panelId)) continue
      this.waitFor(next)
      return
    }
  }

  private waitFor({ panelId, params }: Greeting): void {
    this._curWaitingCloseOpenPanelId = panelId
    this.awaitedParams = params
  }

  /** Opens a pop-up that can't wait for its turn. The others come after it. */
  openNow(panelId: number): void {
    this.panels.showPanel(panelId)
    if (this._curWaitingCloseOpenPanelId !== null || !this.panels.isComing(panelId)) return
    if (this._loginOpenPanelTickTime !== null) this.stopTick()
    this.waitFor({ panelId, params: null })
  }

  /** Queues the current greeting again if its load was cancelled, as by a change of the main view. */
  retryDropped(): void {
    const panelId = this._curWaitingCloseOpenPanelId
    if (panelId === null || this.panels.isComing(panelId)) return
    this._loginOpenPanelQueue = [{ panelId, params: this.awaitedParams }, ...(this._loginOpenPanelQueue ?? [])]
    this.forgetAwaited()
  }

  isAwaited(panelId: number): boolean {
    return panelId === this._curWaitingCloseOpenPanelId
  }

  /** No longer waits for the current greeting to close. The next one opens after `WAIT`. */
  forgetAwaited(): void {
    if (this._curWaitingCloseOpenPanelId === null) return
    this._curWaitingCloseOpenPanelId = null
    if (this._loginOpenPanelQueue?.length) this.startTick()
  }

  clear(): void {
    this._loginOpenPanelQueue = this._curWaitingCloseOpenPanelId = null
    if (this._loginOpenPanelTickTime !== null) this.stopTick()
  }
}

const sortIndex = ({ panelId }: Greeting) => configHub.panelInfoList.getLoginOpenPanelIdSortIndex(panelId)

const loginOpenPanelSort = (a: Greeting, b: Greeting) => sortIndex(a) - sortIndex(b) || a.panelId - b.panelId
