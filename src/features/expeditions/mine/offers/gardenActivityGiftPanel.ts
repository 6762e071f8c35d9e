/*
 * Draws the pack that is on offer and lets one button first buy it, then claim it. The gift record
 * names the pack and its state, the config row supplies awards, limit and price. Both are looked
 * up anew for every drawing and every press, so the panel keeps no copy that could grow stale.
 */
import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { priceText, productOfPack } from '#features/payments/pack/packProduct'
import { drawOffer } from '#features/payments/pack/packRow'
import { PackState } from '#features/payments/pack/packState'
import { RebatePosterPanel } from '#features/shops/timeLimit/rebatePosterPanel'
import { configHub, dataHub, managerHub } from '#hubs'
import { ExpeditionsText } from '../../expeditionsText.table'

/**
 * Null without a record or without a row for its index; the panel then closes, and a press does
 * nothing.
 */
function currentGift() {
  const packs = configHub.payGiftTemplateList
  const record = dataHub.gardenActivityInfo.GetGardenGiftInfo()
  const row = record && packs.getTempListByGetIndex(packs.GardenGift, record.getIndex)
  return row ? { row, state: record.state } : null
}

/** The mine's daily pack: bought first, then claimed. */
export class GardenActivityGiftPanel extends RebatePosterPanel {
  protected readonly figureId = 6017

  override initUI(): void {
    super.initUI()
    const { ui } = this
    for (const node of [ui.arrow1, ui.arrow2, ui.pointList]) node.hide()
    ui.talkLabel.setStringById(ExpeditionsText.gardenPackHint)
  }

  override initEvent(): void {
    // `buy` does not touch the view itself; the button changes when this event brings another
    // state.
    this.listen(dataHub.gardenActivityInfo, EventType.GardenActivity_Gift_Info, this.updateView)
  }

  override setParams(): void {
    super.setParams()
    this.updateView()
  }

  private updateView(): void {
    const gift = currentGift()
    if (!gift) {
      this.closePanel()
      return
    }
    const { row, state } = gift
    const { buyBtn } = this.ui
    // A pack counts as bought from payment on, even while it is unclaimed. The time left is an end
    // time minus the present: 5000 - 4400 gives 600 seconds.
    this.drawOffer({
      percentage: configHub.conditionTemplateList.GetGardenRebateMultiple(),
      awards: row.awardList,
      bought: state === PackState.toBuy ? 0 : 1,
      limit: row.limitCount,
      secondsLeft: dataHub.gardenActivityInfo.GetTimeLeftDown(now()) - now(),
    })
    if (state === PackState.toBuy) drawOffer(buyBtn, { label: priceText(productOfPack(row)), state: 'buy' })
    else if (state === PackState.toClaim) drawOffer(buyBtn, { label: text(ExpeditionsText.claimCard), state: 'claim' })
    else drawOffer(buyBtn, { label: text(ExpeditionsText.cardClaimed), state: 'done' })
    this.glow?.setVisible(state !== PackState.done)
  }

  protected buy(): void {
    // The state at the moment of the press decides, not the label drawn earlier; once the pack is
    // claimed, neither branch runs.
    const gift = currentGift()
    if (gift?.state === PackState.toClaim) managerHub.gardenActivityMessageSender.sendGetReward()
    else if (gift?.state === PackState.toBuy) managerHub.rechargeManager.showPay(productOfPack(gift.row), gift.row.index)
  }
}
