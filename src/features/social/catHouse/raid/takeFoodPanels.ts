import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { powerText } from '#core/text/sharedTexts'
import { now } from '#core/time/systemDateInfo'
import { DefenceTeam } from '#features/ladders/widgets/defenceTeam'
import { dataHub, managerHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HeadItem } from '#ui/widgets/headItem'
import type { Layout } from '#view'
import { foodOf, raidLimits } from '../catRules'
import type { RobCatFoodItemInfo } from '../robCatFoodInfos'
import { checkTickets, costColor, showFood, showFoodAwards } from './foodParts'

type GetView = typeof import('./getCatFoodInfoPanel.view').default
type RobView = typeof import('./robCatFoodInfoPanel.view').default
type SharedNodes = Layout<GetView['entries'] & RobView['entries']>

const LINE_UP = UpBattleType.RobCatFoodBattle

/** A food of the list with its awards. Its button opens the line-up; when that is confirmed, the raid is sent. */
abstract class TakeFoodPanel<V extends Layout> extends BasePanel<V, RobCatFoodItemInfo> {
  private get shared() {
    return (this as BasePanel as BasePanel<SharedNodes>).ui
  }

  override initUI(): void {
    ;(this as BasePanel as TakeFoodPanel<SharedNodes>).initFrame('bg', 'closeBtn')
    this.shared['btnLayer/getBtn'].addTouchCallBack(this.chooseLineUp, this)
  }

  override initEvent(): void {
    this.listen(dataHub.catHourseInfo, E.RobCatFood_Time_Update, this.updateCost)
    this.listen(dataHub.catHourseInfo, E.RobCatFood_Battle, this.sendRaid)
  }

  override setParams(food?: RobCatFoodItemInfo | null): void {
    super.setParams(food)
    const { quality } = this.params
    this.shared.titleLabel.setString(foodOf(quality)?.name ?? '')
    showFoodAwards(this.shared['awardLayer/itemList'], quality)
    this.updateCost()
    this.updateView(this.params)
  }

  protected abstract updateView(food: RobCatFoodItemInfo): void

  private updateCost(): void {
    const label = this.shared['btnLayer/costLabel']
    label.setString(raidLimits().ticketsNeeded)
    label.setColor(costColor(dataHub.catHourseInfo.hasTicketsToRaid))
  }

  private chooseLineUp(): void {
    if (dataHub.catHourseInfo.robMyItemInfos.get(this.params.quality)?.holdsFood)
      managerHub.tipsManager.showFloatTip('已占领该品质猫粮')
    else if (checkTickets()) {
      managerHub.commonMessageSender.sendHeroBattle(LINE_UP, new Map())
      this.showPanel(PanelId.heroBattleSelectPanel, [LINE_UP])
    }
  }

  private sendRaid(): void {
    const { foodId, quality, userId } = this.params
    const team = dataHub.heroInfoList.getBattleHeroMapByType(LINE_UP)
    managerHub.catHouseMessageSender.sendRobCatFoodBattle(foodId, quality, userId, team)
    this.closePanel()
  }
}

/** A food that no player guards. */
export class GetCatFoodInfoPanel extends TakeFoodPanel<GetView> {
  protected updateView({ quality, leftTime }: RobCatFoodItemInfo): void {
    const time = dataHub.systemDateInfo.secondsToDateString2(leftTime)
    showFood(this.ui.gridPos, quality)
    this.ui['timeLayer/timeLabel'].setString(`获取时间：<font color=#8cde33>${time}</font>`)
  }
}

/** A food that another player guards, with that player's heroes. */
export class RobCatFoodInfoPanel extends TakeFoodPanel<RobView> {
  private head!: HeadItem
  private team!: DefenceTeam
  private clock!: CountDownUtil

  override initUI(): void {
    super.initUI()
    this.head = new HeadItem(this.ui['userLayer/headPos'])
    this.team = new DefenceTeam(this)
    this.clock = countDownOn(this.ui['userLayer/timeLabel'], TimeFormat.hours, 0, SharedText.timeLeft)
  }

  protected updateView(food: RobCatFoodItemInfo): void {
    const { ui } = this
    this.head.setHeadInfo(food.headId, food.headBg, food.sex)
    ui['userLayer/nameLabel'].setClippedString(food.nick)
    ui.fightLabel.setString(powerText(food.fight))
    showFood(ui['userLayer/gridPos'], food.quality)
    this.clock.start(food.robTime - now())
    this.clock.updateLabel()
    for (const cell of this.team.show(food.heroList)) cell.setShowZhanEvent()
  }
}
