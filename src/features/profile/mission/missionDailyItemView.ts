/*
 * Draws one row of a task list and hands taps on its button to the shared task button code. A
 * redraw first fills in what suits any task, stops there if the task is not open, and otherwise
 * adds awards, progress and button. The award cells are kept between redraws and rebuilt only when
 * the template changes.
 */
import { ItemId } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import { ProfileText } from '../profileText.table'
import { type MissionItemInfo, TaskState } from './missionInfoList'
import { drawTaskButton, runTaskButton } from './taskButton'
import type { TaskTemplateInfo } from './taskTemplateList'
import { TaskType } from './taskType.table'

type View = typeof import('./missionDailyPanel.view').default

const CELL = { scale: 0.6, step: 92, gap: 4 }

/** One task with its awards, progress and button. Its pictures are in the sheet of `missionDailyPanel`. */
export class MissionDailyItemView extends rowsIn<View>('missionDailyPanel').itemView<MissionItemInfo> {
  private cells: ItemGrid[] = []
  private activeCell: ItemGrid | null = null
  /** The task whose awards the cells show. */
  private cellsOf: TaskTemplateInfo | null = null

  override initUI(): void {
    // Reads `this.data` at the time of the tap, so the button acts on the task that the row holds
    // then.
    this.ui.btn.addTouchCallBack(() => runTaskButton(this.data))
  }

  setTempInfo(task: MissionItemInfo): void {
    this.setData(task)
  }

  override resetView(): void {
    const { ui, data: task } = this
    const { template } = task
    const state = task.getState()
    // A task without a template counts as not open, so the code after the early return can rely on
    // a template.
    const isOpen = template !== null && task.isOpen()
    const isClaimed = state === TaskState.claimed
    ui.titleLabel.setString(template?.titleStr ?? '')
    drawRowCard({ bg: ui.bg, cover: ui.mask }, isOpen && state === TaskState.claimable, !isOpen || isClaimed)
    for (const node of [ui.lock, ui.notOpenLabel]) node.setVisible(!isOpen)
    ui.notOpenLabel.setStringById(template ? SharedText.opensAtGate : ProfileText.notOpenYet, template?.need_gate)
    for (const node of [ui.progressLayer, ui.btn, ui.awardLayer, ui.descLabel]) node.setVisible(isOpen)
    ui.achievementLayer.setVisible(isOpen && template.type === TaskType.Achievement_Type)
    if (!isOpen) return

    if (template !== this.cellsOf) this.createCells(template)
    const shown = Math.min(task.count, template.needCount)
    ui.descLabel.setString(template.contentStr)
    ui['achievementLayer/nameLabel'].setStringById(ProfileText.achievementPoints)
    ui['achievementLayer/scoreLabel'].setString(template.active)
    ui['progressLayer/progressLabel'].setString(`${shortNumber(shown)}/${shortNumber(template.needCount)}`)
    ui['progressLayer/bar'].setPercentNum(shown, template.needCount)
    drawTaskButton(ui.btn, state)
    // Alpha is set for both cases, because a row that showed a claimed task may get an unclaimed
    // one.
    for (const node of [ui.titleLabel, this.activeCell]) node?.setAlpha(isClaimed ? 0.5 : 1)
  }

  private createCells(template: TaskTemplateInfo): void {
    // Day tasks show their points as an extra first cell.
    const points = template.type === TaskType.Day_Type ? [ItemInfo.of(ItemId.MISSION_ACTIVE_TEMPLATE_ID, template.active)] : []
    for (const cell of this.cells) cell.dispose()
    this.cellsOf = template
    const items = [...points, ...template.awardList]
    this.cells = items.map((item, i) => addItem(this.ui.awardLayer, item, CELL.scale, i * CELL.step))
    // Puts the points box behind the last cell: with the award layer at x = 20 and two cells, 20 +
    // 2 * 92 + 4 = 208.
    this.ui.achievementLayer.setPosition(this.ui.awardLayer.getPosition().x + this.cells.length * CELL.step + CELL.gap)
    this.activeCell = points.length > 0 ? this.cells[0] : null
  }
}
