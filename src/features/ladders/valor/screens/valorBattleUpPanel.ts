import { configHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { drawDuanBadge } from '../../widgets/ladderWidgets'

type View = typeof import('./valorBattleUpPanel.view').default
type Params = PanelParams['valorBattleUpPanel']

/** Milliseconds after the opening. Frames would end too early on fast screens, which draw more of them while the panel loads. */
const [BURST_MS, CHANGE_MS] = [660, 830]

/** The old badge changes into the new one. A player without an old badge sees the new one at once. */
export class ValorBattleUpPanel extends BasePanel<View, Params> {
  private loop: EffectObj2D | null = null

  override setParams(params: Params): void {
    super.setParams(params)
    const [former, current] = params
    this.showDuan(former || current)
    this.startTimer(BURST_MS, this.burst)
    if (former) this.startTimer(CHANGE_MS, this.change)
  }

  private burst(): void {
    this.ui.burstPos.spawnEffect(configHub.valorBattleDuanTemplateList.getDuanUpEffectId())
  }

  private change(): void {
    this.showDuan(this.params[1])
  }

  private showDuan(duan: number): void {
    this.loop?.dispose()
    this.loop = this.ui.badgePos.spawnEffect(configHub.valorBattleDuanTemplateList.getDuanLoopEffectId(duan))
    drawDuanBadge(this.ui.badge, this.ui.duanLabel, configHub.valorBattleDuanTemplateList.getTemp(duan))
  }
}
