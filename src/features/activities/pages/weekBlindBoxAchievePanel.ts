import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import type { PackButton } from '#features/payments/pack/packRow'
import { configHub, dataHub, managerHub } from '#hubs'
import { ActivitiesText } from '../activitiesText.table'
import { targetPageOf } from '../week/activityPages'
import type { ActivityRecord, ActivityTargetRecord } from '../week/activityRecords'
import type { TargetPage } from '../week/activityTypeId.table'
import { roundProgress, sortedTargets } from '../week/targetRules'
import type { WeekActivityTargetTemplateInfo } from '../week/weekActivityTargetTemplateList'
import { ActivityRow, ButtonText } from './activityRow'
import { WeekBlindBoxGiftPanel } from './weekBlindBoxGiftPanel'

interface Target {
  row: WeekActivityTargetTemplateInfo
  record: ActivityTargetRecord
}

class WeekAchieveItemView extends ActivityRow<Target> {
  private state: PackButton['state'] = 'buy'

  override resetView(): void {
    const { row, record } = this.data
    const awardSet = dataHub.activityInfo.getAwardSet(row)
    if (!awardSet) return
    const progress = roundProgress(record, row.value, row.condition)
    this.state = progress < row.targetValue ? 'buy' : record.list.includes(row.id) ? 'done' : 'claim'
    this.drawAwards(text(row.desc, row.targetValue), awardSet.awardList)
    this.drawBand(row.actType)
    this.drawProgress(progress, row.targetValue)
    this.drawButton(this.state, text(ButtonText.go))
  }

  btnClickHandler(): void {
    const { actType, id } = this.data.row
    if (this.state === 'claim') managerHub.activityMessageSender.requestWeekGetAward(actType, id)
    else if (this.state === 'buy') showMaking(actType)
  }
}

/** Opens the screen where the progress is made. */
function showMaking(actType: number): void {
  const row = targetPageOf(actType)
  if (row) managerHub.uiManager.showPanel(row.madeAt)
}

/** The targets of an activity's current round. */
export class WeekBlindBoxAchievePanel extends WeekBlindBoxGiftPanel {
  protected override tabRowHeight = 170

  protected override get member(): TargetPage {
    return super.member as TargetPage
  }

  protected override initHead(): void {
    const { ui } = this
    const { hidesRound = false, link, madeAt, rules } = this.member
    ui['topView/tipsLabel'].setString('')
    ui['topView/tipsLabel'].setVisible(!hidesRound)
    ui['topView/motto'].setVisible(hidesRound)
    if (link !== undefined) this.showLink(link, madeAt)
    if (rules === undefined) return
    ui['topView/tipBtn'].show()
    ui['topView/tipBtn'].addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(rules) }))
  }

  private showLink(textId: number, panelId: number): void {
    const { ui } = this
    ui['topView/link'].show()
    ui['topView/link'].addTouchCallBack(() => this.showPanel(panelId))
    ui['topView/link/goLabel'].setStringById(textId)
    ui['topView/link/QWJDCWZXHX'].setSize(ui['topView/link/goLabel'].getTextWidth())
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActivity_TargetInfo, this.updateView)
  }

  protected override drawList({ type, value }: ActivityRecord): boolean {
    const { activityInfo } = dataHub
    const record = activityInfo.getTargetInfoByType(type)?.[0]
    if (!record) return false
    const targets = sortedTargets(record, value).map(row => ({ row, record }))
    const rounds = configHub.weekActivityTargetTemplateList.getTotalRound(type, value)
    const isFinished = record.round === rounds && activityInfo.getAwardAllGet(type, targets.length)
    this.ui['topView/tipsLabel'].setStringById(ActivitiesText.roundsDone, isFinished ? rounds : record.round - 1, rounds)
    this.ui.listView.setRows(targets, WeekAchieveItemView, { scrollTo: 0 })
    return true
  }
}

export class WeekWishAchievePanel extends WeekBlindBoxAchievePanel {}
export class WeekInteractAchievePanel extends WeekBlindBoxAchievePanel {}
export class MonthEggTargetPanel extends WeekBlindBoxAchievePanel {}
export class MonthDuelTargetPanel extends WeekBlindBoxAchievePanel {}
export class StarPatternStarTargetPanel extends WeekBlindBoxAchievePanel {}
export class StarPatternLotteryTargetPanel extends WeekBlindBoxAchievePanel {}
export class ShenqiStarTargetPanel extends WeekBlindBoxAchievePanel {}
export class ShenqiEggTargetPanel extends WeekBlindBoxAchievePanel {}
export class MountsActLotteryTargetPanel extends WeekBlindBoxAchievePanel {}
export class WingActLotteryTargetPanel extends MountsActLotteryTargetPanel {}
export class ElfActLotteryTargetPanel extends MountsActLotteryTargetPanel {}

export class ZhengBaActivityTargetPanel extends WeekBlindBoxAchievePanel {
  override timeEndCb(): void {
    dataHub.islandwarInfo.checkShowActivityGiftRed()
    super.timeEndCb()
  }
}

export class FarmActivityTargetPanel extends WeekBlindBoxAchievePanel {
  override timeEndCb(): void {
    dataHub.farmInfo.updateActivityReddot()
    super.timeEndCb()
  }
}
