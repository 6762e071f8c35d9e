import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { TaskId } from '#features/profile/mission/taskType.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { showLines } from '#ui/kit/showLines'
import { BasePanel } from '#ui/panels/basePanel'
import { ShopsText } from '../../shopsText.table'
import { heroOf } from './heroCards'

type View = typeof import('./customTenDrawPanel.view').default

const SLOTS = [1, 2, 3] as const
/** Item shown in an empty slot. */
const UNKNOWN_HERO = 1201018
const BUTTONS = {
  canKeep: { textId: ShopsText.takeGroup, skin: 'btn_btn202', color: '#314034', rim: '#dcffb0' },
  drawn: { textId: SharedText.awardPreview, skin: 'btn_btn201', color: '#532f15', rim: '#fff0b4' },
  empty: { textId: ShopsText.freeTenDraw, skin: 'btn_btn202', color: '#314034', rim: '#dcffb0' },
} as const

class CustomTenDrawCellItem extends rowsIn<View>('customTenDrawPanel').cellItem<ItemInfo> {
  override resetView(): void {
    const { ui, data } = this
    const cell = showItem(ui.gridPos, data)
    cell.setCountHide()
    if (data.tempId !== UNKNOWN_HERO)
      cell.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.handBookInfoPanel, [heroOf(data)]))
    ui.nameLabel.setString(data.getItemName())
    ui.nameLabel.setQuaityColor(data.getQuality(), true, true)
  }
}

/** Three slots of ten free draws. The player keeps one of them at the next reward gate. */
export class CustomTenDrawPanel extends BasePanel<View> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    for (const slot of SLOTS) this.ui[`btn${slot}`].addTouchCallBack(() => this.onSlotClick(slot))
    const task = configHub.taskTemplateList.getInfo(TaskId.OpenCustomTenDraw_Id)
    if (task) managerHub.missionMessageSender.sendClientFinish(task.condition, task.needId)
  }

  override initEvent(): void {
    this.listen(dataHub.customTenDrawInfo, EventType.CustomTenDraw_Info, this.resetView)
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.resetView)
  }

  override resetView(): void {
    const draws = dataHub.customTenDrawInfo
    const gate = draws.getNextGetRewardGate()
    this.ui.gateLabel.setStringById(
      dataHub.selfPlayerInfo.currentGateId < gate ? ShopsText.takeGroupFromGate : ShopsText.gateReachedTakeGroup,
      gate,
    )
    for (const slot of SLOTS) {
      const first = draws.getDrawList(slot - 1)?.[0]
      const { textId, skin, color, rim } = !first ? BUTTONS.empty : draws.isCanGetReward() ? BUTTONS.canKeep : BUTTONS.drawn
      const button = this.ui[`btn${slot}`]
      showLines(this.ui[`cell${slot}`], [first ?? ItemInfo.of(UNKNOWN_HERO)], CustomTenDrawCellItem, 196)
      button.setString(text(textId))
      button.setCommonSkin(skin)
      button.setColor(color)
      this.ui[`btn${slot}/label`].setOutLine(rim, 5)
    }
  }

  private onSlotClick(slot: number): void {
    const draws = dataHub.customTenDrawInfo
    const isAllTaken =
      draws.getIsGetReward() && draws.getNextGetRewardGate() === configHub.customTenDrawTemplateList.getGateList().at(-1)
    if (!draws.getDrawList(slot - 1)?.length) managerHub.customTenDrawMessageSender.sendCustomDraw(slot)
    else if (!isAllTaken) this.showPanel(PanelId.customTenRewardPanel, slot - 1)
  }

  override dispose(): void {
    dataHub.customTenDrawInfo.checkTenRedDot()
    super.dispose()
  }
}
