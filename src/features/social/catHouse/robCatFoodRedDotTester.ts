import { EventType as E } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Foods become ready over time, so the dot is checked again after this many seconds. */
const PAUSE_SEC = 2

export class RobCatFoodRedDotTester extends RedDotTester {
  /** Time of the last check, in seconds of server time. */
  private lastLook = Number.NEGATIVE_INFINITY

  override initEvent(): void {
    const events = [E.RobCatFood_ListInfo_Update, E.RobCatFood_MyInfo_Update, E.RobCatFood_Time_Update]
    this.watch(dataHub.catHourseInfo, events, this.look)
    this.watch(dataHub.selfPlayerInfo, [E.Gate_Update, E.Player_Level_Update], this.lookIfOpen)
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(): void {
    if (dataHub.loginBinFinish && now() - this.lastLook > PAUSE_SEC) this.lookIfOpen()
  }

  private lookIfOpen(): void {
    if (isSystemOpen(PanelId.robCatFoodTabView)) this.look()
    else this.lastLook = now()
  }

  private look(): void {
    this.lastLook = now()
    this.show(RedDot.robCatFood, dataHub.catHourseInfo.getRobCatFoodRedDot())
  }
}
