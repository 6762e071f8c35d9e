import { PanelId } from '#config/panels/panelId.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { SocialText } from '../../socialText.table'
import { foodOf } from '../catRules'
import { FoodState } from '../messages'
import type { RobCatFoodItemInfo, RobCatFoodMyItemInfo } from '../robCatFoodInfos'
import { checkDayLimit, checkTickets, READY, sendCollection, showFood } from './foodParts'

type View = typeof import('./robCatFoodPanel.view').default

const rows = rowsIn<View>('robCatFoodPanel')
const pictureOf = (name: string) => `resources/ui/robCatFoodPanel/robCatFoodPanel/${name}.png`
const slotOf = (quality: number) => dataHub.catHourseInfo.robMyItemInfos.get(quality)
const openSlot = (slot: RobCatFoodMyItemInfo) => managerHub.uiManager.showPanel(PanelId.myCatFoodInfoPanel, slot)

/** The card of a food in the raid's list. */
export class RobCatFoodItem extends rows.catFoodItem<RobCatFoodItemInfo> {
  private clock!: CountDownUtil

  private get isOwn(): boolean {
    return this.data.userId === dataHub.selfPlayerInfo.userId
  }

  override initUI(): void {
    const { timeLabel, getBtn, robBtn } = this.ui
    this.clock = countDownOn(timeLabel, TimeFormat.hours, 0, SocialText.harvestIn)
    getBtn.addTouchCallBack(() => checkTickets() && managerHub.uiManager.showPanel(PanelId.getCatFoodInfoPanel, this.data))
    robBtn.addTouchCallBack(this.rob, this)
  }

  override resetView(): void {
    const { ui, clock } = this
    const { quality, nick, fight, state, leftTime, robTime } = this.data
    const { name = '', needTime = 0 } = foodOf(quality) ?? {}
    const isFree = state === FoodState.free
    ui.bg.setSkin(pictureOf(`card${quality}`))
    ui.nameLabel.setString(name)
    showFood(ui.gridPos, quality)
    ui.nickLabel.setClippedString(nick || text(SocialText.foodFree))
    ui.fightLabel.setString(powerText(fight))
    ui.getBtn.setVisible(isFree)
    ui.robBtn.setVisible(!isFree)
    ui.robBtn.setGray(this.isOwn)
    ui.robBtn.setString(this.isOwn ? '已占领' : '可掠夺')
    clock.start(isFree ? 0 : robTime - now())
    const isBegun = leftTime > 0 && leftTime < needTime
    if (isFree) ui.timeLabel.setString(isBegun ? `${dataHub.systemDateInfo.secondsToDateString2(leftTime)}后收获` : '')
    else clock.updateLabel()
  }

  private rob(): void {
    const { foodId, userId, quality } = this.data
    const slot = slotOf(quality)
    if (this.isOwn) {
      if (slot?.holdsFood) openSlot(slot)
    } else if (checkTickets()) managerHub.catHouseMessageSender.sendRobCatFoodTarInfo(foodId, userId)
  }
}

/** The player's own bowl for one quality. */
export class RobCatFoodMyItem extends rows.myItem<number> {
  private clock!: CountDownUtil

  constructor(
    quality: number,
    private readonly showCards: () => void,
  ) {
    super(quality)
  }

  override initUI(): void {
    const { icon } = this.ui
    this.clock = countDownOn(this.ui['timeLayer/timeLabel'], TimeFormat.hours)
    icon.setSkin(pictureOf(`maoliang0${this.data}`))
    icon.setClickScale(true)
    icon.addTouchCallBack(this.onTap, this)
  }

  override resetView(): void {
    const { ui } = this
    const slot = slotOf(this.data)
    const held = slot?.holdsFood ? slot : null
    const secondsLeft = held ? held.endTime - now() : 0
    ui.countLabel.setString(`${slot?.isReceiveCount ?? 0}/${foodOf(this.data)?.dayTimes ?? 0}`)
    ui.icon.setGray(!held)
    ui.icon.setReddot(held !== null && secondsLeft <= 0 && !held.isAtDayLimit, 116, 20)
    ui.barBg.setVisible(held !== null)
    ui.bar.setVisible(held !== null)
    ui.timeLayer.setVisible(secondsLeft > 0)
    ui.stateLabel.setString(!held ? '暂未收集' : secondsLeft > 0 ? '收集中' : READY)
    this.fill()
    if (secondsLeft > 0) this.clock.start(secondsLeft, this.fill, this.resetView, null, this)
    else this.clock.hide()
  }

  private fill(): void {
    const secondsLeft = (slotOf(this.data)?.endTime ?? 0) - now()
    this.ui.bar.setPercent(1 - secondsLeft / (foodOf(this.data)?.needTime || 1))
  }

  private onTap(): void {
    const slot = slotOf(this.data)
    if (!slot?.holdsFood) {
      managerHub.tipsManager.showFloatTip('暂未收集该品质猫粮')
      this.showCards()
    } else if (now() < slot.endTime) openSlot(slot)
    else if (checkDayLimit(slot)) sendCollection(slot)
  }
}
