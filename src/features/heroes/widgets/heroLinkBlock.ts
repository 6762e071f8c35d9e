/*
 * Fills one block of a view with a hero in the first cell and the partner found by `partnerOf` in
 * the second, and switches the block between its paired and unpaired look. `show` stores the
 * hero's `templateId`, which the tap handlers read later, so a tap opens the link panel for the
 * hero shown last.
 */
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import type { heroLinkBlock, MadeBy } from '#view'
import { partnerOf } from '../growth/heroRules'
import { showHeroCell } from './heroCell'

/** A link hero and its partner, in the node that holds a view's `heroLinkBlock`. */
export class HeroLinkBlock {
  /**
   * Stays 0 until the first `show`, so a tap before that would pass 0 to the panel.
   */
  private heroId = 0

  constructor(private readonly layer: TUINode<MadeBy<typeof heroLinkBlock>>) {
    const { linkBtn, passLinkBtn, tipBtn } = layer.ui
    for (const button of [linkBtn, passLinkBtn]) button.addTouchCallBack(this.openLinkPanel, this)
    tipBtn.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.heroLinkRulePanel))
  }

  show(hero: HeroItemInfo): void {
    const { ui } = this.layer
    const partner = partnerOf(hero)
    this.heroId = hero.templateId
    showHeroCell(ui.cell1, hero, cell => cell.addTouchCallBack(this.openLinkPanel, this))
    showHeroCell(ui.cell2, partner)
    // The two groups are exclusive: a null partner hides these three nodes and shows the two
    // below.
    for (const node of [ui.cell2, ui.YXJNzhezhaoWJS, ui.passLinkBtn]) node.setVisible(partner !== null)
    for (const node of [ui.lianjiewenhao, ui.linkBtn]) node.setVisible(partner === null)
    ui.linkBtn.setReddot(isSystemOpen(PanelId.heroLinkPanel))
  }

  private openLinkPanel(): void {
    managerHub.uiManager.showPanel(PanelId.heroLinkPanel, [this.heroId])
  }
}
