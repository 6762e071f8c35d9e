/*
 * Lets the player choose which piece to wear at one place of the leader, mount or wing. setParams
 * collects the pieces that fit the place and hands them, sorted, to ItemChoice, which reports each
 * selection to drawChoice. From there the top cell, the property row, the suit lines and the
 * button all follow the selected piece, or their empty state if there is none. The button sends
 * the replacement and closes the panel, unless nothing is selected or the piece is worn already.
 */
import { ChoiceCell, ItemChoice } from '#features/gear/widgets/itemChoice'
import { bestQuality, descending, highestLevel, lowestTemplate, sortItems } from '#features/gear/widgets/itemOrder'
import { PropertyRow } from '#features/gear/widgets/propertyRows'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { ChoiceFit } from '#ui/kit/resizeDialog'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { piecesOf } from '../wardrobe/mountInfo'
import { countReaching, propertyOf, suitName } from '../wardrobe/wardrobeRules'
import { type LeaderEquipItemView, showPlace } from './leaderEquipItemView'
import { suitLineStyle } from './wardrobeDrawing'

type View = typeof import('./mountEquipSelectPanel.view').default
type Params = PanelParams['mountEquipSelectPanel']

const SUIT_LINES = [0, 1, 2, 3] as const
/**
 * The piece's place leads the order: it is above 0 for a worn piece, which therefore stands before
 * those in the bag.
 */
const ORDER = [descending(piece => piece.place), bestQuality, highestLevel, lowestTemplate]

class MountEquipSelectBagItem extends ChoiceCell {
  static override readonly prefab = 'resources/ui/mountEquipSelectPanel/mountEquipSelectPanel_bagItem.lh'

  protected override get nameLabel(): TUILabel {
    return this.findChild('label', 'Label')!
  }

  override resetView(): void {
    super.resetView()
    this.findChild('wornMark')!.setVisible(this.data.place > 0)
  }
}

class MountEquipSelectPropItem extends PropertyRow {
  static override readonly prefab = 'resources/ui/mountEquipSelectPanel/mountEquipSelectPanel_propItem.lh'
}

/** Chooses the piece to wear at one place. */
export class MountEquipSelectPanel extends BasePanel<View, Params> {
  private choice!: ItemChoice
  private topCell?: LeaderEquipItemView

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg', 'closeBtn')
    this.choice = new ItemChoice(ui.listView, ui.noneLayer, MountEquipSelectBagItem, {
      fit: new ChoiceFit(ui.bg, ui.ground, ui.listView, [ui.wearBtn]),
      onSelect: piece => this.drawChoice(piece),
    })
    ui.wearBtn.addTouchCallBack(this.wear, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const { type, place } = this.params
    // Two places are in play: wardrobeTemp.place is where a piece fits, while piece.place tells
    // whether it is worn. The filter needs the first, so the worn piece stays in the list.
    const pieces = piecesOf(type).filter(piece => piece.wardrobeTemp?.place === place)
    // Params can be set again on the same panel, so the former cell is removed before a new one
    // joins the holder. The new cell comes before the list, because drawChoice puts the selected
    // piece into it.
    this.topCell?.dispose()
    this.topCell = showPlace(this.ui.topCell, type, place)
    this.ui.listView.setVisible(pieces.length > 0)
    this.choice.show(sortItems(pieces, ORDER))
  }

  private drawChoice(piece: ItemInfo | null): void {
    const { ui } = this
    this.topCell?.setData(piece)
    ui.propList.setRows(piece ? [propertyOf(piece)] : [], MountEquipSelectPropItem)
    ui.noEquipLabel.setVisible(!piece)
    // Gray covers the same two cases that wear answers with a text: nothing selected, or a piece
    // that is worn.
    ui.wearBtn.setGray(!piece || piece.place > 0)
    this.drawSuit(piece)
  }

  private drawSuit(piece: ItemInfo | null): void {
    const { ui } = this
    const { type } = this.params
    const { mountInfo } = dataHub
    const quality = piece?.getQuality() ?? 0
    // Counts the worn pieces that reach the quality of the selected one, so the lines tell how far
    // the present outfit is from that suit. The selected piece itself is not added.
    const count = piece ? countReaching(mountInfo.getItemInfo(type).getWearEquipMap().values(), quality) : 0
    const total = mountInfo.getTotalCount(type)
    const rates = configHub.wardrobeSuitTemplateList.getTemp(type, quality)?.propList ?? []
    const { color, suffix } = suitLineStyle(count >= total)
    for (const i of SUIT_LINES) {
      const label = ui[`tzPropLabel${i}`]
      // There are four labels, and a suit may have fewer properties: with two rates, labels 0 and
      // 1 show and 2 and 3 are hidden. A quality without a suit row hides them all.
      label.setVisible(i < rates.length)
      if (rates[i]) label.setString(`${rates[i].getName()}: +${rates[i].getValueStr()}${suffix}`)
      label.setColor(color)
    }
    ui.taozhuangLabel.setString(`${suitName(quality)}${count}/${total}`)
    if (piece) ui.taozhuangLabel.setQuaityColor(quality)
  }

  private wear(): void {
    const piece = this.choice.selected
    if (!piece) managerHub.tipsManager.showFloatTip('还没选择哦！')
    else if (piece.place > 0) managerHub.tipsManager.showFloatTip('该装备已穿戴，去选择其他吧！')
    else {
      // The piece goes by its own id and the wearer by type; the place is not sent.
      managerHub.mountMessageSender.sendEquipRePlace(this.params.type, piece.id)
      this.closePanel()
    }
  }
}
