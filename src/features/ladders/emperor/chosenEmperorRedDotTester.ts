import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { dataHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

const NEWS = [E.ChosenEmperorList_isOpenAward, E.ChosenEmperorList_AlertRed_Update, E.ChosenEmperorList_Open_Update]

/** An open draw lights its dot once a day, and again for each new winner. */
export class ChosenEmperorRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { chosenEmperorInfoList: draws } = dataHub
    const calls = () => draws.getOhIsOpen() && (draws.isOpenAward || AlertType.getIsShow(AlertType.OHChosenEmperor_Red))
    this.rule(R.ohChosenEmperor, P.chosenEmperorPanel, calls, [draws, ...NEWS])
  }
}
