import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HeadItem } from '#ui/widgets/headItem'
import { goldPicture } from '#ui/widgets/textPictures'
import { SocialText } from '../../socialText.table'
import { earlyCollectionCost, foodOf } from '../catRules'
import { Collection } from '../messages'
import type { RobCatFoodMyItemInfo } from '../robCatFoodInfos'
import { checkDayLimit, costColor, READY, sendCollection, showFood, showFoodAwards } from './foodParts'

type View = typeof import('./myCatFoodInfoPanel.view').default

const GIVE_UP = '舍弃猫粮后将会放弃该猫粮，无法获得收益，且体力不返还，是否确定舍弃？'

/** A food that the player guards. It can be collected, finished at once for gold, or given up. */
export class MyCatFoodInfoPanel extends BasePanel<View, RobCatFoodMyItemInfo> {
  private clock!: CountDownUtil

  private get remaining(): number {
    return this.params.endTime - now()
  }

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    new HeadItem(ui['userLayer/headPos']).setSelfHead()
    this.clock = countDownOn(ui['userLayer/timeLabel'], TimeFormat.hours, 0, SharedText.timeLeft)
    ui['btnLayer/getBtn'].addTouchCallBack(this.collect, this)
    ui.giveUpBtn.addTouchCallBack(() => managerHub.tipsManager.showDialogTip(GIVE_UP, () => this.finish(Collection.giveUp)))
  }

  override initEvent(): void {
    this.listen(dataHub.catHourseInfo, EventType.RobCatFood_MyInfo_Update, this.followSlot)
  }

  override setParams(slot?: RobCatFoodMyItemInfo | null): void {
    super.setParams(slot)
    const { ui } = this
    const { quality } = this.params
    ui.titleLabel.setString(foodOf(quality)?.name ?? '')
    ui['userLayer/nameLabel'].setClippedString(dataHub.selfPlayerInfo.nick)
    showFood(ui['userLayer/gridPos'], quality)
    showFoodAwards(ui['awardLayer/itemList'], quality)
    this.updateTime()
  }

  /** Another player may take the food while this panel is open. */
  private followSlot(): void {
    this.params = dataHub.catHourseInfo.robMyItemInfos.get(this.params.quality) ?? this.params
    if (this.params.holdsFood) this.updateTime()
    else this.closePanel()
  }

  private updateTime(): void {
    const { remaining, clock } = this
    if (remaining > 0) clock.start(remaining, this.updateCost, this.updateTime, null, this)
    else {
      clock.start(0)
      this.ui['userLayer/timeLabel'].setString(READY)
      this.updateCost()
    }
  }

  private updateCost(): void {
    const { ui, remaining } = this
    const cost = earlyCollectionCost(remaining)
    ui['btnLayer/icon'].setVisible(remaining > 0)
    ui['btnLayer/costLabel'].setString(remaining > 0 ? cost : '')
    ui['btnLayer/costLabel'].setColor(costColor(dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(PayType.Gold) >= cost))
    ui['btnLayer/getBtn'].setString(text(remaining > 0 ? SocialText.collectNow : SocialText.collect))
  }

  private collect(): void {
    if (!checkDayLimit(this.params)) return
    const question = text(SocialText.finishFoodQuestion, goldPicture() + earlyCollectionCost(this.remaining))
    if (this.remaining > 0) managerHub.tipsManager.showDialogTip(question, () => this.collectEarly())
    else this.finish(Collection.collect)
  }

  private collectEarly(): void {
    const cost = earlyCollectionCost(this.remaining)
    if (dataHub.selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, cost, true)) this.finish(Collection.early)
  }

  private finish(kind: number): void {
    sendCollection(this.params, kind)
    this.closePanel()
  }
}
