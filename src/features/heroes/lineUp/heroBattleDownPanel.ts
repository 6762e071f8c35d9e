import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { SendMode, takeDown } from './lineUpRules'
import type { PlacedHero } from './panels'

type View = typeof import('./heroBattleDownPanel.view').default

/** Asks whether an upgraded hero is reset when it leaves the line-up. */
export class HeroBattleDownPanel extends BasePanel<View, PlacedHero> {
  override initUI(): void {
    this.initFrame('bg', 'DTSKDtips01dagban')
    this.ui.resetBtn.addTouchCallBack(() => this.btnClickHandler(SendMode.reset))
    this.ui.downBtn.addTouchCallBack(() => this.btnClickHandler(SendMode.set))
  }

  private btnClickHandler(mode: number): void {
    const [hero, type] = this.params
    takeDown(type, hero.templateId, mode)
    managerHub.uiManager.closePanel(PanelId.heroBattleReplacePanel)
    this.closePanel()
  }
}
