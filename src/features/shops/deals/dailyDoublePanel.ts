import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { GiftState } from '#features/activities/week/activityRecords'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { claimPack, runPack, sortedPacks, stateOf } from '#features/activities/week/packRules'
import type { WeekActivityGiftTemplateInfo as Gift } from '#features/activities/week/weekActivityGiftTemplateList'
import { drawPackButton, type PackButton } from '#features/payments/pack/packRow'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn } from '#ui/widgets/countDownUtil'
import { ShopsText } from '../shopsText.table'

type View = typeof import('./dailyDoublePanel.view').default

const TYPE = ActivityTypeId.DailyDouble_Gift

/** `isTaken`: one of the day's paid gifts was bought, so the others can't be bought any more. */
class DailyDoubleItem extends rowsIn<View>('dailyDoublePanel').item<{ gift: Gift; isTaken: boolean }> {
  override initUI(): void {
    this.ui.btn.addTouchCallBack(this.btnClickHandler, this)
  }

  override resetView(): void {
    const { gift } = this.data
    this.ui.nameLabel.setString(gift.desc)
    this.ui.itemList.setItems(dataHub.activityInfo.getAwardSet(gift)?.awardList ?? [])
    drawPackButton(this.ui, this.button)
    // Rows that can't be bought any more keep their card.
    drawRowCard(this.ui, this.button.state === 'claim', stateOf(gift) === GiftState.done)
  }

  private get button(): PackButton {
    const { gift, isTaken } = this.data
    const state = stateOf(gift)
    if (state === GiftState.toBuy) return { label: `${gift.price}元`, state: isTaken ? 'done' : 'buy' }
    return state === GiftState.claimable
      ? { label: text(SharedText.claim), state: 'claim' }
      : { label: text(SharedText.claimed), state: 'done' }
  }

  private btnClickHandler(): void {
    if (this.button.state !== 'done') runPack(this.data.gift)
  }
}

/** A free daily gift, and several paid gifts of which the player can buy one. */
export class DailyDoublePanel extends BasePanel<View> {
  private countDown!: CountDownUtil
  private freeGift: Gift | undefined

  override initUI(): void {
    this.initFrame('card', 'closeBtn')
    this.countDown = countDownOn(this.ui.timeLabel)
    this.ui.meiriBtn.addTouchCallBack(this.meiriBtnHandler, this)
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, EventType.WeekActive_GiftInfo, this.updateView)
  }

  override setParams(): void {
    super.setParams()
    this.updateView()
  }

  private updateView(): void {
    const { activityInfo } = dataHub
    const activity = activityInfo.getActivityInfoByType(TYPE)
    if (!activity || !activityInfo.isDailyDoubleOpen()) {
      this.closePanel()
      return
    }
    const { meiriBtn, itemList } = this.ui
    const [free, ...paid] = configHub.weekActivityGiftTemplateList.getList(TYPE, activity.value)
    this.freeGift = free
    meiriBtn.setReddot(this.hasFreeGift, 96, 10)
    meiriBtn.setGray(!this.hasFreeGift)
    meiriBtn.setString(text(this.hasFreeGift ? ShopsText.claimFree : SharedText.claimed))
    const isTaken = paid.some(gift => stateOf(gift) !== GiftState.toBuy)
    const rows = sortedPacks(paid).map(gift => ({ gift, isTaken }))
    itemList.setRows(rows, DailyDoubleItem)
    this.countDown.start(activityInfo.getLeftToday(TYPE), null, this.closePanel, null, this)
  }

  private get hasFreeGift(): boolean {
    return !!this.freeGift && stateOf(this.freeGift) === GiftState.claimable
  }

  private meiriBtnHandler(): void {
    if (this.freeGift) claimPack(this.freeGift)
  }
}
