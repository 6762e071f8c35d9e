/*
 * Lists the custom packs and leads each one from choosing awards to claiming or paying. Rows take
 * prices and places from the templates, and purchase counts and chosen awards from
 * dataHub.madeGiftInfo. Choices are made on a copy in madeGiftChoosePanel; the list listens for
 * MadeGift_Info and is then redrawn. The countdown starts only if the activity is known.
 */
import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { productAtPrice } from '#features/payments/pack/packProduct'
import { drawPackRow, type PackButton, priceButton } from '#features/payments/pack/packRow'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { showMoney } from '#ui/widgets/moneyCounter'
import { MadeGiftPlaceInfo } from '../offers/madeGiftInfo'
import type { MadeGiftTemplateInfo } from '../offers/madeGiftTemplateList'
import { ShopsText } from '../shopsText.table'
import { showChoice } from './awardPlace'

type View = typeof import('./madeGiftPanel.view').default

const TYPE = ActivityTypeId.Type_MadeGift
/** The first place with a choice. Place 0 has a fixed award. */
const FIRST_CHOICE = 1
/** Width of the background for one award, and how much wider it gets for each further place. */
const WELL = { first: 118, step: 146 }

/**
 * Looks the record up again each time, because a new message replaces the record objects. A pack
 * without data gets an empty record, so the result is never null.
 */
const recordOf = ({ type, id }: MadeGiftTemplateInfo) => dataHub.madeGiftInfo.getPlaceInfo(type, id)
const isSoldOut = (pack: MadeGiftTemplateInfo) => recordOf(pack).buyTimes >= pack.limitNum

class MadeGiftItem extends rowsIn<View>('madeGiftPanel').item<MadeGiftTemplateInfo> {
  override initUI(): void {
    this.ui.btn.addTouchCallBack(this.onBtnClick, this)
  }

  override resetView(): void {
    const { ui, data: pack } = this
    const record = recordOf(pack)
    const places = pack.keyList.length
    ui.nameLabel.setString(pack.name)
    ui.limitLabel.setStringById(ShopsText.packLimit, record.buyTimes, pack.limitNum)
    // Three places give 118 + 2 * 146 = 410, one place gives 118.
    ui.well.setSize(WELL.first + (places - 1) * WELL.step, null)
    // Cells count from 1 and places from 0.
    for (const n of [1, 2, 3] as const)
      if (n <= places) showChoice(ui[`awardLayer/gridPos${n}`], record.getAwardId(n - 1)).addTouchCallBack(this.choose, this)
    // Mark n stands between cells n and n + 1, so two places show only the first mark.
    for (const n of [1, 2] as const) ui[`awardLayer/jia${n}`].setVisible(places > n)
    drawPackRow(ui, this.button)
    if (pack.getPrice() === 0 && !isSoldOut(pack)) ui.btn.registerRedDotIds([RedDot.madeGiftFree], true)
  }

  private get isComplete(): boolean {
    // getAwardId fills place 0 itself if exactly one award is offered there, so the player need
    // not choose it.
    return this.data.keyList.every((_, place) => recordOf(this.data).getAwardId(place) !== undefined)
  }

  /**
   * The order matters: a used up pack stays closed even when all its places are filled, and a
   * price appears only after the choices are complete. Prices are in hundredths, so 1800 is shown
   * as 18.
   */
  private get button(): PackButton {
    const price = this.data.getPrice()
    if (isSoldOut(this.data)) return { label: text(ShopsText.soldOut), state: 'done' }
    if (!this.isComplete) return { label: text(ShopsText.compose), state: 'buy' }
    return price === 0 ? { label: text(SharedText.claimGift), state: 'claim' } : priceButton(price / 100)
  }

  /**
   * A sold out pack also goes to choose, which then only shows a message. For the payment,
   * productAtPrice gets the price in hundredths, undivided.
   */
  private onBtnClick(): void {
    const { data: pack } = this
    if (isSoldOut(pack) || !this.isComplete) this.choose()
    else if (pack.getPrice() === 0) managerHub.madeGiftMessageSender.sendMakeGiftAward(pack.type, pack.id)
    else managerHub.rechargeManager.showPay(productAtPrice(RechargeFamily.Type_MadeGift, pack.getPrice()), pack.id)
  }

  private choose(): void {
    if (isSoldOut(this.data)) {
      managerHub.tipsManager.showFloatDesc(ShopsText.packUsedUp)
      return
    }
    // All fields are set before the panel opens, since it draws from them in setParams. The
    // choices are copied, so cancelling leaves the record as it was.
    const choice = new MadeGiftPlaceInfo()
    choice.setType(this.data.type)
    choice.setId(this.data.id)
    choice.setCurPlace(FIRST_CHOICE)
    choice.setPlaceIndexList(recordOf(this.data).placeIndexList)
    managerHub.uiManager.showPanel(PanelId.madeGiftChoosePanel, choice)
  }
}

/** Packs whose awards the player chooses. */
export class MadeGiftTabView extends BasePanel<View> {
  override __isZButtom = true
  private countDown!: CountDownUtil

  override initUI(): void {
    this.ui.panelBg.setTouchEnable(true)
    showMoney(this.ui['topLayer/moneyPos/gold'], PayType.Gold)
    showMoney(this.ui['topLayer/moneyPos/copper'], PayType.Copper)
    this.countDown = countDownOn(this.ui.timeLbl, TimeFormat.twoUnits)
  }

  override initEvent(): void {
    this.listen(dataHub.madeGiftInfo, EventType.MadeGift_Info, this.resetView)
  }

  override resetView(): void {
    // Sold out packs count as 1 and the others as 0, so they move to the end while each group
    // keeps its order. toSorted leaves the array from getList unchanged.
    const packs = configHub.madeGiftTemplateList.getList(TYPE).toSorted((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)))
    this.ui.itemList.setRows(packs, MadeGiftItem, { scrollTo: 'same' })
  }

  override setParams(): void {
    super.setParams()
    const { activityInfo } = dataHub
    if (activityInfo.getActivityInfoByType(TYPE))
      this.countDown.start(activityInfo.getLeftTime(TYPE), null, this.closePanel, null, this)
  }
}
