import { EventType as E } from '#config/eventType.table'
import { dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { flashRow } from '#ui/effects/flashRow'
import { ChoiceFit } from '#ui/kit/resizeDialog'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { chooseAll, materialsOf, placeOf } from '../wardrobe/strengthenRules'
import { levelAt } from '../wardrobe/wardrobeGrowth'
import { propertyName } from '../wardrobe/wardrobeRules'
import { wearers } from '../wardrobe/wearers.table'
import { type LeaderEquipItemView, showPlace } from './leaderEquipItemView'
import { MountEquipUpBagItem } from './mountEquipUpBagItem'
import { WEARER_NAMES } from './wardrobeDrawing'

type View = typeof import('./mountEquipUpPanel.view').default
type Params = PanelParams['mountEquipUpPanel']

const ROWS = ['xinxi0', 'xinxi1'] as const
const float = (words: string) => managerHub.tipsManager.showFloatTip(words)

/** Uses unworn pieces to strengthen the place of a worn one, with a preview of the resulting level. */
export class MountEquipUpPanel extends BasePanel<View, Params> {
  private topCell?: LeaderEquipItemView
  private fit!: ChoiceFit
  private materials: ItemInfo[] = []
  /** -1 before the first preview. */
  private shownLevel = -1

  override initUI(): void {
    const { ui } = this
    this.initFrame('bg24', 'DTSKDtips01dagban')
    this.fit = new ChoiceFit(ui.bg24, ui.ground, ui.ListView, [ui.oneKeyBtn, ui.qianghuaBtn])
    ui.oneKeyBtn.addTouchCallBack(this.chooseByOneKey, this)
    ui.qianghuaBtn.addTouchCallBack(this.strengthen, this)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.onBagChanged)
    this.listen(dataHub.itemInfoList, E.ItemList_Remove, this.updateBagList)
    this.listen(dataHub.mountInfo, [E.Mount_UpSelectCount_Update, E.Mount_EquipUp_Update], this.onStrengthUpdate)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const { ui } = this
    const { itemInfo, type } = this.params
    const { place, propType } = itemInfo.wardrobeTemp!
    ui.titleLabel.setString(`${WEARER_NAMES[type]}装备强化`)
    ui.titleLabel1.setString(`${WEARER_NAMES[type]}背包装备`)
    ui['xinxi0/propName'].setString('强化等级')
    ui['xinxi1/propName'].setString(propertyName(propType))
    this.topCell?.dispose()
    this.topCell = showPlace(ui.topCell, type, place, dataHub.mountInfo.getItemInfo(type).getEquipItemInfo(place))
    this.onStrengthUpdate()
    this.updateBagList()
  }

  /** The counts of chosen pieces may no longer be valid, so the selection is cleared. */
  private onBagChanged(bagTypes?: readonly number[]): void {
    if (bagTypes && !bagTypes.includes(wearers[this.params.type].bag)) return
    dataHub.mountInfo.clearSelectUpData()
    this.onStrengthUpdate()
    this.updateBagList()
  }

  updateBagList(): void {
    const { itemInfo: piece, type } = this.params
    this.materials = materialsOf(type)
    this.ui.noneLayer.setVisible(this.materials.length === 0)
    this.ui.ListView.setVisible(this.materials.length > 0)
    const offers = this.materials.map(material => ({ material, piece }))
    this.ui.ListView.setRows(offers, MountEquipUpBagItem, { scrollTo: 'same' })
    this.fit.fit()
  }

  onStrengthUpdate(): void {
    const { ui } = this
    const { itemInfo: piece, type } = this.params
    const { level, exp, isMax } = placeOf(piece)
    const preview = levelAt(type, exp + dataHub.mountInfo.selectAllExp)
    const valuesAt = (at: number) => [`Lv.${at}`, piece.wardrobeTemp!.getPropValueByLevel(at, piece.level)]
    const showsNext = isMax || preview.level > level
    for (const button of [ui.oneKeyBtn, ui.qianghuaBtn]) button.setGray(isMax)
    ui.bar.setPercent(isMax ? 1 : preview.gathered / preview.cost)
    ui.barLabel.setString(isMax ? '已达满级' : `${preview.gathered}/${preview.cost}`)
    for (const [i, row] of ROWS.entries()) {
      ui[`${row}/propValue`].setString(valuesAt(level)[i])
      ui[`${row}/addProp`].setString(isMax ? '已达上限' : valuesAt(preview.level)[i])
      ui[`${row}/addProp`].setVisible(showsNext)
      ui[`${row}/xiaolvjiantouliangshenlv`].setVisible(showsNext)
      if (this.shownLevel >= 0 && this.shownLevel !== level) flashRow(ui[`${row}/propValue`], 0, 10, 0.5)
    }
    this.shownLevel = level
    for (const cell of (ui.ListView as TUIList<MountEquipUpBagItem>).getItems()) cell.updateCount()
  }

  // ---- taps

  /** Whether the place is below its highest level; if not, the player is told. */
  private canGrow(): boolean {
    const { isMax } = placeOf(this.params.itemInfo)
    if (isMax) float('装备强化暂达上限')
    return !isMax
  }

  private chooseByOneKey(): void {
    if (!this.canGrow()) return
    if (this.materials.length === 0) float('暂无强化装备！')
    else if (!chooseAll(this.materials, this.params.itemInfo)) float('已选中所有可选中的材料装备')
  }

  private strengthen(): void {
    if (!this.canGrow()) return
    const { itemInfo, type } = this.params
    const selection = dataHub.mountInfo.selectUpItemCountMap
    if ([...selection.values()].some(count => count > 0))
      managerHub.mountMessageSender.sendEquipUp(type, itemInfo.wardrobeTemp!.place, selection)
    else float('未选中材料')
  }

  override dispose(): void {
    dataHub.mountInfo.clearSelectUpData()
    super.dispose()
  }
}
