import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { OpenMode } from '../islandwarRules'
import { secondsOfStage } from './islandwarWidgets'

type View = typeof import('./islandwarFirstPanel.view').default

const JOIN_MS = 300

/** Invites a player without a duan into the island war. */
export class IslandwarFirstPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    this.initFrame('huodongtu', 'closeBtn')
    countDownOn(ui.timeLabel, TimeFormat.threeUnits, 0, SharedText.timeLeft).start(secondsOfStage())
    ui.btn.addTouchCallBack(this.join, this)
    ui.btn1.addTouchCallBack(() => this.showPanel(P.islandwarSeasonAwardPanel))
  }

  private join(): void {
    managerHub.islandwarMessageSender.sendOpenInfo(OpenMode.join)
    this.startTimer(JOIN_MS, this.enter)
  }

  private enter(): void {
    this.closePanel()
    this.showPanel(P.islandwarMainPanel)
  }
}
