import { EventType } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { productAt } from '#features/payments/pack/packProduct'
import { drawPackButton } from '#features/payments/pack/packRow'
import { configHub, dataHub, managerHub } from '#hubs'
import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../shopsText.table'
import { posterFigure } from './posterFigure'
import { giftButton, type StagedGift, tapGift } from './stagedGift'

type View = typeof import('./chaozhiGiftPanel.view').default

/** Packs with a higher price use the second design. */
const SMALL_PRICE = 6
const [SMALL_FIGURE, LARGE_FIGURE] = [6017, 6018]

function valueGift(): StagedGift {
  const { chaozhiGiftInfo: info } = dataHub
  const { payGiftTemplateList: packs } = configHub
  const pack = packs.getTempListByGetIndex(packs.Chaozhi_GIft, info.GetIndex, info.openDay ?? undefined)
  const product = pack && productAt(pack.payType, pack.index - 1)
  return { state: info.buyState, pack, product, claim: () => managerHub.chaozhiGiftMessageSender.sendGetFree() }
}

/** The value gift, with one pack for each stage. */
export class ChaozhiGiftPanel extends BasePanel<View> {
  override __isZButtom = true
  private figure!: SpineEffect

  override initUI(): void {
    const { ui } = this
    this.noteSeen()
    this.initFrame('card', 'closeBtn')
    for (const ground of [ui.di, ui['midLayer/chaozhiGift-beijingxiannv'], ui['midLayer/chaozhiGift-beijingluren']])
      ground.addTouchCallBack(this.closePanel, this)
    ui.descLabel.setStringById(ShopsText.bargainHint)
    ui.btn.addTouchCallBack(() => tapGift(valueGift()))
    this.figure = posterFigure(ui['midLayer/figureLayer'], 336, 611)
  }

  override initEvent(): void {
    this.listen(dataHub.chaozhiGiftInfo, EventType.ChaozhiGift_Info, this.resetView)
  }

  /** Puts out the red dot for the day. Also called at midnight while the gift is open. */
  private noteSeen(): void {
    AlertType.saveAlert(AlertType.Chaozhi_Red)
    dataHub.chaozhiGiftInfo.event(EventType.ChaozhiGift_Info)
  }

  override renew(): void {
    this.noteSeen()
  }

  override resetView(): void {
    const { ui } = this
    const gift = valueGift()
    const isLarge = (gift.product?.price ?? 0) > SMALL_PRICE
    for (const node of [ui['midLayer/chaozhiGift-beijingxiannv'], ui['chaozhiGift-wenzixiannv']]) node.setVisible(!isLarge)
    for (const node of [ui['midLayer/chaozhiGift-beijingluren'], ui['chaozhiGift-wenziluren']]) node.setVisible(isLarge)
    this.figure.setResId(isLarge ? LARGE_FIGURE : SMALL_FIGURE)
    ui.itemList.setItems(gift.pack?.awardList ?? [], { align: 'center' })
    drawPackButton(ui, giftButton(gift))
  }
}
