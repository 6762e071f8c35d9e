import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { AlertType } from '#config/panels/alertType'
import { addPurse } from '#features/activities/pages/decorations'
import { PackState } from '#features/payments/pack/packState'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import type { XinshouTehuiTemplateInfo } from '../offers/xinshouTehuiTemplateList'

type View = typeof import('./xinshouTehuiPanel.view').default
const rows = rowsIn<View>('xinshouTehuiPanel')

const FOR_GOLD = 1
const NUMERALS = '一二三四五六七八九'

const isLocked = (day: number) => (dataHub.selfPlayerInfo.createRoleDay ?? 0) < day
const stateOf = (pack: XinshouTehuiTemplateInfo) => dataHub.xinshouTehuiInfo.getGiftState(pack.index)

class XinshouTehuiDayItem extends rows.dayItem<{ day: number; panel: XinshouTehuiPanel }> {
  override initUI(): void {
    this.addTouchCallBack(() => this.data.panel.selectDay(this.data.day))
    this.listen(dataHub.xinshouTehuiInfo, EventType.XinshouTehui_Red, this.resetView)
    this.listen(managerHub.gameDispatcher, EventType.PlayerInfo_Update_RoleDay, this.resetView)
  }

  override resetView(): void {
    const { XSTHXCQK1: selected, XSTHXCQK2: unselected, label } = this.ui
    const { day, panel } = this.data
    label.setString(`第${NUMERALS[day - 1] ?? day}天`)
    selected.setVisible(day === panel.day)
    unselected.setVisible(day !== panel.day)
    for (const node of [selected, unselected, label]) node.setGray(isLocked(day))
    this.setReddot(dataHub.xinshouTehuiInfo.getTabRed(day), 78, 8)
  }
}

class XinshouTehuiItem extends rows.item<XinshouTehuiTemplateInfo> {
  override initUI(): void {
    for (const node of [this.ui.btn, ...this.statePictures]) node.addTouchCallBack(this.onBtnClick, this)
  }

  private get statePictures(): TUINode[] {
    return [this.ui.MRTHJMtb01, this.ui.MRTHJMtb02, this.ui.MRTHJMtb03]
  }

  override resetView(): void {
    const { ui } = this
    const { name, limitCount, awardList, rechargeType, price } = this.data
    const state = stateOf(this.data)
    ui.nameLabel.setString(name)
    ui.limitLabel.setString(`限购：${limitCount}次`)
    ui.itemList.setItems(awardList)
    for (const [i, picture] of this.statePictures.entries()) picture.setVisible(i === state)
    ui['btn/MRTHJManniuhui'].setVisible(state === PackState.done)
    ui['btn/MRTHJManniulan'].setVisible(state !== PackState.done)
    ui['btn/MRTHJManniuhuang'].setVisible(state === PackState.toClaim)
    ui.btn.setString([rechargeType === FOR_GOLD ? `${price}钻石` : `${price / 100}元`, '领取', '已购买'][state] ?? '')
    ui.btn.setReddot(state === PackState.toClaim)
    drawRowCard(ui, state === PackState.toClaim, state === PackState.done)
  }

  private onBtnClick(): void {
    const { index, rechargeType, price } = this.data
    const state = stateOf(this.data)
    const isForGold = rechargeType === FOR_GOLD
    if (state === PackState.done) return
    if (isForGold && !dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, price, true)) return
    if (isForGold || state === PackState.toClaim) {
      managerHub.xinshouTehuiMessageSender.sendGetAward(index)
      return
    }
    const { rechargeTemplateList, gameConfig } = configHub
    const product = rechargeTemplateList.getItemBySort(gameConfig.agentId, RechargeFamily.Type_XinshouTehui, index)
    managerHub.rechargeManager.showPay(product, index)
  }
}

/** The packs of an account's first seven days, with one tab for each day. */
export class XinshouTehuiPanel extends BasePanel<View> {
  day = 1
  private countDown!: CountDownUtil

  override initUI(): void {
    this.countDown = countDownOn(this.ui['timeLayer/timeLabel'], TimeFormat.twoUnits)
    addPurse(this, this.ui.money1, this.ui.money2)
  }

  override initEvent(): void {
    this.listen(dataHub.xinshouTehuiInfo, EventType.XinshouTehui_Info, this.drawPacks)
  }

  override resetView(): void {
    const days = configHub.xinshouTehuiTemplateList.getDayList().map(({ day }) => day)
    this.setZButtom()
    this.day = 1
    this.drawDays()
    const newest = days[days.filter(day => !isLocked(day)).length - 1]
    if (newest === undefined) this.drawPacks()
    else this.selectDay(newest)
    managerHub.xinshouTehuiMessageSender.sendInfo()
  }

  private drawDays(): void {
    const tabs = configHub.xinshouTehuiTemplateList.getDayList().map(({ day }) => ({ day, panel: this }))
    this.ui.dayList.setRows(tabs, XinshouTehuiDayItem)
  }

  override renew(): void {
    this.drawDays()
    this.selectDay(this.day)
    managerHub.xinshouTehuiMessageSender.sendInfo()
  }

  override setParams(): void {
    super.setParams()
    this.countDown.start(dataHub.xinshouTehuiInfo.getLeftTime(), null, this.closePanel, null, this)
  }

  selectDay(day: number): void {
    if (isLocked(day)) {
      managerHub.tipsManager.showFloatTip(`创号第${day}天开启`)
      return
    }
    this.day = day
    AlertType.saveAlert(AlertType.Xisnhoutehui + day)
    dataHub.xinshouTehuiInfo.event(EventType.XinshouTehui_Red)
    this.drawPacks()
  }

  private drawPacks(): void {
    const packs = configHub.xinshouTehuiTemplateList.getList().get(this.day) ?? []
    const open = packs.filter(pack => stateOf(pack) !== PackState.done).sort((a, b) => a.index - b.index)
    this.ui.itemList.setRows([...open, ...packs.filter(pack => !open.includes(pack))], XinshouTehuiItem)
  }
}
