import { configHub } from '#hubs'
import { AwardsTipPanel } from '#ui/awards/awardsTipPanel'
import { HeroesText } from '../heroesText.table'
import { trackOf } from './bookRules'

/** The awards of the next mark of a book. The parameter is the book type. */
export class HeroHandBookAwardPanel extends AwardsTipPanel {
  override updataDataList(): void {
    const { handBookTemplateList: marks } = configHub
    const { score } = trackOf(this.params)
    this.ui.scoreLabel.setStringById(HeroesText.boxFromScore, marks.getAimScoreByCurrentScore(this.params, score))
    this.awards = marks.getShowAwardListByCurrentScore(this.params, score)
  }
}
