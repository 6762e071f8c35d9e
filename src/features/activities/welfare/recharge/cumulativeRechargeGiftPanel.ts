/*
 * Fills the recharge days page from the record of one run and turns a tap on a row into a claim.
 * `askServer` requests the record, and the info and claim events run the inherited `updateView`.
 * `drawDays` reads the record, sorts the gift rows, fills the list and starts the countdown; with
 * no record it only hides the time layer.
 */
import { EventType } from '#config/eventType.table'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../../activitiesText.table'
import type { AccRechargeGiftTemplateInfo } from '../accRechargeGiftTemplateList'
import type { CumulativeRechargeInfo } from '../welfareRecords'
import { sortedDays } from './rechargeDayRules'
import { RechargeDayRow, RechargeDaysPanel } from './rechargeDaysPanel'

/**
 * A function, so that the hub is read at each call and not while this module loads.
 */
const runType = () => configHub.accRechargeGiftTemplateList.CumulativeRecharge_Type

class CumulativeRechargeGiftListItem extends RechargeDayRow<AccRechargeGiftTemplateInfo> {
  /**
   * The claim needs the configured day and not the place in the list, which changes with sorting.
   */
  protected get day(): number {
    return this.data.row.days
  }

  protected claim(): void {
    managerHub.wonderActivityMessageSender.sendCumulativeGetAward(runType(), this.day)
  }
}

/** One timed run of gifts for recharge days. The server is told when the page is entered and left. */
export class CumulativeRechargeGiftPanel extends RechargeDaysPanel {
  private countDown!: CountDownUtil

  /**
   * Looked up at each reading, so a record that has been replaced is not kept here.
   */
  protected get record(): CumulativeRechargeInfo | undefined {
    return dataHub.wonderActivityInfo.getDataListByType(runType())
  }

  override initUI(): void {
    super.initUI()
    this.ui.tipsLabel.setStringById(ActivitiesText.rechargeDaysHint)
    this.countDown = countDownOn(this.ui['timeLayer/timeLabel'], TimeFormat.twoUnits)
  }

  override initEvent(): void {
    super.initEvent()
    this.listen(
      dataHub.wonderActivityInfo,
      [EventType.CumulativeRecharge_Info, EventType.CumulativeRecharge_get],
      this.updateView,
    )
  }

  override askServer(): void {
    managerHub.wonderActivityMessageSender.sendCumulativeRequestInfo(runType())
  }

  protected drawDays(): void {
    const { record } = this
    this.ui.timeLayer.setVisible(record !== undefined)
    if (!record) return
    const rows = configHub.accRechargeGiftTemplateList.getItemInfoByDay(record.openDate, runType())
    // With 60 recharged today, an unclaimed row that needs 30 goes ahead of an unclaimed one that
    // needs 100. A claimed row stays at the end even if it is covered.
    const isPaidToday = (row: AccRechargeGiftTemplateInfo) => row.needRecharge <= dataHub.selfPlayerInfo.todayRechargeCount
    const days = sortedDays(rows, record, row => row.days, isPaidToday).map(row => ({ row, record }))
    this.drawPrize(record, rows, rows.length)
    this.ui.listView.setRows(days, CumulativeRechargeGiftListItem)
    // This must be the last step: if the run is over, it closes the page at once.
    this.countDown.start(record.endTime - now(), null, this.closePanel, null, this)
  }

  /**
   * The same notice is sent from `dispose`, so the server is told whether the page is put to sleep
   * or destroyed.
   */
  override onDormancy(): void {
    super.onDormancy()
    managerHub.wonderActivityMessageSender.sendCumulativeClosePanel()
  }

  override dispose(): void {
    managerHub.wonderActivityMessageSender.sendCumulativeClosePanel()
    super.dispose()
  }
}
