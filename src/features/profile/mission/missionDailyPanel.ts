/*
 * Shows the daily tasks under a score bar with six award boxes, which switches between the day and
 * the week. Only the bar follows the chosen `type`; the list holds day tasks in both cases.
 * Choosing a period and receiving a new score both end in `onScoreUpdate`, which redraws the bar
 * if the type matches and refreshes both red dots.
 */
import { EventType as E } from '#config/eventType.table'
import { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { MissionDailyItemView } from './missionDailyItemView'
import { ScoreBar } from './scoreBar'
import { TaskType as T } from './taskType.table'

type View = typeof import('./missionDailyPanel.view').default

const BOXES = [1, 2, 3, 4, 5, 6] as const
const BAR_EFFECT = 500037
const GLOW = { effect: 500001, centre: 44 }

const hasOpenBox = (type: number) => dataHub.missionInfoList.getActiveInfoByType(type)?.hasClaimable ?? false

/** The daily tasks, below the activity bar of the day or the week. */
export class MissionDailyPanel extends BasePanel<View> {
  private type: number = T.Day_Type
  /**
   * The score that the bar showed last. Null makes the next drawing set the bar at once.
   */
  private lastScore: number | null = null
  private bar!: ScoreBar
  private boxes: { cell: ItemGrid; glow: LastingEffect }[] = []

  override initUI(): void {
    const { ui } = this
    ui.downLabel.setString('每日0点刷新日常任务')
    this.bar = new ScoreBar(ui.bar, ui.barEffect, ui.scoreLabel, BAR_EFFECT)
    this.boxes = BOXES.map(i => {
      const cell = showItem(ui[`box${i}`], null)
      cell.addTouchCallBack(() => this.onBoxClick(cell))
      return { cell, glow: new LastingEffect(GLOW.effect, GLOW.centre, GLOW.centre) }
    })
    ui.dayBtn.addTouchCallBack(() => this.type !== T.Day_Type && this.select(T.Day_Type))
    ui.weekBtn.addTouchCallBack(() => {
      // Without this, a week score of 60 after a day score of 10 would run up from 10 as if points
      // had just been gained.
      this.lastScore = null
      this.select(T.Week_Type)
    })
    // Starts on the week only if it has a box to claim and the day has none.
    this.type = !hasOpenBox(T.Day_Type) && hasOpenBox(T.Week_Type) ? T.Week_Type : T.Day_Type
  }

  override initEvent(): void {
    this.listen(dataHub.missionInfoList, E.Mission_Info_Update, this.updateList)
    this.listen(dataHub.missionInfoList, E.Mission_ActiveAward_Update, this.onScoreUpdate)
  }

  /** The score may have changed while the tab was asleep, for example at midnight. */
  override resetView(): void {
    this.ui.itemList.setRows(dataHub.missionInfoList.getInfoListByType(T.Day_Type), MissionDailyItemView)
    this.select(this.type)
  }

  private updateList(): void {
    this.ui.itemList.setRows(dataHub.missionInfoList.getInfoListByType(T.Day_Type), MissionDailyItemView, { scrollTo: 'same' })
  }

  private select(type: number): void {
    this.type = type
    this.ui['dayBtn/selected'].setVisible(type === T.Day_Type)
    this.ui['weekBtn/selected'].setVisible(type === T.Week_Type)
    this.onScoreUpdate(type)
  }

  private onScoreUpdate(type: number): void {
    // An update of the other period leaves the bar alone but can still change a red dot.
    if (type === this.type) this.updateBar()
    this.ui.dayBtn.setReddot(hasOpenBox(T.Day_Type))
    this.ui.weekBtn.setReddot(hasOpenBox(T.Week_Type))
  }

  private updateBar(): void {
    const { ui, type, lastScore } = this
    const { score = 0, claimedScore = 0 } = dataHub.missionInfoList.getActiveInfoByType(type) ?? {}
    const most = configHub.taskActiveTemplateList.getMaxScoreByType(type)
    ui.activeTitle.setString(type === T.Day_Type ? '今日活跃度：' : '本周活跃度：')
    // Only a rise is animated: 10 to 60 runs, while 60 to 0 is set at once.
    if (lastScore !== null && score > lastScore) this.bar.run(lastScore, score, most, String(score))
    else this.bar.set(score, most, String(score))
    this.lastScore = score

    const rows = configHub.taskActiveTemplateList.getListByType(type)
    for (const i of BOXES) {
      const [row, place, { cell, glow }] = [rows[i - 1], ui[`box${i}`], this.boxes[i - 1]]
      place.setVisible(row !== undefined)
      ui[`boxLabel${i}`].setString(row?.score ?? '')
      // A type may have fewer rows than there are holders. The spare ones are hidden and their
      // labels emptied above.
      if (!row) continue
      const isClaimed = row.score <= claimedScore
      cell.setItemInfo(row.awardList[0] ?? null)
      cell.setSelect(isClaimed, true)
      // With a claimed score of 10 and a score of 45, the box at 10 is selected, one at 20 glows
      // and one at 50 does neither.
      glow.showOn(place, !isClaimed && row.score <= score)
    }
  }

  private onBoxClick(cell: ItemGrid): void {
    // The request carries only the type, so a tap on whichever box claims while one is open.
    if (hasOpenBox(this.type)) managerHub.missionMessageSender.sendActiveAward(this.type)
    else cell.showTip()
  }
}
