import { EventType } from '#config/eventType.table'
import { GuideStep } from '#config/guide/guideStep.table'
import { isInIosReview } from '#config/guide/openRules'
import { ItemId, PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { clamp } from '#core/math/geometry'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { AdType } from '#features/payments/ads/adType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ShopType } from '../shop/shopType'
import { ShopsText } from '../shopsText.table'
import { GourmetSupplyItem, GourmetSupplySelectItem } from './gourmetSupplyItems'
import type { GourmetSupplyTemplateInfo as Food } from './gourmetSupplyTemplateList'

type View = typeof import('./gourmetSupplyPanel.view').default

const AD = AdType.Type_GourmetSupply
const MOST_BOUGHT = 999
/** The x of the use button when no other button is shown. */
const CENTRED_X = 228
const [ASK_REPLACE, EATEN] = [ShopsText.dishReplaceQuestion, ShopsText.dishEaten]

const nameOf = (food: Food | null) => configHub.itemtemplateList.getTemp(food?.itemId ?? 0)?.name ?? ''
const isInBag = (food: Food) => dataHub.itemInfoList.getItemCount(food.itemId) > 0

/** Food makes the idle stage faster and gives the leader more skills for some time. */
export class GourmetSupplyPanel extends BasePanel<View> {
  private selected: Food | null = null
  private coolDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'DTSKDtips01dagban')
    ui.label1.setStringById(ShopsText.adForDish)
    ui.label2.setStringById(ShopsText.monthCardSkipsAds)
    ui.label2.setRickLinkTouch(this.onCheckClick, this)
    ui.btn1.addTouchCallBack(() => dataHub.adInfo.playAD(AD))
    ui.btn2.addTouchCallBack(this.onUseClick, this)
    this.coolDown = countDownOn(ui.timeLbl, TimeFormat.minutes, 0, SharedText.watchableIn)
    if (managerHub.sdkApi.getADisShow()) return
    ui.btn1.hide()
    ui.label1.hide()
    ui.btn2.setPosition(CENTRED_X)
  }

  override initEvent(): void {
    this.listen(dataHub.adInfo, EventType.AdInfo_Update, this.updateWatchView)
    this.listen(dataHub.wonderActivityInfo, EventType.Privilege_Info_Update, this.updateWatchView)
  }

  override resetView(): void {
    const table = configHub.gourmetSupplyTemplateList
    const foods = table.getAll()
    this.ui.selectList.setRows(foods, GourmetSupplySelectItem, {
      setup: (cell, food) => {
        cell.setSelected(food === this.selected)
        cell.addTouchCallBack(() => this.selectFood(food))
      },
    })
    this.selectFood(foods.find(isInBag) ?? foods[1] ?? foods[0])
    this.ui.itemList.setRows(table.getShowSkillList(), GourmetSupplyItem)
    managerHub.adMessageSender.sendAdInfo(AD)
    this.updateWatchView()
  }

  override renew(): void {
    this.ui.itemList.setRows(configHub.gourmetSupplyTemplateList.getShowSkillList(), GourmetSupplyItem)
    managerHub.adMessageSender.sendAdInfo(AD)
    this.updateWatchView()
  }

  private selectFood(food: Food): void {
    this.selected = food
    for (const cell of this.ui.selectList.getItems() as GourmetSupplySelectItem[]) cell.setSelected(cell.data === food)
    const lines = configHub.gourmetSupplyTemplateList.getItemDes(food.id)
    for (const n of [1, 2, 3, 4] as const) this.ui[`effect/label${n}`].setString(lines[n - 1] ?? '')
  }

  updateWatchView(): void {
    const { adInfo, wonderActivityInfo } = dataHub
    const showsAds = managerHub.sdkApi.getADisShow()
    const hasMonthCard = wonderActivityInfo.hasPrivilege(configHub.privilegeCardTemplateList.CardType_Month)
    this.ui.label2.setVisible(showsAds && !isInIosReview() && !hasMonthCard)
    if (showsAds && adInfo.getAdRemainTimes(AD) > 0 && adInfo.isWatchCoolDown(AD))
      this.coolDown.start(adInfo.getWatchCoolTime(AD), null, this.updateWatchView, null, this)
    else this.coolDown.hide()
  }

  private onCheckClick(): void {
    this.showPanel(PanelId.exclusivePrivilegePanel)
  }

  private onUseClick(): void {
    const food = this.selected
    if (!food) return
    const supply = dataHub.gourmetSupplyInfo
    const runningId = supply.getCurId()
    if (!isInBag(food)) this.offerPurchase(food)
    else if (runningId > 0 && supply.getCurEndTime() > 0 && runningId !== food.id) {
      managerHub.tipsManager.showDialogTip2({
        desc: text(ASK_REPLACE, nameOf(configHub.gourmetSupplyTemplateList.getItem(runningId)), nameOf(food)),
        onBtn1Click: () => this.eat(food),
        cbTarget: this,
      })
    } else this.eat(food)
  }

  private offerPurchase(food: Food): void {
    const goodsId = food.itemId === ItemId.GOURMET_CANDY ? ShopType.gourmetCandy : ShopType.gourmetCake
    const price = configHub.shopTemplateList.getItem(goodsId)?.price || 1
    const gold = dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold)
    this.showPanel(PanelId.buyPanel, [goodsId, clamp(Math.floor(gold / price), 1, MOST_BOUGHT)])
  }

  private eat(food: Food): void {
    managerHub.gourmetSupplyMessageSender.sendUse(food.id, 1)
    managerHub.tipsManager.showFloatDesc(EATEN, nameOf(food))
  }

  override getGuideNode(): TUINode | null {
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    if (step === GuideStep.Gourmet_Use_Btn) return this.ui.btn2
    return step === GuideStep.Gourmet_Close_Btn ? this.ui.DTSKDtips01dagban : null
  }
}
