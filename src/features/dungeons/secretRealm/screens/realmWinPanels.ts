import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { CopyWinPanel, type WinRules } from '../../shared/copyWinPanel'
import { realmTop } from '../realmRules'

const FIRST_ROW = { count: 2, x: 7 }
const SECOND_ROW = { x: 80, shift: 73 }
const STEP = 156
/** How far the buttons move down to make room for the second row. */
const BUTTON_DROP = 28

const nextFloor = () => dataHub.shiKongMiJingInfo.getNextFloorId()
const isOffered = () => nextFloor() < realmTop()

/** After a floor with at most two awards: the next button fights on at once. */
export class ShiKongMiJingWinTwoPanel extends CopyWinPanel {
  protected readonly rules: WinRules = { next: { isOffered, take: () => managerHub.shiKongMiJingMessageSender.sendFight() } }
}

/** After a boss floor, whose extra awards have a row of their own: the next button shows the next floor. */
export class ShiKongMiJingWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = {
    next: { isOffered, take: () => managerHub.uiManager.showPanel(PanelId.shiKongMiJingInfoPanel, [nextFloor()]) },
  }

  override updateView(): void {
    for (const cell of this.awardCells) cell.dispose()
    const awards = this.awardList ?? []
    const extras = awards.length - FIRST_ROW.count
    const extraLayer = this.findChild('extraLayer/awardLayer') ?? undefined
    const extraLeft = SECOND_ROW.x - (extras - 1) * SECOND_ROW.shift
    this.awardCells = awards.map((award, i) =>
      i < FIRST_ROW.count
        ? this.createAwardCell(award, FIRST_ROW.x + i * STEP, 0)
        : this.createAwardCell(award, extraLeft + (i - FIRST_ROW.count) * STEP, 0, extraLayer),
    )
    this.findChild('extraLayer')?.setVisible(extras > 0)
    this.renew()
  }

  override renew(): void {
    this.showNext(isOffered(), BUTTON_DROP)
  }
}
