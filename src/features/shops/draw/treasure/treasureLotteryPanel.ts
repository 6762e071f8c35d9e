import { EventType } from '#config/eventType.table'
import { ItemId as I, PayType } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { addMoneyBar } from '#features/activities/pages/decorations'
import { pagesIn } from '#features/activities/week/activityPages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { MoneyItem } from '#ui/widgets/moneyItem'
import { ShopsText } from '../../shopsText.table'
import { batchCount, drawButtonPair, PrizeItem, showItemIcon } from '../drawWidgets'
import type { FindTemplateInfo } from '../findTemplateList'

type View = typeof import('./treasureLotteryPanel.view').default

const CELLS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const
/** The batch button has a red dot from this many tickets on. */
const MANY_TICKETS = 10

interface Theme {
  activityType: number
  findTempType: 'Type_MountTreasure' | 'Type_WingTreasure' | 'Type_ElfTreasure'
  ticket: number
  /** Pictures: a file of `outPic`, one of the view's sheet, and a file beside the view. */
  pictures: readonly [title: string, middle: string, scene: string]
}

class TreasureLotteryItem extends PrizeItem {
  static override readonly prefab = 'resources/ui/treasureLotteryPanel/treasureLotteryPanel_item.lh'
}

/** Each ticket draws one of ten prizes and fills the luck bar for a grand prize. The prizes arrive with the bag's messages. */
abstract class TreasureLotteryPanel extends BasePanel<View> {
  override __isZButtom = true
  protected abstract readonly theme: Theme
  private countDown!: CountDownUtil
  private pairButtons!: (isSame: boolean) => void

  override initUI(): void {
    const { ui } = this
    const [title, middle, scene] = this.theme.pictures
    ui.panelBg.setTouchEnable(true)
    ui.panelBg.loadOutPic(`resources/ui/treasureLotteryPanel/treasureLotteryPanel-${scene}.jpg`)
    ui['poster/title'].loadOutPic(`resources/ui/outPic/${title}.png`)
    ui['ring/middle'].setSkin(this.getUrlFromPanelAltas(middle))
    ui['luck/bar'].setBarLabel(ui['luck/barLabel'])
    this.countDown = countDownOn(ui['poster/timeLabel'], TimeFormat.twoUnits)
    addMoneyBar(ui.ticketMoney, this.theme.ticket, () => this.onAddBtnClick())
    new MoneyItem(ui.goldMoney).setInfo(PayType.Gold)
    ui.ruleBtn.addTouchCallBack(this.onRuleClick, this)
    ui['ring/replaceBtn'].addTouchCallBack(this.openChooser, this)
    ui['tickets/icon'].addTouchCallBack(() => managerHub.tipsManager.showItemTip(ItemInfo.of(this.ticket, this.owned)))
    this.pairButtons = drawButtonPair(ui.oneBtn, ui.manyBtn)
    ui.oneBtn.addTouchCallBack(() => this.draw(this.price))
    ui.manyBtn.addTouchCallBack(() => this.draw(batchCount(this.owned)))
  }

  override initEvent(): void {
    this.listen(dataHub.treasureLotteryInfo, EventType.TreasureLottery_UpdateInfo, this.updateView)
    this.listen(dataHub.treasureLotteryInfo, EventType.TreasureLottery_UpdateBigAward, this.updateBigAwardView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateTickets)
  }

  override resetView(): void {
    this.updateView()
  }

  private get activity() {
    return dataHub.activityInfo.getActivityInfoByType(this.theme.activityType)
  }

  private get find(): FindTemplateInfo | null {
    const { findTemplateList: finds } = configHub
    return this.activity ? finds.getTemp(finds[this.theme.findTempType], this.activity.value) : null
  }

  private get ticket(): number {
    return this.find?.need_items[0] ?? this.theme.ticket
  }

  /** Tickets for one draw. */
  private get price(): number {
    return this.find?.need_items[1] ?? 1
  }

