import type { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { awardOf, BLOCK, isClaimed, tripRows, tripScore } from './tripRules'

type View = typeof import('./adventureTripAwardPanel.view').default

const GROUP = BLOCK / 2
const APPEAR_MS = 500

/** Five awards; every second group ends with a big one. */
class AdventureTripAwardItem extends rowsIn<View>('adventureTripAwardPanel').item<TaskActiveTemplateInfo[]> {
  override initUI(): void {
    const { ui, data: rows } = this
    ui.titleLabel.setString(`目标：${rows[0].score}-${rows.at(-1)!.score}`)
    for (const node of [ui.bigBg, ui.bigMark]) node.setVisible(this.index % 2 === 1)
    ui.itemList.setItems(rows.map(awardOf), { setup: (cell, _, i) => cell.setSelect(isClaimed(rows[i]), true) })
    this.setAnchor(0.5, 0.5)
    this.playAlphaAnim(0.5, 1, APPEAR_MS)
    this.playScaleAnim(0.8, 1, APPEAR_MS)
  }
}

/** All awards of the trip, as they stand when the panel opens. */
export class AdventureTripAwardPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    const rows = tripRows()
    const groups = Array.from({ length: Math.ceil(rows.length / GROUP) }, (_, i) => rows.slice(i * GROUP, (i + 1) * GROUP))
    const next = groups.findIndex(group => !group.every(isClaimed))
    this.initFrame('bg', 'closeBtn')
    ui.scoreLabel.setString(tripScore().score)
    ui.itemList.setRows(groups, AdventureTripAwardItem, { scrollTo: Math.max(next, 0) })
  }
}
