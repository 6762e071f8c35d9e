import { PanelId } from '#config/panels/panelId.table'
import { stage } from '#engine'
import { managerHub } from '#hubs'
import type { UIManager } from './uiManager'

/** Whether the battle shows behind the panels. What they hide is not drawn. */
export class BattleCover {
  /** A panel that is not drawn yet will hide the battle. */
  private isComing = false

  constructor(private readonly panels: Pick<UIManager, 'sceneLayer' | 'openPanels' | 'getCurMainView'>) {}

  /** A panel has come over the battle, which stays on view until the panel is drawn. */
  cover(): void {
    this.isComing = true
    const hide = () => this.isComing && this.setVisible(false)
    if (stage.screen?.isReceiving) stage.screen.whenArrived(hide)
    else hide()
  }

  setVisible(flag: boolean): void {
    this.isComing = false
    managerHub.moduleControllers.gateSceneController?.setVisible(flag)
    // Bars and numbers are hidden with their fighters. `visible` says which scene runs, so it must not change here.
    this.panels.sceneLayer.alpha = flag ? 1 : 0
  }

  /** A panel has closed. */
  uncover(): void {
    const isCovered = this.panels.openPanels.some(panel => panel.panelInfo.needHideScene)
    if (this.panels.getCurMainView()?.getPanelId() === PanelId.fightPanel && !isCovered) this.setVisible(true)
  }
}
