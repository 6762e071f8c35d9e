import { AwardsTipPanel } from './awardsTipPanel'

/** This many awards fit without scrolling. */
const FIT = 6

/** Awards without a title; they are the first parameter. */
export class PreviewAwardPanel extends AwardsTipPanel {
  override updataDataList(): void {
    this.ui.scoreLabel.hide()
    this.ui.jiesuanwenbendi.hide()
    this.awards = this.params[0]
    if (this.awards.length < FIT) this.ui.itemList.setTouchEnable(false)
  }
}
