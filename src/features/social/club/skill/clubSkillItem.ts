/*
 * Draws one skill group as a cell with its level, lock state and upgrade arrow. It redraws itself
 * on skill and money events, while the panel assigns its group and selection.
 */
import { EventType as E } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { canRaise, currentRow, lockOf } from './clubSkillRules'

export type SkillView = typeof import('./clubSkillPanel.view').default

/** Icon numbers by position of the cell. */
const ICONS = [2, 1, 5, 3, 4, 6]

/** The cell of a skill group. Its data is the group id. */
export class ClubSkillItem extends rowsIn<SkillView>('clubSkillPanel').item<number> {
  private isSelected = false

  override initUI(): void {
    // Set once, because the picture follows the position and not the group: index 0 shows
    // icon2.png.
    this.ui.icon.setSkin(`resources/ui/clubSkillPanel/clubSkillPanel/icon${ICONS[this.index]}.png`)
    this.listen(dataHub.clubSkillInfo, [E.Club_Skill_List, E.Club_Skill_Reset], this.resetView)
    this.listen(dataHub.selfPlayerInfo.moneyInfo, E.Player_Money_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: groupId } = this
    const row = currentRow(groupId)
    // A group id without a row, as for a spare place, hides the whole cell.
    this.setVisible(row !== null)
    if (!row) return
    const isLocked = lockOf(groupId) !== null
    ui.select.setVisible(this.isSelected)
    ui.lvLbl.setString(`Lv.${row.level}`)
    ui.mask.setVisible(isLocked || row.level === 0)
    ui.lock.setVisible(isLocked)
    ui.upLock.setVisible(!isLocked && row.level === 0)
    ui.upArrow.setVisible(canRaise(groupId))
  }

  setSelected(flag: boolean): void {
    this.isSelected = flag
    // Before the component exists the flag is just kept, and the next `resetView` applies it.
    if (this.component) this.resetView()
  }
}
