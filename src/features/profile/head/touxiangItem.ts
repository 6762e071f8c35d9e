import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { HeadItem } from '#ui/widgets/headItem'
import { FRAMES, HEADS, type LookKind } from './lookRules'

type View = typeof import('./touxiangTabView.view').default

export const CELLS_PER_ROW = 4
const CELL = { firstX: 63, step: 133, y: 2 }

/** Data of the picker that its cells need. */
export interface Picker {
  readonly kind: LookKind
  readonly selectedId: number | null
  select(id: number): void
}

const rows = rowsIn<View>('touxiangTabView')

/** One head or frame. */
class TouxiangItem extends rows.touxiangItem<{ picker: Picker; id: number }> {
  private head!: HeadItem

  override initUI(): void {
    this.head = this.own(new HeadItem(this.ui.headPos))
    this.addTouchCallBack(() => this.data.picker.select(this.data.id))
  }

  override resetView(): void {
    const { ui } = this
    const { picker, id } = this.data
    const { settingInfo, selfPlayerInfo: player } = dataHub
    const isHead = picker.kind === HEADS
    const canActivate = settingInfo.canHeadActive(id)
    const isLocked = settingInfo.getHeadState(id) < 0 && !canActivate
    this.head.setHeadInfo(isHead ? id : player.headId, isHead ? FRAMES.defaultId : id, player.userSex)
    ui.worn.setVisible(id === picker.kind.wornId())
    ui.unlock.setVisible(canActivate)
    ui.mask.setVisible(isLocked)
    ui.lock.setVisible(isLocked && !isHead)
    ui.selected.setVisible(id === picker.selectedId)
  }
}

export class TouxiangRowItem extends rows.rowItem<{ picker: Picker; ids: readonly number[] }> {
  private cells: TouxiangItem[] = []

  override initUI(): void {
    const { picker, ids } = this.data
    this.cells = ids.map((id, index) => {
      const cell = new TouxiangItem({ picker, id })
      this.addNode(cell)
      cell.setPosition(CELL.firstX + CELL.step * index, CELL.y)
      return cell
    })
  }

  updateCells(): void {
    for (const cell of this.cells) cell.setData(cell.data)
  }
}
