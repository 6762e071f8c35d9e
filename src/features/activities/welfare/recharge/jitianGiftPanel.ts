import { EventType } from '#config/eventType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { JiTianGiftRecord } from '../welfareRecords'
import type { RechargeActivityAwardTemplateInfo } from './rechargeActivityAwardTemplateList'
import { claimedDays, sortedDays } from './rechargeDayRules'
import { RechargeDayRow, RechargeDaysPanel } from './rechargeDaysPanel'

/** The day of the first big prize. */
const FIRST_GOAL = 7

const giftType = () => configHub.rechargeActivityTemplateList.JiTianGift

class JitianGiftListItem extends RechargeDayRow<RechargeActivityAwardTemplateInfo> {
  protected get day(): number {
    return this.data.row.day
  }

  protected claim(): void {
    managerHub.wonderActivityMessageSender.sendJiTianGet(giftType(), this.data.row.priceType, this.day)
  }
}

/** Gifts for recharge days without a time limit: a big prize after a week, another at the end. */
export class JitianGiftPanel extends RechargeDaysPanel {
  protected get record(): JiTianGiftRecord | undefined {
    return dataHub.wonderActivityInfo.getJiTianDataByType(giftType())
  }

  override initUI(): void {
    super.initUI()
    const { ui } = this
    ui.tipsLabel.setString('累充14天 领豪礼！')
    ui.topBg.loadOutPic('resources/ui/outPic/jthldt.jpg')
    ui.jitianBg.show()
    ui.timeLayer.hide()
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(dataHub.wonderActivityInfo, [EventType.JiTianGift_Info_Update, EventType.JiTianGift_Get_Update], this.updateView)
  }

  protected drawDays(): void {
    const { record } = this
    if (!record) return
    const rows = configHub.rechargeActivityAwardTemplateList.getDataByDayType(record.openDays, giftType())
    const days = sortedDays(rows, record, row => row.day).map(row => ({ row, record }))
    this.drawPrize(record, rows, claimedDays(record) < FIRST_GOAL ? FIRST_GOAL : rows.length)
    this.ui.listView.setRows(days, JitianGiftListItem)
  }
}
