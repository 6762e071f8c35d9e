import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { ItemStateType } from '#config/items/itemStateType'
import { PanelId } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { HudPart, type HudView } from './hudPart'

const GLOW = 500100
const MATERIAL_BAG = 1
const BUTTON = { x: 125, fromBottom: 435, width: 94, height: 85 }
const TASK_BAR_X = { alone: 57, withButton: 97 }

function isSkipDue(): boolean {
  const { guideTemplateList, mainBattleTemplateList } = configHub
  const { currentGateId, fight } = dataHub.selfPlayerInfo
  const gate = currentGateId + 1
  return (
    currentGateId < mainBattleTemplateList.MaxGateId &&
    !guideTemplateList.checkHasGuideByGateId(gate) &&
    isSystemOpen(PanelId.skipGatePanel) &&
    fight >= configHub.monsterTemplateList.getPowerThreshold(gate)
  )
}

const hasSkipItem = (): boolean =>
  dataHub.itemInfoList
    .getItemList(MATERIAL_BAG)
    .some(item => item.count > 0 && ItemStateType.isGateSkip(item.template?.category_id ?? 0))

/** The button to skip gates that the team can easily win. It glows while the bag holds a skip scroll. */
export class SkipButton extends HudPart {
  private button: TUIImage | null = null
  private glow: EffectObj2D | null = null

  constructor(hud: TUINode<HudView>) {
    super(hud)
    this.listen(dataHub.selfPlayerInfo, EventType.Player_Info_Update, this.updateSkipBtnVisible)
    this.listen(dataHub.itemInfoList, EventType.Item_Gate_Skip_Update, this.gateSkipIconEffectUpdate)
  }

  updateSkipBtnVisible(): void {
    const isDue = isSkipDue()
    if (isDue) this.button ??= this.createButton()
    this.button?.setVisible(isDue)
    this.ui.taskLayer.setPosition(isDue ? TASK_BAR_X.withButton : TASK_BAR_X.alone)
    this.gateSkipIconEffectUpdate()
  }

  private createButton(): TUIImage {
    const button = managerHub.tCreator.createImage()
    button.setName('skipBtn')
    button.setSize(BUTTON.width, BUTTON.height)
    button.loadOutPic('resources/ui/outPic/nianyatongguan.png')
    button.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.skipGatePanel))
    // Placed below the icon groups, since they unfold over it.
    this.hud.addNode(button, this.ui.taskLayer.getOrder() + 1)
    button.component!.setEdges({ left: BUTTON.x, bottom: BUTTON.fromBottom - BUTTON.height })
    return button
  }

  private gateSkipIconEffectUpdate(): void {
    if (this.button?.getIsShow() && hasSkipItem()) this.glow ??= this.button.spawnEffect(GLOW, 44, 38)
    else {
      this.glow?.dispose()
      this.glow = null
    }
  }
}
