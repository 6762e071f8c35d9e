/*
 * Shows a place at its present level beside the next one, and passes the raise on to raiseQuality
 * once the player confirms. The parameters are a tuple of place, level and hero id, where level is
 * the present one.
 */
import { configHub } from '#hubs'
import type { EquipGrid } from '#ui/cells/equipGrid'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { raiseQuality } from './equipActions'
import { addEquipCell, showEquipName } from './equipCell'

type View = typeof import('./equipUpQualityPanel.view').default
type Params = PanelParams['equipUpQualityPanel']

const SIDES = ['now', 'next'] as const

/** Asks before the level that raises the quality of a place. */
export class EquipUpQualityPanel extends BasePanel<View, Params> {
  private cells: EquipGrid[] = []

  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.cells = SIDES.map(side => addEquipCell(this.ui[`${side}/cell`]))
    this.ui.cancelBtn.addTouchCallBack(this.closePanel, this)
    this.ui.okBtn.addTouchCallBack(this.confirm, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    if (!params) return
    const [place, level] = params
    // The index doubles as the step in level: at level 20, now shows 20 and next shows 21. A side
    // without level info is skipped.
    for (const [above, side] of SIDES.entries()) {
      const info = configHub.equipTemplateList.getLevelInfo(place, level + above)
      if (!info) continue
      // Only the first property is shown; a level may have none, and then the label is emptied.
      const [property] = info.getProperty()
      this.cells[above].setItemInfo(place, info.level)
      showEquipName(this.ui[`${side}/nameLabel`], info)
      this.ui[`${side}/propLabel`].setString(property ? `${property.getName()}+${property.getValue()}` : '')
    }
  }

  private confirm(): void {
    const [place, level, heroId] = this.params
    raiseQuality(heroId, place, level)
    this.closePanel()
  }
}
