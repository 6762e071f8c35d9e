import { EventType } from '#config/eventType.table'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import { productOfPack } from '#features/payments/pack/packProduct'
import { drawPackButton } from '#features/payments/pack/packRow'
import { configHub, dataHub, managerHub } from '#hubs'
import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../shopsText.table'
import { posterFigure } from './posterFigure'
import { giftButton, type StagedGift, tapGift } from './stagedGift'

type View = typeof import('./pigGiftPanel.view').default

const DEFAULT_HERO = 101

function pigGift(): StagedGift {
  const { chaozhiGiftInfo: info } = dataHub
  const { payGiftTemplateList: packs } = configHub
  const pack = packs.getTempListByGetIndex(packs.Pig_Gift, info.getPigIndex(), info.getPigOpenDay() ?? undefined)
  const claim = () => managerHub.chaozhiGiftMessageSender.sendPigGet()
  return { state: info.getPigBuyState(), pack, product: productOfPack(pack), claim }
}

/** The pig gift, with one pack for each stage. Each pack shows a hero. */
export class PigGiftPanel extends BasePanel<View> {
  private figure!: SpineEffect
  private heroId = DEFAULT_HERO

  override initUI(): void {
    const { ui } = this
    AlertType.saveAlert(AlertType.Pig_Red)
    dataHub.chaozhiGiftInfo.event(EventType.PigGift_Info)
    this.initFrame('card', 'closeBtn')
    for (const ground of [ui.di, ui.stage]) ground.addTouchCallBack(this.closePanel, this)
    ui.descLabel.setStringById(ShopsText.piggyBankHint)
    ui.btn.addTouchCallBack(() => tapGift(pigGift()))
    ui['topLayer/chakan'].addTouchCallBack(() => this.showPanel(PanelId.handBookInfoPanel, [this.heroId]))
    this.figure = posterFigure(ui.figureLayer, 336, 611, 0.9)
  }

  override initEvent(): void {
    this.listen(dataHub.chaozhiGiftInfo, EventType.PigGift_Info, this.updateView)
  }

  override setParams(): void {
    super.setParams()
    this.updateView()
  }

  private updateView(): void {
    if (!dataHub.chaozhiGiftInfo.isShowPigIcon()) {
      this.closePanel()
      return
    }
    const { ui } = this
    const gift = pigGift()
    const [hero, figure, title] = (gift.pack?.iconAtlas ?? '').split('|')
    this.heroId = Number(hero) || DEFAULT_HERO
    ui['topLayer/nameLabel'].setString(configHub.roleTemplateList.getInfo(this.heroId)?.name ?? '')
    ui.figureLayer.setVisible(!!figure)
    if (figure) this.figure.setResId(Number(figure))
    ui.title.setVisible(!!title)
    if (title) ui.title.loadOutPic(`resources/ui/outPic/pigGiftPanel/${title}.png`)
    ui.itemList.setItems(gift.pack?.awardList ?? [], { align: 'center' })
    drawPackButton(ui, giftButton(gift))
  }
}
