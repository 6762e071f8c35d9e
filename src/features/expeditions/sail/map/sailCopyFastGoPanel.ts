/*
 * Shows a row for each pirate passed in, with his stars and a button that moves the ship to him.
 * The rows draw from the shared sail data. A tap calls `goWay` and closes the panel, or shows a
 * hint if the pirate can't be reached yet.
 */
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ExpeditionsText } from '../../expeditionsText.table'
import type { SailPirateTemplateInfo } from '../sailPirateTemplateList'
import { isInReach, metAgainst } from '../sailProgress'
import { lightStars, THREE } from '../sailWidgets'

type View = typeof import('./sailCopyFastGoPanel.view').default
type Params = PanelParams['sailCopyFastGoPanel']

/**
 * Either condition is enough. While there is no `currentShipList`, `isInReach` decides alone.
 */
const canGoTo = (pirateIndex: number) => dataHub.sailInfo.currentShipList?.has(pirateIndex) || isInReach(pirateIndex)

class SailCopyFastGoItemView extends rowsIn<View>('sailCopyFastGoPanel').itemView<SailPirateTemplateInfo> {
  override initUI(): void {
    this.ui.goBtn.addTouchCallBack(this.go, this)
  }

  override resetView(): void {
    const { pirate_index } = this.data
    this.ui.gateLabel.setStringById(SharedText.gate, pirate_index)
    lightStars(
      THREE.map(i => this.ui[`star${i}`]),
      metAgainst(pirate_index).length,
    )
    // Gray is a matter of looks here: `go` tests the same condition again when tapped, and that is
    // what brings up the hint.
    this.ui.goBtn.setGray(!canGoTo(pirate_index))
  }

  private go(): void {
    if (canGoTo(this.data.pirate_index)) {
      dataHub.sailInfo.goWay(this.data.pirate_index, false)
      managerHub.uiManager.closePanel(PanelId.sailCopyFastGoPanel)
    } else managerHub.tipsManager.showFloatDesc(ExpeditionsText.notSailedHere)
  }
}

/** The pirates of a copy, each with a way straight to him. */
export class SailCopyFastGoPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override setParams(pirates: Params): void {
    super.setParams(pirates)
    this.ui.content.setRows(pirates, SailCopyFastGoItemView)
  }
}
