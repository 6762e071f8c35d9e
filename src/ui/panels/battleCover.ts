import { PanelId } from '#config/panels/panelId.table'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import type { UIManager } from './uiManager'

/** Hides the battle while panels cover it, so that it is not drawn in vain. */
export class BattleCover {
  private willHide = false

  constructor(private readonly panels: Pick<UIManager, 'sceneLayer' | 'openPanels' | 'getCurMainView'>) {}

  /** Hides the battle behind a panel that has opened, as soon as that is drawn. */
  cover(): void {
    this.willHide = true
    const hide = () => this.willHide && this.setVisible(false)
    if (stage.screen?.isReceiving) stage.screen.whenArrived(hide)
    else hide()
  }

  setVisible(flag: boolean): void {
    this.willHide = false
    managerHub.moduleControllers.gateSceneController?.setVisible(flag)
    // The layer has the fighters' health bars and numbers. Its `visible` says which scene runs, so it must not change here.
    this.panels.sceneLayer.alpha = flag ? 1 : 0
  }

  /** Shows the battle again after a panel has closed, unless another one covers it. It also stands in for a page that loads. */
  uncover(): void {
    const isCovered = this.panels.openPanels.some(panel => panel.panelInfo.needHideScene)
    const page = this.panels.getCurMainView()?.getPanelId() ?? PanelId.fightPanel
    if (page === PanelId.fightPanel && !isCovered) this.setVisible(true)
  }
}
