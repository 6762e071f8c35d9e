import { EventType as E } from '#config/eventType.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyType } from '#config/properties/propertyType'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import type { XuanZhangTeMaiRecord as Offer } from '#features/activities/offers/outfitSales'
import { priceText } from '#features/payments/pack/packProduct'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { type IdParam, idIn } from '../idParam'
import { LookDisplay } from '../lookDisplay'
import { RoleShapeTemplateInfo } from '../roleShapeTemplateList'
import { SaleType } from '../saleType.table'
import { saleKinds } from './saleKinds.table'
import {
  hasAllStars,
  headsOf,
  isClaimedOut,
  isUnclaimed,
  offerOf,
  offerProperties,
  productOf,
  tierAfterTurn,
  tierOnOpening,
} from './saleRules'

type View = typeof import('./xuanZhuangTeMaiTabView.view').default

const FOLDER = 'resources/ui/xuanZhuangTeMaiTabView/xuanZhuangTeMaiTabView'
const TIER_SKINS = ['putonghaolilv', 'zhongjihaolilan', 'gaojihaolizi', 'tejihaolifen']
const BULLET_EFFECT = 500046
const RATE_COLOR = '#2f627a'

/** The button of one tier of a chain. */
class XuanZhuangTeMaiPreItem extends rowsIn<View>('xuanZhuangTeMaiTabView').preItem<Offer> {
  onTap = () => {}
  private isSelected = false

  override initUI(): void {
    this.ui.btn.addTouchCallBack(() => this.onTap())
    this.listen(dataHub.activityInfo, E.XuanZhangTeMai_Info, this.resetView)
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    if (this.component) this.ui.faguangxuanzhongkuang.setVisible(flag)
  }

  override resetView(): void {
    const { btn } = this.ui
    const offer = offerOf(this.data.type, this.data.id) ?? this.data
    btn.setSkin(`${FOLDER}/${TIER_SKINS[this.index] ?? TIER_SKINS.at(-1)}.png`)
    btn.setString(text(offer.roleShapeShopTempInfo.descList[2]))
    btn.setReddot(isUnclaimed(offer))
    this.setSelected(this.isSelected)
  }
}

/** One kind of the outfit sale. It stores ids instead of records, since a new log-in replaces the records. */
export class XuanZhuangTeMaiTabView extends BasePanel<View, IdParam> {
  override __isZButtom = true
  private display!: LookDisplay
  private countDown!: CountDownUtil
  /** First offers of the chains. Chains that end while the panel is open stay in the list. */
  private headIds: number[] = []
  private headIndex = -1
  private offerId = 0

  private get kind(): (typeof saleKinds)[number] {
    return saleKinds.find(({ page }) => page === this.getPanelId())!
  }

  private getType(): number {
    return this.kind.type
  }

  private get offer(): Offer | undefined {
    return offerOf(this.getType(), this.offerId)
  }

  private get head(): Offer | undefined {
    return offerOf(this.getType(), this.headIds[this.headIndex])
  }

  override initUI(): void {
    const { ui } = this
    const { activityInfo: sales } = dataHub
    const type = this.getType()
    ui.scene.loadOutPic(`${FOLDER}-scene${type}.jpg`)
    ui['centerLayer/MHJMJTzuo01'].addTouchCallBack(() => this.turn(-1))
    ui['centerLayer/MHJMJTyou01'].addTouchCallBack(() => this.turn(1))
    ui['centerLayer/MHJMJTyou01'].registerRedDotIds([this.kind.dots[1]], true)
    ui['centerLayer/buyBtn'].addTouchCallBack(this.onBuy, this)
    ui['centerLayer/yulan'].addTouchCallBack(this.onPreview, this)
    this.display = new LookDisplay(ui['centerLayer/look'])
    this.countDown = countDownOn(ui['bottomLayer/timeLbl'], TimeFormat.twoUnits)
    this.addHeads(head => sales.getXuanZhangTeMaiOneOpen(head, false, false) && !sales.xuanZhangTeMaiIsBuyFinish(type, head))
  }

  override initEvent(): void {
    this.listen(dataHub.activityInfo, E.XuanZhangTeMai_Info, this.onOffersChanged)
    this.listen(dataHub.settingInfo, E.Player_UpdateHeadState, this.updateData)
    this.listen(dataHub.elfInfo, E.Elf_Data_Update, this.updateData)
  }

  override show(): void {
    super.show()
    this.setZButtom()
  }

  override setParams(params?: IdParam): void {
    super.setParams(params)
    const [type, wantedId] = [this.getType(), idIn(params)]
    const hasClaim = (id: number) => {
      const head = offerOf(type, id)
      return head !== undefined && dataHub.activityInfo.xuanZhangTeMaiCanAward(type, head)
    }
    this.headIndex = Math.max(wantedId ? this.headIds.indexOf(wantedId) : this.headIds.findIndex(hasClaim), 0)
    if (this.head) this.showChain(this.head, tierOnOpening)
    else this.closePanel()
  }

  private addHeads(isListed: (head: Offer) => boolean): void {
    for (const head of headsOf(this.getType())) if (!this.headIds.includes(head.id) && isListed(head)) this.headIds.push(head.id)
    for (const arrow of ['MHJMJTzuo01', 'MHJMJTyou01'] as const)
      this.ui[`centerLayer/${arrow}`].setVisible(this.headIds.length > 1)
  }

