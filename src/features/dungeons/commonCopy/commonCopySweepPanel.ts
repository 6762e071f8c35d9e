import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import { spendTry } from './spendTry'

type View = typeof import('./commonCopySweepPanel.view').default

/** Shows what a sweep of the group's cleared difficulty brings, and asks for it. */
export class CommonCopySweepPanel extends BasePanel<View, number> {
  override initUI(): void {
    this.initFrame('bg1', 'closeBtn')
    this.ui.btn1.addTouchCallBack(this.closePanel, this)
    this.ui.btn2.addTouchCallBack(this.sweep, this)
  }

  override setParams(group?: number | null): void {
    super.setParams(group)
    const cleared = dataHub.commonCopyInfo.getPassIndex(this.params)
    const row = configHub.commonCopyTemplateList.getInfoByGateAndIndex(this.params, cleared)
    if (!row) return
    const [, least, most] = row.baseAwardScript
    const fixed = configHub.awardTemplateList.getPropsByStr(row.baseAwardStr, '|')
    const possible = row.sweepAwardStr.map(id => ItemInfo.of(id, 1)).sort((a, b) => b.getQuality() - a.getQuality())
    this.ui.titleLabel2.setString(` 扫荡难度${cleared}，收益如下（含概率奖励${least}-${most}件）`)
    this.ui.itemList.setItems([...fixed, ...possible], {
      align: 'center',
      setup: (cell, _item, index) => cell.setTipsIconSkin(index < fixed.length ? 'TYUIYSBQbide' : 'TYUIYSBQgailv'),
    })
  }

  private sweep(): void {
    const group = this.params
    spendTry(group, () => {
      managerHub.copyMessageSender.sendCommonCopySweeep(group, dataHub.commonCopyInfo.getPassIndex(group))
      this.closePanel()
    })
  }
}
