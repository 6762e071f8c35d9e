import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./heroLinkRulePanel.view').default

/** Explains links with an example. */
export class HeroLinkRulePanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.descLabel.setStringById(10001254)
  }
}