  private onOffersChanged(types: readonly number[]): void {
    if (types.includes(this.getType())) this.updateData()
  }

  override renew(): void {
    this.updateData()
  }

  private updateData(): void {
    const { offer, head } = this
    if (offer) this.drawBuyButton(offer)
    this.addHeads(candidate => dataHub.activityInfo.getXuanZhangTeMaiOneOpen(candidate))
    if (head && head.buyTimes > 0) this.ui['centerLayer/btnList'].show()
  }

  // ---- drawing

  private showChain(head: Offer, chooseTier: (tiers: readonly Offer[]) => number): void {
    const list = this.ui['centerLayer/btnList']
    const tiers = dataHub.activityInfo.getXuanZhangTeMaiChain(head.type, head)
    list.setVisible(head.buyTimes > 0)
    list.setRows(tiers, XuanZhuangTeMaiPreItem, {
      setup: (button, { id }) => {
        button.setSelected(id === this.offerId)
        button.onTap = () => this.select(id)
      },
    })
    this.select(tiers[chooseTier(tiers)].id)
  }

  private select(offerId: number): void {
    this.offerId = offerId
    const { ui, offer } = this
    if (!offer) return
    const { descList, awardList } = offer.roleShapeShopTempInfo
    const name = offer.roleShapeTemp?.name ?? ''
    for (const button of ui['centerLayer/btnList'].getItems()) button.setSelected(button.data.id === offerId)
    dataHub.activityInfo.setXuanZhangTeMaiKeyClick(offer)
    ui['topLayer/titleLbl'].setStringById(descList[0])
    ui['centerLayer/nameLbl'].setString(name)
    ui['centerLayer/descLbl2'].setString(name + text(descList[1]))
    ui['centerLayer/list'].setItems(configHub.awardTemplateList.getNeedSexAwardList(awardList), { align: 'center' })
    this.drawFigure(offer)
    this.drawProperties(offer)
    this.drawBuyButton(offer)
    // This must be the last step: if the offer is over, it closes the panel at once.
    this.countDown.start(offer.endTime - now(), null, this.closePanel, undefined, this)
  }

  private drawFigure({ type, roleShapeTemp: sold }: Offer): void {
    if (!sold) return
    const { shapeType, scale } = this.kind
    if (type === SaleType.bullet && sold instanceof RoleShapeTemplateInfo) this.display.showBullet(sold, BULLET_EFFECT)
    else if (sold.getShowFigureId() !== this.display.figureId)
      this.display.showFigure(shapeType, sold.getShowFigureId(), scale, true)
  }

  private drawProperties(offer: Offer): void {
    const { ui } = this
    const mainIds = PropertyType.getGongFangXueIdList()
    const given = offerProperties(offer).filter(({ proValue }) => proValue > 0)
    for (const n of [1, 2, 3] as const)
      ui[`centerLayer/proLbl${n}`].setString(given.find(({ id }) => id === mainIds[n - 1])?.getValueStr() ?? '0')
    const others = given.filter(({ id }) => !mainIds.includes(id)).map(bonus => `${bonus.getName()}${bonus.getValueStr()} `)
    ui['centerLayer/rateCaption'].setVisible(others.length > 0)
    ui['centerLayer/descLbl'].setString(UIConst.getColorString(others.join(''), RATE_COLOR))
  }

  private drawBuyButton(offer: Offer): void {
    const button = this.ui['centerLayer/buyBtn']
    if (isUnclaimed(offer) || isClaimedOut(offer) || hasAllStars(offer)) {
      button.setCommonSkin('btn_btn202')
      button.setString(
        text(isUnclaimed(offer) ? SharedText.claimGift : isClaimedOut(offer) ? SharedText.claimed : SharedText.allStars),
      )
      button.setGray(!isUnclaimed(offer))
      return
    }
    const product = productOf(offer)
    // The common skin of the same colour also gives the caption its outline.
    button.setCommonSkin('btn_btn201')
    button.setSkin(`${FOLDER}/goumaianniu.png`)
    button.setString(priceText(product))
    button.setGray(!dataHub.activityInfo.getXuanZhangTeMaiOneOpen(offer, true))
  }

  // ---- taps

  private turn(step: number): void {
    const count = this.headIds.length
    if (count <= 1) return
    this.headIndex = (this.headIndex + step + count) % count
    if (this.head) this.showChain(this.head, tierAfterTurn)
  }

  private onBuy(): void {
    const { offer } = this
    if (!offer || isClaimedOut(offer)) return
    if (isUnclaimed(offer)) managerHub.activityMessageSender.sendXuanZhangTeMai(offer.id)
    else if (hasAllStars(offer)) managerHub.tipsManager.showFloatDesc(SharedText.allStars)
    else if (dataHub.activityInfo.getXuanZhangTeMaiOneOpen(offer, true))
      managerHub.rechargeManager.showPay(productOf(offer), offer.roleShapeShopTempInfo.index)
  }

  private onPreview(): void {
    const sold = this.offer?.roleShapeTemp
    if (!sold) return
    const itemId = sold instanceof RoleShapeTemplateInfo ? sold.getNeedItemInfo()?.[0] : undefined
    this.showPanel(this.kind.previewPanel, itemId)
  }
}
