/*
 * Runs the equipment page that the leader, mount and wing tabs share; the type given to the
 * constructor decides whose pieces it shows. It is no panel itself: it borrows the tab's listen
 * and atlas look-up and draws on nodes that the tab passes in. The constructor builds the cells
 * and taps, initEvent ties each event to one drawing step, and resetView runs all four steps.
 * Totals depend on both suit and levels, so those two steps each redraw them. A tap on a place
 * leads to a tip, the choice panel or a hint on where to get a piece.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { sumsOf } from '#config/properties/propertyItem'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { BasePanel } from '#ui/panels/basePanel'
import type { MadeBy, suitCentre, suitPaper } from '#view'
import {
  BASE_PROPERTIES,
  betterPieces,
  freePieces,
  placeLevel,
  propertyName,
  propertyOf,
  suitRates,
  wornPieces,
} from '../wardrobe/wardrobeRules'
import { wearers } from '../wardrobe/wearers.table'
import { LeaderEquipItemView } from './leaderEquipItemView'
import { SuitStrip } from './suitStrip'
import { drawSuit, SUIT_EFFECTS } from './wardrobeDrawing'

const THREE = [0, 1, 2] as const
const EFFECT_AT = { x: 65, y: 45 }

/** The equipment page of the leader, mount and wing tabs, drawn on a view's `suitCentre` and `suitPaper`. */
export class EquipPage {
  /**
   * One cell for each node in `places`, in that order; the cell at index i stands for place i + 1.
   */
  private readonly cells: LeaderEquipItemView[]
  private readonly strip: SuitStrip
  private suitEffect: EffectObj2D | null = null

  constructor(
    private readonly tab: Pick<BasePanel, 'listen' | 'getUrlFromPanelAltas'>,
    private readonly type: number,
    places: readonly TUINode[],
    private readonly centre: TUINode<MadeBy<typeof suitCentre>>,
    private readonly paper: TUINode<MadeBy<typeof suitPaper<''>>>,
  ) {
    const { equipIcon, onekeyBtn } = centre.ui
    this.cells = places.map((place, i) => {
      const cell = new LeaderEquipItemView(type, i + 1)
      place.addNode(cell)
      cell.addTouchCallBack(() => this.openPlace(cell))
      return cell
    })
    // The callback wraps the call so that getUrlFromPanelAltas runs on the tab and keeps its
    // `this`.
    this.strip = new SuitStrip(paper.ui.skillScorll, type, name => tab.getUrlFromPanelAltas(name))
    equipIcon.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.mountSuitPanel, [type]))
    onekeyBtn.addTouchCallBack(this.wearBest, this)
    onekeyBtn.registerRedDotIds([wearers[type].wearRed], true)
  }

  /**
   * The handlers are arrow fields, so they keep this page as their `this` although the tab
   * registers them.
   */
  initEvent(): void {
    const { itemInfoList, mountInfo } = dataHub
    this.tab.listen(itemInfoList, E.ItemList_Update, this.updateSuit)
    this.tab.listen(mountInfo, E.Mount_EquipWear_Update, this.updatePieces)
    this.tab.listen(mountInfo, E.Mount_EquipUp_Update, this.updateLevels)
    this.tab.listen(mountInfo, E.Mount_EquipRed_Update, this.updateDots)
  }

  resetView(): void {
    this.updateSuit()
    this.updatePieces()
    this.updateLevels()
    this.updateDots()
  }

  // ---- drawing

  private readonly updateSuit = (): void => {
    const { equipIcon: core, taiIcon: platform, nameLabel, suitLabel } = this.centre.ui
    const quality = drawSuit(this.type, { core, platform, nameLabel, suitLabel })
    // The old effect goes before a new one is spawned; otherwise each update of the item list
    // would leave another one on the icon. Quality 0 means no suit effect, and quality 3 plays the
    // effect SUIT_EFFECTS + 3.
    this.suitEffect?.dispose()
    this.suitEffect = quality > 0 ? core.spawnEffect(SUIT_EFFECTS + quality, EFFECT_AT.x, EFFECT_AT.y) : null
    this.strip.show(quality)
    this.drawTotals()
  }

  private drawTotals(): void {
    // Adds up the worn pieces by property. A property that no piece gives is missing from the
    // result and counts as 0 below.
    const given = sumsOf(wornPieces(this.type).map(propertyOf))
    const rates = suitRates(this.type)
    for (const i of THREE) {
      // Rates are matched by index, so suitRates must follow the order of BASE_PROPERTIES. Without
      // a rate the label shows the bare sum.
      const rate = rates[i] ? UIConst.getColorString(`(+${rates[i].getValueStr()})`, OnPaper.good) : ''
      this.paper.ui[`proLabel${i}`].setString(propertyName(BASE_PROPERTIES[i]))
      this.paper.ui[`propNameLabel${i}`].setString(shortNumber(given.get(BASE_PROPERTIES[i]) ?? 0) + rate)
    }
  }

  private readonly updatePieces = (): void => {
    const record = dataHub.mountInfo.getItemInfo(this.type)
    // The flag asks for the arrival effect; the cell itself holds it back on its first data.
    for (const cell of this.cells) cell.setData(record.getEquipItemInfo(cell.place), true)
  }

  private readonly updateLevels = (): void => {
    for (const cell of this.cells) cell.setLevel(placeLevel(this.type, cell.place))
    this.drawTotals()
  }

  private readonly updateDots = (): void => {
    for (const cell of this.cells) {
      const { wearRed, strengRed } = dataHub.mountInfo.getEquipRedDataByTypePlace(this.type, cell.place)
      cell.setReddot(wearRed || strengRed)
    }
  }

  // ---- taps

  private openPlace(cell: LeaderEquipItemView): void {
    const { type } = this
    const { place } = cell
    const { tipsManager, uiManager } = managerHub
    const worn = cell.getInfo()
    // A worn piece comes first, whatever lies in the bag. For an empty place, the choice panel
    // opens only if a free piece fits it; a free piece for place 2 does not help place 1.
    if (worn) tipsManager.showMountTip(worn, dataHub.mountInfo.getItemInfo(type))
    else if (freePieces(type).some(piece => piece.wardrobeTemp?.place === place))
      uiManager.showPanel(PanelId.mountEquipSelectPanel, { place, type })
    else {
      // The assertion needs a template for each type and place, since both the name and the ways
      // to get the item come from this id.
      const itemId = configHub.wardrobeEquipTemplateList.getTempIdByTypePlace(type, place)!
      tipsManager.showFloatTip(`暂无可替换${ItemInfo.of(itemId).getItemName()}`)
      tipsManager.showItemGetPathTips(itemId)
    }
  }

  private wearBest(): void {
    const pieces = betterPieces(this.type)
    for (const piece of pieces) managerHub.mountMessageSender.sendEquipRePlace(this.type, piece.id)
    // The text depends on how many requests were sent, and it appears without waiting for an
    // answer to them.
    managerHub.tipsManager.showFloatTip(pieces.length > 0 ? '一键穿戴成功' : '没有更强的装备哦')
  }
}
