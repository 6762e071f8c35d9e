/*
 * Guides the player through the places of one custom pack. The panel works on the
 * MadeGiftPlaceInfo it is given: a tapped cell has its award written there, and redraws read the
 * current place and award back from it. btn1 goes on to the next place or, at the last one, sends
 * all choices and closes. Leaving earlier sends nothing.
 */
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { MadeGiftPlaceInfo } from '../offers/madeGiftInfo'
import { ShopsText } from '../shopsText.table'
import { showChoice } from './awardPlace'

type View = typeof import('./madeGiftChoosePanel.view').default

class ChoiceCell extends rowsIn<View>('madeGiftChoosePanel').item<{ awardId: number; panel: MadeGiftChoosePanel }> {
  override resetView(): void {
    const { awardId, panel } = this.data
    const isSelected = panel.params.getCurAwardId() === awardId
    const cell = showChoice(this.ui.gridPos, awardId)
    cell.setSelect(isSelected)
    // isSelected is fixed when the cell is drawn, so choose must redraw all cells after a change.
    // A tap on the selected award does nothing.
    cell.addTouchCallBack(() => isSelected || panel.choose(awardId))
    this.ui.selectBg.setVisible(isSelected)
  }
}

/** Lets the player choose an award for each place of a custom pack, and sends all choices at the end. */
export class MadeGiftChoosePanel extends BasePanel<View, MadeGiftPlaceInfo> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
    this.ui.btn1.addTouchCallBack(this.goOn, this)
    this.ui.btn2.addTouchCallBack(this.goBack, this)
  }

  override setParams(params?: MadeGiftPlaceInfo | null): void {
    super.setParams(params)
    if (this.params) this.showPlace()
    else this.closePanel()
  }

  private get isLastPlace(): boolean {
    // With three places the last one is 2. An empty list counts as being at the last place.
    return this.params.getCurPlace() >= this.params.getKeyListLength() - 1
  }

  private get offered(): readonly number[] {
    const { params } = this
    const key = params.getKey(params.getCurPlace()) ?? 0
    return configHub.weekActivityAwardTemplateList.getItemByType(params.type, key, dataHub.serverOpenDay)?.awardIdList ?? []
  }

  private showPlace(): void {
    const { ui, params, isLastPlace } = this
    const place = params.getCurPlace()
    // Place 0 is not counted: place 1 of three places reads as 1 of 2.
    ui.stepLabel.setStringById(place === 0 ? ShopsText.fixedAward : ShopsText.chosenAward, place, params.getKeyListLength() - 1)
    ui.btn1.setString(text(isLastPlace ? ShopsText.finish : ShopsText.nextPlace))
    ui.btn2.setString(text(isLastPlace ? ShopsText.previousPlace : SharedText.cancel))
    const cells = this.offered.map(awardId => ({ awardId, panel: this }))
    ui.itemList.setRows(cells, ChoiceCell)
    this.drawChoice()
  }

  private drawChoice(): void {
    const { ui } = this
    const chosen = this.params.getCurAwardId()
    // Before a choice is made, the first offered award is described as an example, with a plus
    // mark on its cell.
    const described = configHub.awardTemplateList.getProp(chosen ?? this.offered[0])
    showChoice(ui.gridPos1, chosen)
    showItem(ui.gridPos2, described).setJia(chosen === undefined)
    ui.nameLabel.setString(described?.getItemName() ?? '')
    ui.descLabel.setString(described?.getItemDescribe() ?? '')
  }

  /**
   * The award is stored first, because the cells and drawChoice read it from the params.
   */
  choose(awardId: number): void {
    this.params.setPlaceAwardId(this.params.getCurPlace(), awardId)
    for (const cell of this.ui.itemList.getItems()) cell.resetView()
    this.drawChoice()
  }

  private goOn(): void {
    if (!this.params.curPlaceChooseFinish()) managerHub.tipsManager.showFloatDesc(ShopsText.chooseGiftFirst)
    else if (this.isLastPlace) {
      this.params.finishChoose()
      this.closePanel()
    } else this.step(1)
  }

  /**
   * At the last place this steps back; at an earlier place it closes the panel and the edited copy
   * is not sent. A pack with two places can thus return from place 1 to place 0.
   */
  private goBack(): void {
    if (this.isLastPlace) this.step(-1)
    else this.closePanel()
  }

  private step(places: number): void {
    this.params.changeCurPlace(places)
    this.showPlace()
  }
}
