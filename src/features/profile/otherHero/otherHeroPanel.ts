import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { managerHub } from '#hubs'
import { AT_BOTTOM } from '#ui/panels/basePanel'
import { TextTabHost } from '#ui/tabs/textTabHost'

type View = typeof import('./otherHeroInfoPanel.view').default

const STAGE = 'resources/ui/outPic/DTSKDtips01dacaodi.png'
const STAR_CHART = 'resources/ui/outPic/starPatternEquipPanel-XCZJMDITU.png'

/** The host of the tabs that show one hero of a profile. */
export class OtherHeroPanel extends TextTabHost<View> {
  override readonly tabEdges = AT_BOTTOM
  protected readonly frame = ['panelBg', 'closeBtn'] as const
  protected readonly labels = {
    [P.otherHeroSkillTabView]: SharedText.raiseLevel,
    [P.otherHeroEquipTabView]: SharedText.equipment,
    [P.otherHeroGemTabView]: SharedText.gem,
    [P.otherStarPatternTabView]: SharedText.starPattern,
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    this.ui.roleBg.loadOutPic(panelId === P.otherStarPatternTabView ? STAR_CHART : STAGE)
  }

  protected override openTab(panelId: number): void {
    const shown = managerHub.uiManager.getPanel(this.curPanelId ?? 0)
    // The tab that is shown knows the hero. The first one may not have loaded yet.
    if (shown) this.showPanel(panelId, shown.params)
  }
}
