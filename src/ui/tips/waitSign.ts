import { PanelId } from '#config/panels/panelId.table'
import { Image2D, stage } from '#engine'
import { expecting } from '#engine/2d/pictures'
import { SIGN } from '#engine/waits'
import { managerHub } from '#hubs'

/** Decides what the sign of `tipsManager.showWait` says while the player waits: for the server, or for what loads. */
export class WaitSign {
  /** Milliseconds for which something on view has been loading. */
  private waited = 0

  start(): void {
    managerHub.tickManager.addTick(this.update, this)
  }

  private update(elapsed: number): void {
    const { awaitsLine, silence } = managerHub.moduleControllers.startController
    // The loading view has a bar of its own, and stays on view as the last frame while the game appears.
    const isLoading = managerHub.getLoadingView()?.visible
    this.waited = isLoading ? -SIGN.usual : this.awaitsContent ? this.waited + elapsed : 0
    const isSilent = silence > (awaitsLine ? SIGN.usual : SIGN.heartbeat)
    managerHub.tipsManager.showWait(isSilent ? '正在连接服务器…' : this.waited > SIGN.usual ? '正在加载…' : null)
  }

  /** Whether a fight, a window, a landscape or a figure is to come. */
  private get awaitsContent(): boolean {
    const { moduleControllers, socketManager, uiManager } = managerHub
    const awaitsFight = socketManager.awaitsPurchase || moduleControllers.battleSceneController?.videoController.isSettingUp
    if (awaitsFight || uiManager.hasLoads) return true
    const front = uiManager.getCurrentPanel() ?? uiManager.getCurMainView()
    if (!front?.component) return false
    // Without its landscape the fight does not begin.
    if (front.getPanelId() === PanelId.fightPanel && moduleControllers.gateSceneController?.mapManager.isAwaited) return true
    // A window that has come may still wait for its ground.
    if (stage.screen?.awaits(front.component)) return true
    // In a window that is drawn, the place of a figure may still be empty. For a tab, that place may lie in its host.
    const window = uiManager.getBasePanel(front.getPanelId())?.component ?? front.component
    for (const image of expecting) if (image instanceof Image2D && !image.picture && image.isShownIn(window)) return true
    return false
  }
}
