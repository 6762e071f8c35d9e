import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { text } from '#core/text/yuyanbaoManager'
import { HOUR_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { SocialText } from '../../socialText.table'
import { FOOD_QUALITIES, raidLimits } from '../catRules'
import { FoodState, RaidScreen } from '../messages'
import type { RobCatFoodItemInfo } from '../robCatFoodInfos'
import { RobCatFoodItem, RobCatFoodMyItem } from './raidItems'

type View = typeof import('./robCatFoodPanel.view').default

/** Positions by quality; the best food is on the left. */
const SLOT_PLACES = { 3: 'infoLayer/myItemPos1', 2: 'infoLayer/myItemPos2', 1: 'infoLayer/myItemPos3' } as const

/** The countdown shows no hours: a full one would read 00:00. */
const LONGEST_WAIT = HOUR_SEC - 1

const tellScreen = (flag: number) => managerHub.catHouseMessageSender.sendRobCatFoodTicketInfo(flag)

/** The foods that can be taken or robbed, above the player's three bowls. */
export class RobCatFoodTabView extends BasePanel<View> {
  private foods: RobCatFoodItemInfo[] = []
  private bowls: RobCatFoodMyItem[] = []
  private ticketClock!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    this.bowls = FOOD_QUALITIES.map(quality => {
      const bowl = new RobCatFoodMyItem(quality, () => this.scrollToQuality(quality))
      ui[SLOT_PLACES[quality]].addNode(bowl)
      return bowl
    })
    this.ticketClock = countDownOn(ui['infoLayer/timeLabel'], TimeFormat.minutes, 0, SocialText.energyBackIn)
    ui['infoLayer/addBtn'].addTouchCallBack(this.buyTickets, this)
    ui['infoLayer/tipsBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(SocialText.raidRules) }),
    )
    ui['infoLayer/recordBtn'].addTouchCallBack(() => this.showPanel(PanelId.robCatFoodLogsPanel))
    ui['infoLayer/recordBtn'].registerRedDotIds([RedDot.robCatFootBeiQiang], true)
  }

  override initEvent(): void {
    const info = dataHub.catHourseInfo
    this.listen(info, E.RobCatFood_List_Update, () => this.updateListView('same'))
    this.listen(info, E.RobCatFood_ListInfo_Update, this.updateCards)
    this.listen(info, E.RobCatFood_MyInfo_Update, this.updateBowls)
    this.listen(info, E.RobCatFood_Time_Update, this.updateTimeView)
  }

  override askServer(): void {
    tellScreen(RaidScreen.opened)
  }

  override setParams(): void {
    super.setParams()
    this.updateListView()
    this.updateBowls()
    this.updateTimeView()
  }

  private updateListView(scrollTo?: 'same'): void {
    this.foods = [...dataHub.catHourseInfo.robFoodList.values()]
      .filter(({ state, robTime }) => state === FoodState.free || (state === FoodState.held && robTime > now()))
      .sort((a, b) => b.quality - a.quality || a.state - b.state || a.fight - b.fight || a.foodId - b.foodId)
    this.ui['infoLayer/itemListView'].setRows(this.foods, RobCatFoodItem, { scrollTo })
  }

  private updateCards(foodIds: readonly number[]): void {
    for (const card of this.ui['infoLayer/itemListView'].getItems() as RobCatFoodItem[])
      if (foodIds.includes(card.data.foodId)) card.setData(card.data)
  }

  private updateBowls(): void {
    for (const bowl of this.bowls) bowl.setData(bowl.data)
  }

  private updateTimeView(): void {
    const { robTicketCount, robTicketTime } = dataHub.catHourseInfo
    const { mostTickets, ticketTime } = raidLimits()
    const wait = robTicketCount < mostTickets ? Math.min(robTicketTime + ticketTime - now(), LONGEST_WAIT) : 0
    this.ui['infoLayer/moneyLabel'].setString(`${robTicketCount}/${mostTickets}`)
    this.ticketClock.start(wait, null, () => this.ui['infoLayer/timeLabel'].setString(''), null, this)
  }

  private scrollToQuality(quality: number): void {
    const list = this.ui['infoLayer/itemListView']
    const index = this.foods.findIndex(food => food.quality === quality)
    if (index >= 0)
      list.jumpToPos(0, Math.min(list.getItemPosY(index), Math.max(list.getContentHeight() - list.getViewportHeight(), 0)))
  }

  private buyTickets(): void {
    if (dataHub.catHourseInfo.robTicketCount >= raidLimits().mostTickets)
      managerHub.tipsManager.showFloatDesc(SocialText.raidEnergyFull)
    else this.showPanel(PanelId.robCatFoodBuyTicketPanel)
  }

  override onDormancy(): void {
    tellScreen(RaidScreen.closed)
    super.onDormancy()
  }

  override dispose(): void {
    tellScreen(RaidScreen.closed)
    super.dispose()
  }
}
