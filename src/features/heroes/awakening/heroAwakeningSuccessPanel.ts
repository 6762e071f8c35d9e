import { awakeningCount, awakeningRow } from '../growth/levelOffer'
import { HeroesText } from '../heroesText.table'
import { HeroFigure } from '../widgets/heroFigure'
import { ResultPanel } from '../widgets/resultPanel'
import { drawAwakeningRows } from './awakeningRows'

type View = typeof import('./awakeningSuccessPanel.view').default

/** The new awakening stage beside the previous one. */
export class HeroAwakeningSuccessPanel extends ResultPanel<View, undefined> {
  private readonly leader = new HeroFigure({ scale: 0.8, offset: [160, 160] })

  override setParams(): void {
    super.setParams()
    const { ui } = this
    const [count, before] = [awakeningCount(), awakeningRow(-1)]
    this.leader.showLeader(ui.role)
    ui.titleLabel.setStringById(HeroesText.awakeningStage, count)
    ui.nameLabel.setStringById(HeroesText.awakenedTimes, count)
    this.playAnim(drawAwakeningRows(ui.propLayer, before, awakeningRow(), count <= 1 ? `Lv${before?.maxLevel ?? 0}` : null))
  }
}
