import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { partnerOf } from '../growth/heroRules'
import { showHeroCell } from './heroCell'

/** A link hero and its partner, in the node that holds a view's `heroLinkBlock`. */
export class HeroLinkBlock {
  private heroId = 0

  constructor(private readonly layer: TUINode) {
    for (const name of ['linkBtn', 'passLinkBtn']) layer.getChildByName(name).addTouchCallBack(this.openLinkPanel, this)
    layer.getChildByName('tipBtn').addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.heroLinkRulePanel))
  }

  show(hero: HeroItemInfo): void {
    const node = (name: string) => this.layer.getChildByName(name)
    const partner = partnerOf(hero)
    this.heroId = hero.templateId
    showHeroCell(node('cell1'), hero, cell => cell.addTouchCallBack(this.openLinkPanel, this))
    showHeroCell(node('cell2'), partner)
    for (const name of ['cell2', 'YXJNzhezhaoWJS', 'passLinkBtn']) node(name).setVisible(partner !== null)
    for (const name of ['lianjiewenhao', 'linkBtn']) node(name).setVisible(partner === null)
    node('linkBtn').setReddot(isSystemOpen(PanelId.heroLinkPanel))
  }

  private openLinkPanel(): void {
    managerHub.uiManager.showPanel(PanelId.heroLinkPanel, [this.heroId])
  }
}
