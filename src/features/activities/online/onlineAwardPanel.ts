import { EventType } from '#config/eventType.table'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../activitiesText.table'
import { ClaimGlow } from '../pages/decorations'
import { ActivityTypeId } from '../week/activityTypeId.table'
import type { OnlineAwardTemplateInfo } from './onlineAwardTemplateList'

type View = typeof import('./onlineAwardPanel.view').default

/** The award id that claims what is due in the current round. */
const CURRENT_ROUND = 0

const itemOf = ({ awardKey }: OnlineAwardTemplateInfo): ItemInfo | null =>
  configHub.weekActivityAwardTemplateList.getItemByType2(ActivityTypeId.Type_OnlineAward, awardKey)?.awardList[0] ?? null

/** A tap claims, a long press shows the item's tip. */
function showAward(place: TUINode, award: OnlineAwardTemplateInfo, claim: () => void): void {
  const cell = showItem(place, itemOf(award))
  cell.setSelect(dataHub.activityInfo.getOnlineAwardIsReceive(award.id), true)
  cell.addTouchCallBack(claim)
  cell.addLongClickCallBack(() => cell.showTip())
}

/** `inLineId` is the award that comes due next; only its cell counts down. */
class OnlineAwardItem extends rowsIn<View>('onlineAwardPanel').item<{ award: OnlineAwardTemplateInfo; inLineId: number }> {
  override resetView(): void {
    const { ui } = this
    const { activityInfo } = dataHub
    const { award, inLineId } = this.data
    const canClaim = activityInfo.isOnlineAwardCanReceive(award.id)
    showAward(ui.gridPos, award, () => this.claim())
    ui.lock.setVisible(!canClaim && !activityInfo.getOnlineAwardIsReceive(award.id))
    new ClaimGlow(ui.gridPos, 1.3).show(canClaim)
    ui.gridPos.setReddot(canClaim)
    const record = activityInfo.getOnlineAwardInfo()
    if (!record || award.id !== inLineId) return
    // At least one second: the countdown's end rebuilds the list, which must not happen while the list makes this cell.
    countDownOn(ui.timeLabel).start(Math.max(record.startTime + award.needOnline - now(), 1), null, this.timeEndCb, null, this)
  }

  private timeEndCb(): void {
    this.ui.timeLabel.setString('')
    dataHub.activityInfo.event(EventType.OnlineAward_Update_Item)
  }

  private claim(): void {
    if (dataHub.activityInfo.isOnlineAwardCanReceive(this.data.award.id, true))
      managerHub.activityMessageSender.sendOnlineAwardReceiveType(CURRENT_ROUND)
  }
}

/** Awards for time spent online, one round a day, and a big award after the last round. */
export class OnlineAwardPanel extends BasePanel<View> {
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    ui.top.setTouchEnable(true)
    ui.finalLabel.setStringById(ActivitiesText.grandPrize)
    ui['timeDownLayer/label'].setStringById(ActivitiesText.roundsDoneUntilTomorrow)
    ui.bar.setBarLabel(ui.barLabel)
    this.countDown = countDownOn(ui['timeDownLayer/timeLabel'])
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, [EventType.OnlineAward_Info, EventType.OnlineAward_Update_Item], this.updateView)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    const { ui } = this
    const { activityInfo } = dataHub
    const { onlineAwardTemplateList: awards } = configHub
    const round = activityInfo.getOnlineAwardInfo()?.round
    if (round === undefined) return
    const maxRound = awards.getMaxRound()
    const inLineId = activityInfo.getOnlineAwardIslineup(round)
    const isFinished = activityInfo.getOnlineAwardRoundReceive(round, true)
    ui.tipsLabel.setStringById(ActivitiesText.onlineRounds, maxRound)
    ui.bar.setPercentNum(activityInfo.getOnlineAwardCurrRound(), maxRound)
    const cells = awards.getList(round).map(award => ({ award, inLineId }))
    ui.listView.setRows(cells, OnlineAwardItem, { perFrame: 1 })
    this.drawBigAward()
    ui.gridPos.setReddot(activityInfo.getOnlineAwardRoundReceive(maxRound) && !isFinished)
    ui.listView.setVisible(!isFinished)
    ui.timeDownLayer.setVisible(isFinished)
    if (isFinished) this.countDown.start(dataHub.systemDateInfo.getRefreshZeroSec() + 1, null, this.updateView, null, this)
    else this.countDown.hide()
  }

  private drawBigAward(): void {
    const big = configHub.onlineAwardTemplateList.getBigAward()
    if (!big) return
    this.ui.awardLabel.setStringById(ActivitiesText.lastRoundGives, itemOf(big)?.template?.name ?? '')
    showAward(this.ui.gridPos, big, () => {
      if (dataHub.activityInfo.getOnlineAwardRoundReceive(big.round))
        managerHub.activityMessageSender.sendOnlineAwardReceiveType(big.id)
      else managerHub.tipsManager.showFloatDesc(ActivitiesText.finishRoundsFirst)
    })
  }
}
