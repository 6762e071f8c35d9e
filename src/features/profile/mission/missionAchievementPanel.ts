/*
 * Shows the achievement tasks and a bar towards the next unclaimed box. Task updates refresh only
 * the list; the bar is recalculated when the view is reset and when the award window closes, so it
 * moves after the player has seen the award. Both parts read the shared `missionInfoList`.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { ProfileText } from '../profileText.table'
import { MissionDailyItemView } from './missionDailyItemView'
import { ScoreBar } from './scoreBar'
import type { TaskActiveTemplateInfo } from './taskActiveTemplateList'
import { TaskType } from './taskType.table'

type View = typeof import('./missionAchievementPanel.view').default

const TYPE = TaskType.Achievement_Type
const BAR_EFFECT = 500038

const tasks = () => dataHub.missionInfoList.getInfoListByType(TYPE)

/** The achievements, below the progress bar to the next level's box. */
export class MissionAchievementPanel extends BasePanel<View> {
  private bar!: ScoreBar
  /**
   * Null until the first drawing, which sets the bar without running it.
   */
  private lastProgress: number | null = null
  private target: TaskActiveTemplateInfo | undefined
  private readonly boxGlow = new LastingEffect(500020, 62, 62, 1.5)

  override initUI(): void {
    const { ui } = this
    this.bar = new ScoreBar(ui.bar, ui.barEffect, ui.scoreLabel, BAR_EFFECT)
    ui.boxBtn.addTouchCallBack(this.onBoxClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.missionInfoList, E.Mission_Info_Update, () =>
      this.ui.itemList.setRows(tasks(), MissionDailyItemView, { scrollTo: 'same' }),
    )
    this.listen(managerHub.gameDispatcher, E.Panel_close, id => id === PanelId.getItemPanel && this.updateLevel())
  }

  override resetView(): void {
    this.ui.itemList.setRows(tasks(), MissionDailyItemView)
    this.updateLevel()
  }

  private updateLevel(): void {
    const { ui } = this
    const { score = 0, claimedScore = 0, hasClaimable = false } = dataHub.missionInfoList.getActiveInfoByType(TYPE) ?? {}
    const rows = configHub.taskActiveTemplateList.getListByType(TYPE)
    // The search relies on rows in rising order of score. With boxes at 30 and 55 and a claimed
    // score of 30, the index is 1, the floor 30 and the goal 55, so a score of 30 fills 0 of 25.
    const unclaimed = rows.findIndex(row => row.score > claimedScore)
    // When every box is claimed, the last one is shown with a full bar.
    const index = unclaimed < 0 ? rows.length - 1 : unclaimed
    this.target = rows[index]
    const [floor, goal] = [rows[index - 1]?.score ?? 0, this.target?.score ?? 0]
    const [progress, width] = [score - floor, goal - floor]
    const filled = Math.min(progress, width)

    // The index of the first unclaimed row equals the number of claimed boxes, which is shown as
    // the level.
    ui.levelLabel.setStringById(SharedText.levelWithColon, unclaimed < 0 ? rows.length : unclaimed)
    if (unclaimed < 0) ui.downLabel.setStringById(ProfileText.allBoxesOpened)
    else ui.downLabel.setStringById(ProfileText.pointsToBox, width - filled)
    if (this.lastProgress === null) this.bar.set(filled, width, `${score}/${goal}`)
    else this.bar.run(this.lastProgress, filled, width, `${score}/${goal}`)
    this.lastProgress = progress
    ui.boxBtn.setGray(!hasClaimable)
    this.boxGlow.showOn(ui.boxGlow, hasClaimable)
  }

  private onBoxClick(): void {
    // A claim names only the type, not a box. With nothing to claim, the tap previews the awards
    // of the target box.
    if (dataHub.missionInfoList.getActiveInfoByType(TYPE)?.hasClaimable) managerHub.missionMessageSender.sendActiveAward(TYPE)
    else if (this.target) this.showPanel(PanelId.previewAwardPanel, [this.target.awardList])
  }
}
