import { BasePanel } from '#ui/panels/basePanel'
import { HeroesText } from '../heroesText.table'

type View = typeof import('./heroLinkRulePanel.view').default

/** Explains links with an example. */
export class HeroLinkRulePanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.descLabel.setStringById(HeroesText.contractRules)
  }
}
