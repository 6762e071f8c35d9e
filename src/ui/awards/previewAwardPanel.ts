import { AwardsTipPanel } from './awardsTipPanel'

/** So many fit without scrolling. */
const FIT = 6

/** Awards without a title; they are the first parameter. */
export class PreviewAwardPanel extends AwardsTipPanel {
  override updataDataList(): void {
    this.getChildByName('scoreLabel').hide()
    this.getChildByName('jiesuanwenbendi').hide()
    this.awards = this.params[0]
    if (this.awards.length < FIT) this.list.setTouchEnable(false)
  }
}