  private get owned(): number {
    return dataHub.itemInfoList.getItemCount(this.ticket)
  }

  updateView(): void {
    const { ui, activity, find } = this
    const { activityType } = this.theme
    this.updateBigAwardView()
    this.updateTickets()
    if (!activity || !find) return
    ui['luck/bar'].setPercentNum(dataHub.treasureLotteryInfo.getTreasureLuckValue(activityType), find.fixAwardTimes)
    const prizes = find.getShowAward(activityType, dataHub.selfPlayerInfo.createRoleDay ?? 1)
    for (const i of CELLS) showLines(ui[`ring/item${i}`], [prizes[i] ?? null], TreasureLotteryItem, 130)
    this.countDown.start(activity.endTime - now(), null, this.closePanel, null, this)
  }

  private updateTickets(): void {
    const { ui, owned } = this
    for (const icon of [ui['oneBtn/icon'], ui['manyBtn/icon'], ui['tickets/icon']]) showItemIcon(icon, this.ticket)
    ui['tickets/countLabel'].setString(owned)
    ui['oneBtn/costLabel'].setString(this.price)
    ui['manyBtn/costLabel'].setString(batchCount(owned))
    ui.manyBtn.setString(text(ShopsText.huntTimes, batchCount(owned)))
    ui.manyBtn.setReddot(owned >= MANY_TICKETS)
    this.pairButtons(batchCount(owned) === this.price)
  }

  updateBigAwardView(): void {
    const { ui } = this
    const prize = this.activity && dataHub.treasureLotteryInfo.getReplaceBigAward(this.theme.activityType).bigAwardInfo
    const cell = showItem(ui['ring/prizePos'], prize ?? null)
    if (prize) cell.addTouchCallBack(this.openChooser, this)
    ui['ring/prizeLabel'].setString(prize?.getItemName() ?? '')
    ui['ring/replaceBtn'].setVisible(!!prize)
  }

  private openChooser(): void {
    this.showPanel(P.wishBigAwardPanel, [this.theme.activityType])
  }

  private draw(count: number): void {
    if (this.find && dataHub.itemInfoList.isItemEnough(this.ticket, count, true))
      managerHub.treasureLotteryMessageSender.sendTreaSureLottery(this.theme.activityType, count)
  }

  private onRuleClick(): void {
    const rule = configHub.conditionTemplateList.getTreasureLotteryRule(this.theme.activityType, this.activity?.value ?? 0)
    if (rule) this.showPanel(P.playerRullerPanel, { desc: text(rule.desId), title: text(ShopsText.treasureRulesTitle) })
  }

  private onAddBtnClick(): void {
    const gifts = pagesIn(this.panelInfo!.groupId!).find(({ kind }) => kind === 'packs')
    if (gifts && dataHub.activityInfo.getSysOpen(this.theme.activityType)) this.showPanel(gifts.page)
  }
}

export class MountsActLotteryPanel extends TreasureLotteryPanel {
  protected readonly theme: Theme = {
    activityType: A.Type_MountTreasure,
    findTempType: 'Type_MountTreasure',
    ticket: I.Mount_TreasureLottery_ID,
    pictures: ['JLBKJMBT03', 'middle3', 'mount'],
  }
}

export class WingActLotteryPanel extends TreasureLotteryPanel {
  protected readonly theme: Theme = {
    activityType: A.Type_WingTreasure,
    findTempType: 'Type_WingTreasure',
    ticket: I.Wing_TreasureLottery_ID,
    pictures: ['JLBKJMBT02', 'middle3', 'wing'],
  }
}

export class ElfActLotteryPanel extends TreasureLotteryPanel {
  protected readonly theme: Theme = {
    activityType: A.Type_ElfTreasure,
    findTempType: 'Type_ElfTreasure',
    ticket: I.Elf_TreasureLottery_ID,
    pictures: ['JLBKJMBT01', 'middle1', 'elf'],
  }
}
