import { EventType } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { drawRowCard } from '#ui/kit/rowCard'
import { BasePanel } from '#ui/panels/basePanel'
import { drawDuanBadge } from '../../widgets/ladderWidgets'
import type { IslandWarAwardTemplateInfo } from '../islandWarAwardTemplateList'
import { AWARD_STEP, addAwardCells, CLAIM_GLOW } from './islandwarWidgets'

type View = typeof import('./islandwarDuanAwardPanel.view').default

const ROW_HEIGHT = 134
const ALL_AWARDS = 0
/** The glow is behind the cell, so that it does not cover the count. */
const GLOW_SCALE = 1.1

class IslandwarDuanAwardItemView extends rowsIn<View>('islandwarDuanAwardPanel').itemView<IslandWarAwardTemplateInfo> {
  private cells: ItemGrid[] = []
  private glows: (EffectObj2D | null)[] = []

  override initUI(): void {
    const { ui, data: award } = this
    const [duanLevel] = award.conditions
    const duan = configHub.islandWarDuanLevelTemplateList.getTemp(duanLevel)
    drawDuanBadge(ui.icon, ui.iconLabel, duan)
    if (duan) ui.numLabel.setString(`${duan.duanMinScore}-${duan.duanMaxScore}`)
    this.cells = addAwardCells(ui.cellPos, award)
    for (const cell of this.cells) cell.addTouchCallBack(() => this.onCell(cell))
    this.listen(dataHub.islandwarInfo, EventType.Islandwar_Duan_Award_Update, this.resetView)
  }

  override resetView(): void {
    const { ui, data: award } = this
    const { effect, centre } = CLAIM_GLOW
    const isClaimable = dataHub.islandwarInfo.canClaimDuanAward(award)
    const isClaimed = dataHub.islandwarInfo.myHasGetIds.includes(award.id)
    drawRowCard(ui, isClaimable, isClaimed)
    ui.stateLabel.setStringById(isClaimable ? SharedText.claimable : isClaimed ? SharedText.claimed : SharedText.notReached)
    ui.stateLabel.setColor(isClaimable ? '#3f9a22' : '#a0703f')
    for (const cell of this.cells) cell.setSelect(isClaimed, true)
    for (const glow of this.glows) glow?.dispose()
    this.glows = (isClaimable ? this.cells : []).map((_, i) =>
      ui.glowPos.spawnEffect(effect, centre + AWARD_STEP * i, centre, GLOW_SCALE),
    )
  }

  private onCell(cell: ItemGrid): void {
    if (dataHub.islandwarInfo.canClaimDuanAward(this.data)) managerHub.islandwarMessageSender.sendGetDuanAward(this.data.id)
    else cell.showTip()
  }
}

/** The award of each duan, the highest first. */
export class IslandwarDuanAwardPanel extends BasePanel<View, readonly IslandWarAwardTemplateInfo[]> {
  override initUI(): void {
    this.initFrame('panelBg', 'DTSKDtips01dagban')
    this.ui.btn.addTouchCallBack(() => managerHub.islandwarMessageSender.sendGetDuanAward(ALL_AWARDS))
  }

  override initEvent(): void {
    this.listen(dataHub.islandwarInfo, EventType.Islandwar_Duan_Award_Update, this.updateButton)
  }

  override setParams(awards: readonly IslandWarAwardTemplateInfo[]): void {
    super.setParams(awards)
    const { content } = this.ui
    const best = dataHub.islandwarInfo.myBestDuanLevel ?? Number.POSITIVE_INFINITY
    const ahead = awards.filter(({ conditions: [duan] }) => duan > best).length
    content.setRows(awards, IslandwarDuanAwardItemView)
    if (ahead > 1) content.jumpToPos(0, (ahead - 1) * ROW_HEIGHT)
    this.updateButton()
  }

  private updateButton(): void {
    const canClaim = this.params.some(award => dataHub.islandwarInfo.canClaimDuanAward(award))
    this.ui.btn.setGray(!canClaim)
    this.ui.btn.setTouchEnable(canClaim)
  }
}
