import { EventType as E } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

const DRAW_EVENTS = [E.ChosenEmperorList_isOpenAward, E.ChosenEmperorList_AlertRed_Update, E.ChosenEmperorList_Open_Update]

/** An open draw lights its dot once a day, and again for each new winner. */
export class ChosenEmperorRedDotTester extends RedDotTester {
  override initEvent(): void {
    this.watch(dataHub.chosenEmperorInfoList, DRAW_EVENTS, this.look)
    this.watch(dataHub.selfPlayerInfo, [E.Gate_Update], this.look)
    this.watch(managerHub.gameDispatcher, [E.PlayerInfo_Update_RoleDay], this.look)
  }

  private look(): void {
    const { chosenEmperorInfoList: draws } = dataHub
    this.show(
      RedDot.ohChosenEmperor,
      draws.getOhIsOpen() && (draws.isOpenAward || AlertType.getIsShow(AlertType.OHChosenEmperor_Red)),
    )
  }
}
