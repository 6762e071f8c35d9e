import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { uptime } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { RedDotTester } from '#state/redDotTester'

/** Foods become ready over time, so the dot is checked again after this many seconds. */
const PAUSE_SEC = 2

export class RobCatFoodRedDotTester extends RedDotTester {
  override initEvent(): void {
    const { catHourseInfo: cats } = dataHub
    const news = [E.RobCatFood_ListInfo_Update, E.RobCatFood_MyInfo_Update, E.RobCatFood_Time_Update]
    const look = this.rule(RedDot.robCatFood, PanelId.robCatFoodTabView, () => cats.getRobCatFoodRedDot(), [cats, ...news])
    let looked = Number.NEGATIVE_INFINITY
    managerHub.tickManager.addTick(() => {
      if (!dataHub.loginBinFinish || uptime() - looked <= PAUSE_SEC) return
      looked = uptime()
      look()
    }, this)
  }
}
