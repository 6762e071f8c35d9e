import { stage } from '#engine'
import { SIGN } from '#engine/waits'
import { managerHub } from '#hubs'

/** Decides what the sign of `tipsManager.showWait` says while the player waits: for the server, or for a window or a fight. */
export class WaitSign {
  /** Milliseconds for which he has waited for a window or a fight. */
  private waited = 0

  start(): void {
    managerHub.tickManager.addTick(this.update, this)
  }

  private update(elapsed: number): void {
    const { awaitsLine, silence } = managerHub.moduleControllers.startController
    // The loading view has a bar of its own, and stays on view as the last frame while the game appears.
    const isLoading = managerHub.getLoadingView()?.visible
    this.waited = isLoading ? -SIGN.usual : this.awaitsWindow ? this.waited + elapsed : 0
    const isSilent = silence > (awaitsLine ? SIGN.usual : SIGN.heartbeat)
    managerHub.tipsManager.showWait(isSilent ? '正在连接服务器…' : this.waited > SIGN.usual ? '正在加载…' : null)
  }

  private get awaitsWindow(): boolean {
    const { moduleControllers, socketManager, uiManager } = managerHub
    if (socketManager.awaitsPurchase || moduleControllers.battleSceneController?.videoController.isSettingUp) return true
    // One that has come may still wait for its ground.
    const front = (uiManager.getCurrentPanel() ?? uiManager.getCurMainView())?.component
    return uiManager.hasLoads || (!!front && !!stage.screen?.awaits(front))
  }
}
