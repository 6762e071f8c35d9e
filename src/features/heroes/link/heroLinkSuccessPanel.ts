import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { showHeroCell } from '../widgets/heroCell'
import { HeroFigure } from '../widgets/heroFigure'
import { ResultPanel } from '../widgets/resultPanel'

type View = typeof import('./heroLinkSuccessPanel.view').default
type Params = PanelParams['heroLinkSuccessPanel']

/** Shows a new link, and the values that the link hero gets from its partner. */
export class HeroLinkSuccessPanel extends ResultPanel<View, Params> {
  private readonly figure = new HeroFigure({ scale: 0.8, offset: [190, 200], greet: true })

  override initUI(): void {
    super.initUI()
    managerHub.uiManager.closePanel(PanelId.heroLinkPanel)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    const { ui } = this
    const [linkHero, partner] = this.params.map(id => dataHub.heroInfoList.getHeroItemInfo(id))
    if (!linkHero || !partner) return
    showHeroCell(ui.cell1, linkHero)
    showHeroCell(ui.cell2, partner)
    ui['rows/row1/valueLabel'].setStringById(SharedText.levelNumber, partner.getLevel())
    ui['rows/row2/valueLabel'].setStringById(SharedText.stars, partner.getStarCount())
    this.figure.showHero(ui.rolePos, linkHero)
    this.playAnim([ui['rows/row1'], ui['rows/row2']])
    this.spawnEffect(500064, 356, 811)?.setCompleteCallBack(() => ui.lock.show())
  }
}
