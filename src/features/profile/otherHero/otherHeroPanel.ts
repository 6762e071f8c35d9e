import { PanelId as P } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { ON_FOOT } from '#ui/panels/basePanel'
import { TextTabHost } from '#ui/tabs/textTabHost'

type View = typeof import('./otherHeroInfoPanel.view').default

const STAGE = 'resources/ui/outPic/DTSKDtips01dacaodi.png'
const STAR_CHART = 'resources/ui/outPic/starPatternEquipPanel-XCZJMDITU.png'

/** The host of the tabs that show one hero of a profile. */
export class OtherHeroPanel extends TextTabHost<View> {
  override readonly tabEdges = ON_FOOT
  protected readonly labels = {
    [P.otherHeroSkillTabView]: 10000173,
    [P.otherHeroEquipTabView]: 10000172,
    [P.otherHeroGemTabView]: 10000880,
    [P.otherStarPatternTabView]: 10001075,
  }

  override setCurPanelId(panelId: number, params?: unknown): void {
    super.setCurPanelId(panelId, params)
    this.ui.roleBg.loadOutPic(panelId === P.otherStarPatternTabView ? STAR_CHART : STAGE)
  }

  protected override openTab(panelId: number): void {
    this.showPanel(panelId, managerHub.uiManager.getPanel(this.curPanelId ?? 0)?.params)
  }
}
