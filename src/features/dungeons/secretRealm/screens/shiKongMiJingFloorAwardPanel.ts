/*
 * Lists the boss floors with their awards and shows how far the player is from each. The panel
 * sorts the table's boss floors and hands them to the list; each row works out its own state from
 * the highest passed floor. The info event draws the list again, so progress that arrives while
 * the panel is open shows up.
 */
import { EventType } from '#config/eventType.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { configHub, dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { DungeonsText } from '../../dungeonsText.table'
import type { ShiKongMingJingTemplateInfo } from '../shiKongMingJingTemplateList'
import { AwardState, drawAwardState, tellWhyNot } from './awardRows'

type View = typeof import('./shiKongMiJingFloorAwardPanel.view').default

const passed = () => dataHub.shiKongMiJingInfo.getCurFloorId()

class ShiKongMiJingFloorAwardItem extends rowsIn<View>('shiKongMiJingFloorAwardPanel').item<ShiKongMingJingTemplateInfo> {
  private get state(): AwardState {
    return passed() >= this.data.id ? AwardState.claimed : AwardState.ahead
  }

  override initUI(): void {
    // The state is read at the touch, not here, so the answer fits the row's data and progress at
    // that moment.
    this.ui.btn.addTouchCallBack(() => tellWhyNot(this.state))
  }

  override resetView(): void {
    const { id, extraAwards } = this.data
    // With 7 floors passed, the row of floor 10 shows a coloured 7 before the 10; with 12 passed
    // it shows a plain 12, as the count is not capped.
    const reached = passed() < id ? `<font color=${OnPaper.short}>${passed()}</font>` : passed()
    this.ui.titleLabel.setStringById(DungeonsText.gatesPassedInAll, id)
    this.ui.progressLabel.setString(`（${reached}/${id}）`)
    this.ui.awardList.setItems(extraAwards, { align: 'center' })
    drawAwardState(this.ui, this.state)
  }
}

/** The awards of all boss floors, those not yet earned first. They are given by the fight, not claimed here. */
export class ShiKongMiJingFloorAwardPanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override initEvent(): void {
    this.listen(dataHub.shiKongMiJingInfo, EventType.ShikongMiJing_Info, this.resetView)
  }

  override resetView(): void {
    const behind = (row: ShiKongMingJingTemplateInfo) => Number(row.id < passed())
    // sort works in place, so it gets a copy. With 12 passed, floors 15 and 20 come before 5 and
    // 10.
    const rows = [...configHub.shiKongMingJingTemplateList.getEtraList()].sort((a, b) => behind(a) - behind(b) || a.id - b.id)
    this.ui.itemList.setRows(rows, ShiKongMiJingFloorAwardItem)
  }
}
