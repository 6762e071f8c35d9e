import { setErrorHook } from '../core/errorHook'
import { bootLog } from '../core/log'
import { platform } from '../core/platform'
import { dataHub, managerHub } from '../hubs'
import { LaterManagers } from './later'
import type { LoadingView } from './screen'

/** What `ManagerHub` itself can do: the log, the error report, the loading view and the two resets. */
export class HubOperations extends LaterManagers {
  /** Error reports since the last reset. */
  reportTimes = 0
  private loadingView: LoadingView | null = null

  readonly log = bootLog

  protected hookErrors(): void {
    platform.onError((message, source, line, _column, error) => this.onScriptError(error ?? `${message} ${source}:${line}`))
    setErrorHook(error => this.onScriptError(error))
  }

  private onScriptError(error: unknown): void {
    const stack = (error instanceof Error && error.stack) || String(error)
    this.log('捕获到异常：', stack)
    if (this.reportTimes >= 2 || this.driver.gameConfig.isNoSdkOrTestSdk()) return
    this.reportTimes++
    this.uploadError(stack)
  }

  uploadError(_stack: string): void {}

  setLoadingView(view: LoadingView): void {
    this.loadingView = view
    managerHub.uiManager.setBlackVisible(false)
  }

  getLoadingView(): LoadingView | null {
    return this.loadingView
  }

  /** Adds to the total of the bar. */
  showLoading(percent: number): void {
    dataHub.loadingPercent += percent
    this.loadingView?.setProgress(dataHub.loadingPercent)
  }

  showLoadingView(): void {
    this.loadingView?.show()
  }

  hideLoading(): void {
    if (!this.loadingView) return
    this.loadingView.hide()
    managerHub.uiManager.setBlackVisible(true)
  }

  setVersionTxt(text: string): void {
    this.loadingView?.setVersion(text)
  }

  /** Empties the player's state and closes all screens. */
  clear(): void {
    managerHub.newlyGuideManager.clearAll()
    managerHub.redDotManager.clearAll()
    managerHub.uiManager.closeAllPanel()
    dataHub.clear()
    this.reportTimes = 0
  }
}
