import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HudPart, type HudView } from './hudPart'

/** The button to the food buff, with the time left of an active buff. */
export class FoodBubble extends HudPart {
  private readonly bubble = this.ui['top/rukouqipao']
  private readonly countdown = countDownOn(this.ui['top/rukouqipaoLbl'], TimeFormat.clock)

  constructor(hud: TUINode<HudView>) {
    super(hud)
    this.bubble.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.gourmetSupplyPanel))
    // Systems can be opened by a gate or by a level.
    this.listen(dataHub.selfPlayerInfo, [EventType.Player_Level_Update, EventType.Gate_Update], this.checkSupplyEnter)
    this.listen(dataHub.gourmetSupplyInfo, EventType.GourmetSupply_Red, this.checkSupplyEnter)
    this.checkSupplyEnter()
  }

  private checkSupplyEnter(): void {
    this.bubble.setVisible(dataHub.gourmetSupplyInfo.isOpen())
    this.updateCatTime()
  }

  private updateCatTime(): void {
    const secondsLeft = dataHub.gourmetSupplyInfo.getLeftTime()
    this.bubble.setReddot(secondsLeft <= 0 && managerHub.redDotManager.getPopCountById(RedDot.gourmetSupply) > 0)
    if (secondsLeft > 0) this.countdown.start(secondsLeft, null, this.countdown.hide, undefined, this.countdown)
    else this.countdown.hide()
  }
}
