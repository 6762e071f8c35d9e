import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { goldPicture } from '#ui/widgets/textPictures'
import { ShopsText } from '../shopsText.table'
import type { VipTemplateInfo } from './vipTemplateList'

type View = typeof import('./vipPrivilegePanel.view').default

/** Higher levels are only listed for players who have reached this one. */
const LAST_PUBLIC_LEVEL = 20
/** A better picture of the chest is used from each of these levels on. */
const CHEST_LEVELS = [0, 2, 4, 7, 11, 16]
const PICTURES = 'resources/ui/vipPrivilegePanel/vipPrivilegePanel'
/** Fewer gifts than a full row start further to the right. */
const GIFTS = { left: 249, most: 4, indent: 62 }
const OLD_LINE_INDENT = ' '.repeat(11)
const [OUTLINE, SELECTED_OUTLINE] = ['#5a3212', '#a3230f']

class VipPrivilegeTabBtn extends rowsIn<View>('vipPrivilegePanel').tabBtn<number> {
  private isSelected = false

  override initUI(): void {
    this.listen(dataHub.vipInfo, EventType.Vip_Bubble_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: level } = this
    ui.label.setString(`${level}级贵族`)
    ui.label.setOutLine(this.isSelected ? SELECTED_OUTLINE : OUTLINE, 5)
    ui.gift.setSkin(`${PICTURES}/gift${CHEST_LEVELS.findLastIndex(first => level >= first)}.png`)
    ui.selectBg.setVisible(this.isSelected)
    ui.lock.setVisible(level > dataHub.vipInfo.getLevel())
    this.setReddot(dataHub.vipInfo.hasLvBuyRed(level), 160, 30)
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    if (this.component) this.resetView()
  }
}

/** The VIP levels with their privileges, and one gift to buy for each level. */
export class VipPrivilegePanel extends BasePanel<View> {
  override __isZButtom = true
  private selected: VipTemplateInfo | null = null

  override initUI(): void {
    const { ui } = this
    new MoneyItem(ui.copperPos).setInfo(PayType.Copper)
    new MoneyItem(ui.goldPos).setInfo(PayType.Gold)
    ui['expLayer/addBtn'].addTouchCallBack(() => this.showPanel(PanelId.goldShopPanel))
    ui.buyBtn.addTouchCallBack(this.onBuyClick, this)
    ui.descLabel.setOverflow('scroll')
  }

  override initEvent(): void {
    this.listen(dataHub.selfPlayerInfo, EventType.Vip_Info_Update, this.resetView)
    this.listen(dataHub.vipInfo, EventType.Vip_GetGiftAward_Update, this.updateButton)
  }

  override resetView(): void {
    const { vipInfo } = dataHub
    const ownLevel = vipInfo.getLevel()
    const levels = [...configHub.vipTemplateList.getList().keys()].filter(
      level => ownLevel >= LAST_PUBLIC_LEVEL || level <= LAST_PUBLIC_LEVEL,
    )
    const chosen = managerHub.uiManager.isRenewing ? this.selected?.level : undefined
    const first = chosen ?? levels.find(level => vipInfo.hasLvBuyRed(level)) ?? (levels.includes(ownLevel) ? ownLevel : 0)
    this.ui.tabList.setRows(levels, VipPrivilegeTabBtn, {
      scrollTo: levels.indexOf(first),
      setup: (tab, level) => {
        tab.setSelected(level === this.selected?.level)
        tab.addTouchCallBack(() => this.selectLevel(level))
      },
    })
    this.updateExp()
    this.selected = null
    this.selectLevel(first)
  }

  /** Nothing to redraw: events keep the panel up to date. */
  override renew(): void {}

  private updateExp(): void {
    const { ui } = this
    const level = dataHub.vipInfo.getLevel()
    const exp = dataHub.selfPlayerInfo.getVipExp()
    const isTop = !configHub.vipTemplateList.getItem(level + 1)
    const goal = configHub.vipTemplateList.getItem(level)?.exp ?? 0
    ui['expLayer/levelLabel'].setString(level)
    ui['expLayer/bar'].setPercent(isTop ? 1 : exp / goal)
    ui['expLayer/barLabel'].setString(isTop ? '已满级' : `${exp}/${goal}`)
    ui['expLayer/nextLabel'].setVisible(!isTop)
    ui['expLayer/nextLabel'].setStringById(ShopsText.vipNeeds, level + 1, goal - exp)
  }

  private selectLevel(level: number): void {
    const { ui } = this
    const row = configHub.vipTemplateList.getItem(level)
    // Set even if the level is already selected, since a VIP update clears these flags.
    dataHub.vipInfo.setViewFlag(level, true)
    if (!row || row === this.selected) return
    this.selected = row
    for (const tab of ui.tabList.getItems() as VipPrivilegeTabBtn[]) tab.setSelected(tab.data === level)
    ui.vipTitle.setString(`vip${level}级贵族特权`)
    ui.activeLabel.setString(`累计获得${configHub.vipTemplateList.getItem(level - 1)?.exp ?? 0}vip经验激活`)
    ui.giftList.setItems(row.awardList)
    ui.giftList.setPosition(GIFTS.left + Math.max(GIFTS.most - row.awardList.length, 0) * GIFTS.indent)
    ui.descLabel.setString(this.describe(row))
    ui.descLabel.component!.scrollY = 0
    this.updateButton()
  }

  /** The privileges of a level; new ones come first. */
  private describe({ privilegeList, addPrivilegeList }: VipTemplateInfo): string {
    const descOf = (id: number) => configHub.privilegeTemplateList.getItemInfoById(id)?.desc ?? ''
    const mark = UIConst.getImageStr(this.getUrlFromPanelAltas('new'), 55, 26)
    const old = privilegeList.filter(id => !addPrivilegeList.includes(id))
    return [...addPrivilegeList.map(id => mark + descOf(id)), ...old.map(id => OLD_LINE_INDENT + descOf(id))].join('<br/>')
  }

  private updateButton(): void {
    if (!this.selected) return
    const { ui } = this
    const { level, price } = this.selected
    const isBought = dataHub.vipInfo.alreadyBuy(level)
    const isReached = isBought || dataHub.vipInfo.canBuy(level)
    ui.buyBtn.setVisible(isReached)
    ui.activeLabel.setVisible(!isReached)
    ui.buyBtn.setGray(isBought)
    ui.buyBtn.setString(isBought ? '已领取' : `${goldPicture()}${price}购买`)
  }

  private onBuyClick(): void {
    const row = this.selected
    if (!row || !dataHub.vipInfo.canBuy(row.level)) return
    if (dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, row.price, true))
      managerHub.commonMessageSender.sendBuyVipGift(row.level)
  }
}
