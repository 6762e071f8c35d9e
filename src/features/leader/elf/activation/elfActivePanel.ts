/*
 * Extends the elf tip with an activation cost and a button. The cost is the piece count for star 1
 * of the elf's quality, shown beside the number the player holds. A tap checks that cost again,
 * and only then sends the request, opens the reveal and closes this panel.
 */
import { PanelId } from '#config/panels/panelId.table'
import type { Point } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { centreRow } from '#ui/widgets/centreRow'
import { showCostIcon } from '../elfDrawing'
import { piecesFor } from '../elfRules'
import type { ElfTemplateInfo } from '../elfTemplateList'
import { ElfOperation } from '../messages'
import { ElfTipsPanel } from './elfTipsPanel'

const MIDDLE = 360

/** The tip of an inactive elf, with its cost and the button to activate it. */
export class ElfActivePanel extends ElfTipsPanel {
  /**
   * The inherited initUI reads this instead of 170, 840.
   */
  protected override readonly namePlace: Point = { x: 160, y: 770 }

  override initUI(): void {
    super.initUI()
    this.ui['content/btn'].setReddot(true)
    this.ui['content/btn'].addTouchCallBack(this.activate, this)
  }

  protected override draw(elf: ElfTemplateInfo): void {
    super.draw(elf)
    const { 'content/icon': icon, 'content/countLabel': label } = this.ui
    showCostIcon(icon, elf.oneItemId)
    label.setString(`${piecesFor(elf, 1) ?? 0}/${dataHub.itemInfoList.getItemCount(elf.oneItemId)}`)
    centreRow(MIDDLE, icon, label)
  }

  /** Opens the reveal at once, without waiting for the server's answer. */
  private activate(): void {
    const [template] = this.params
    // Without a row for star 1 the need is infinite, so no number of pieces can reach it. The
    // label shows 0 in that case.
    const need = piecesFor(template, 1) ?? Number.POSITIVE_INFINITY
    if (!dataHub.itemInfoList.isItemEnough(template.oneItemId, need, true)) return
    managerHub.elfMessageSender.sendData(ElfOperation.activate, template.id)
    this.showPanel(PanelId.elfNewGetPanel, { template })
    this.closePanel()
  }
}
