import { EventType as E } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { PropertyItem } from '#config/properties/propertyItem'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { MoneyItem } from '#ui/widgets/moneyItem'
import type { Holds, Layout, MadeBy, titleNeeds } from '#view'
import { GrowthText } from '../growthText.table'
import { drawPropertyName, rawValue, redIf } from './titleDrawing'

type View = typeof import('./titlePanel.view').default

const STONE = ItemId.TITLE_ITEM_ID
/** Jump link to the leader copy, where the player can get stones. */
const STONE_LINK = '1$430$0$aa$0$0$0$0'
const MAX_VALUE_X = 220

interface TitleProp {
  property: PropertyItem
  /** The player has no title yet: shows the properties of the first title with the value 0. */
  isZero?: boolean
  /** At the highest title: the row uses the whole width. */
  isMax?: boolean
}

export class TitlePropItem extends rowsIn<View>('titlePanel').item<TitleProp> {
  override resetView(): void {
    const { property, isZero, isMax } = this.data
    drawPropertyName(this.ui, property)
    this.ui.label2.setString(isZero ? '0' : `+${rawValue(property)}`)
    if (isMax) this.ui.label2.setPosition(MAX_VALUE_X)
  }
}

type Needs = MadeBy<typeof titleNeeds>

/** Base of both title dialogs: the requirements of the next title and its button. Their views contain `titleNeeds`. */
export abstract class TitleStepPanel<V extends Layout & Holds<Needs>> extends BasePanel<V> {
  protected abstract readonly caption: string

  /** Draws everything that depends only on the level. */
  protected abstract drawTitles(level: number): void
  /** Called when the button is tapped and all requirements are fulfilled. */
  protected abstract step(): void
  /** Called before the ways to get stones are shown. */
  protected onShortOfStones(): void {}

  private get needs() {
    return (this as TUINode as TUINode<Needs>).ui
  }

  protected get isMax(): boolean {
    return dataHub.titleInfo.getLevel() >= configHub.titleTemplateList.getMaxLv()
  }

  /** The row of the next title, or of the present one at the top of the ladder. */
  protected get nextRow() {
    return configHub.titleTemplateList.getTemp(dataHub.titleInfo.getLevel() + (this.isMax ? 0 : 1))
  }

  private get nextStep() {
    const { nextRow } = this
    const [stones, floor] = [nextRow?.needItems[0]?.count ?? 0, nextRow?.needTower ?? 0]
    return {
      stones,
      floor,
      lacksStones: dataHub.itemInfoList.getItemCount(STONE) < stones,
      lacksFloor: dataHub.advancePrisonInfo.getPassedFloor() < floor,
      isReady: managerHub.redDotManager.getPopCountById(RedDot.titleUp) > 0,
    }
  }

  protected currentProps(isMax = false): TitleProp[] {
    const level = dataHub.titleInfo.getLevel()
    const props = configHub.titleTemplateList.getTemp(Math.max(level, 1))?.props ?? []
    return props.map(property => ({ property, isZero: level === 0, isMax }))
  }

  override initUI(): void {
    const { btn, itemIcon, moneyLayer } = this.needs
    const stone = configHub.itemtemplateList.getTemp(STONE)
    if (stone) itemIcon.loadSheetPic(stone.sheet_pic, stone.pic)
    itemIcon.addTouchCallBack(() => managerHub.tipsManager.showItemTip(ItemInfo.of(STONE)))
    btn.addTouchCallBack(this.onUp, this)
    btn.registerRedDotIds([RedDot.titleUp], true)
    const held = new MoneyItem(moneyLayer)
    held.setInfo(STONE)
    held.setAddBtnCallBack(() => managerHub.triggerManager.doTriggerByStr(STONE_LINK))
  }

  override initEvent(): void {
    const { advancePrisonInfo, itemInfoList, titleInfo } = dataHub
    this.listen(itemInfoList, E.ItemList_Update, this.drawNeeds)
    this.listen(advancePrisonInfo, [E.Advance_Prison_Info, E.Advance_Prison_Count], this.drawNeeds)
    // The red dot is updated some frames after a change of the bag.
    this.listen(titleInfo, E.Title_RedDot_Update, this.drawNeeds)
    this.listen(titleInfo, E.Title_Level_Update, this.resetView)
  }

  override resetView(): void {
    this.drawTitles(dataHub.titleInfo.getLevel())
    this.drawNeeds()
  }

  private drawNeeds(): void {
    const { btn, cost, descLbl1, itemIcon, maxLbl, moneyLayer, numLbl } = this.needs
    const { isMax } = this
    const { stones, floor, lacksStones, lacksFloor, isReady } = this.nextStep
    for (const node of [descLbl1, cost, itemIcon, numLbl, moneyLayer]) node.setVisible(!isMax)
    maxLbl.setVisible(isMax)
    descLbl1.setStringById(GrowthText.promotionNeeds, redIf(lacksFloor, floor))
    numLbl.setString(redIf(lacksStones, stones))
    btn.setCommonSkin(isReady ? 'btn_btn202' : 'btn_btn201')
    btn.setString(isMax ? text(SharedText.levelAtTop) : this.caption)
    btn.setGray(isMax)
  }

  private onUp(): void {
    const { tipsManager } = managerHub
    const { floor, lacksStones, lacksFloor, isReady } = this.nextStep
    if (this.isMax) tipsManager.showFloatDesc(GrowthText.rankAtTop)
    else if (isReady) this.step()
    else if (lacksStones) {
      tipsManager.showItemNotEnoughTip(STONE)
      this.onShortOfStones()
      tipsManager.showItemGetPathTips(STONE)
    } else if (lacksFloor) {
      tipsManager.showFloatDesc(GrowthText.promotionAfterFloor, floor)
      this.showPanel(PanelId.advancePrisonMainPanel)
    }
  }
}
