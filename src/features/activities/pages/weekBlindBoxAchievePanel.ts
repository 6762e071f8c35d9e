import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import type { PackButton } from '#features/shops/pack/packRow'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ActivityRecord, ActivityTargetRecord } from '../week/activityRecords'
import { roundProgress, sortedTargets } from '../week/targetRules'
import type { WeekActivityTargetTemplateInfo } from '../week/weekActivityTargetTemplateList'
import { ActivityRow, ButtonText } from './activityRow'
import { targetLinks } from './pages.table'
import { WeekBlindBoxGiftPanel } from './weekBlindBoxGiftPanel'

const ROUND_TEXT = 10000453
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
    else if (this.state === 'buy' && actType in targetLinks) managerHub.uiManager.showPanel(targetLinks[actType])
  }
}

/** The targets of an activity's current round. */
export class WeekBlindBoxAchievePanel extends WeekBlindBoxGiftPanel {
  protected override tabRowHeight = 170

  protected override initView(): void {
    super.initView()
    this.ui['topView/tipsLabel'].setString('')
    this.ui['topView/tipsLabel'].setVisible(!this.member.hidesRound)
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
    this.ui['topView/tipsLabel'].setStringById(ROUND_TEXT, isFinished ? rounds : record.round - 1, rounds)
    this.ui.listView.setRows(targets, WeekAchieveItemView)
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
