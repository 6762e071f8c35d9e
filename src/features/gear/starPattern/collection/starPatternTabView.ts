/*
 * Shows the collection of star patterns, filtered by quality, with the total level and the bonuses
 * it brings. resetView refreshes the dots before the rest, since that step may choose the first
 * filter. Rows listen to their own pattern for changes, while the tab listens to the shared
 * starPatternInfo for totals and dots. Raising everything at once records the affected types in
 * _UpStarMap, which the rows later clear one by one as they flash.
 */
import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import type { PropertyItem } from '#config/properties/propertyItem'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { lineUpIds } from '#features/heroes/growth/heroRules'
import { LastingEffect } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import { type ItemGrid, StarMode } from '#ui/cells/itemGrid'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { showBelowRows } from '#ui/kit/resizeDialog'
import { BasePanel } from '#ui/panels/basePanel'
import { GearText } from '../../gearText.table'
import { drawKind, drawName, showPattern } from '../patternDrawing'
import { ONE_KEY_PRIVILEGE } from '../starPatternInfo'
import type { StarPatternItemInfo } from '../starPatternItemInfo'
import { canCollectionRise, collectionTypes, extraProperties, levelProperties, patternOf, StarUpMode } from '../starPatternRules'

type View = typeof import('./starPatternTabView.view').default

/**
 * Zero is falsy, which choose relies on to ask for the types without a quality.
 */
const ALL = 0
/**
 * Each number needs a button named q plus that number in the view. The ascending order also
 * decides which quality is opened first.
 */
const QUALITIES = [3, 4, 5, 6, 7, 8] as const
type Filter = typeof ALL | (typeof QUALITIES)[number]
/**
 * The frame is 74 wide and a button 60, so it starts 7 further left and higher to surround it
 * evenly.
 */
const FRAME_MARGIN = 7
const FLASH = { effect: 500026, x: 70, y: 32, scale: 1.2 }
const ONE_KEY_GLOW = 510010

const gainText = (property: PropertyItem) => `${property.getName()}+${property.getValueStr()}`

class StarPatternTabViewItem extends rowsIn<View>('starPatternTabView').item<StarPatternItemInfo> {
  private cell!: ItemGrid
  private flash: EffectObj2D | null = null

  override initUI(): void {
    const { ui, data: pattern } = this
    const open = () => managerHub.uiManager.showPanel(PanelId.starPatternUpgradePanel, { type: pattern.starType })
    this.cell = showPattern(ui.cellPos, pattern)
    this.cell.addTouchCallBack(open)
    drawName(ui.nameLabel, pattern)
    drawKind(ui.kindIcon, pattern)
    // Redraws this row alone when its pattern changes, without rebuilding the list.
    this.listen(pattern, EventType.StarPattern_ItemUpdate, this.resetView)
  }

  override resetView(): void {
    const { starPatternInfo } = dataHub
    const { starType, starLevel } = this.data
    this.cell.setStar(starLevel, StarMode.tiers)
    // A pattern with no stars is masked.
    this.cell.setMask(starLevel === 0)
    if (starPatternInfo.getEffecByType(starType)) {
      // An earlier flash is disposed of first so that two never overlap. The type then leaves
      // _UpStarMap, as its flash has been started.
      this.flash?.dispose()
      this.flash = this.spawnEffect(FLASH.effect, FLASH.x, FLASH.y, FLASH.scale)
      starPatternInfo._UpStarMap.delete(starType)
    }
    this.setReddot(starPatternInfo.isCanUpgrade(starType))
  }
}

/** Every star pattern with its stars, below the total level and its properties. */
export class StarPatternTabView extends BasePanel<View> {
  /**
   * Null means that nothing has been chosen since the tab opened, which is not the same as ALL.
   */
  private filter: Filter | null = null
  private readonly oneKeyGlow = new LastingEffect(ONE_KEY_GLOW, 100, 34)

  override initUI(): void {
    const { ui } = this
    ui.ruleBtn.addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { title: text(GearText.patternBook), desc: text(GearText.patternBookRules) }),
    )
    for (const node of [ui.detailBtn, ui.detailArea]) node.addTouchCallBack(() => this.showPanel(PanelId.starPatternPropTabView))
    for (const filter of [ALL, ...QUALITIES] as const) ui[`filter/q${filter}`].addTouchCallBack(() => this.choose(filter))
    ui.heroBtn.addTouchCallBack(this.goToHero, this)
    ui.oneKeyBtn.addTouchCallBack(this.raiseAll, this)
    showBelowRows(ui.hills, ui.itemList)
  }

  override initEvent(): void {
    this.listen(dataHub.starPatternInfo, EventType.StarPattern_UpdateInfo, this.updateView)
    this.listen(dataHub.starPatternInfo, EventType.StarPattern_UpdateRed, this.updateDots)
  }

  override resetView(): void {
    // The dots come first so that a quality with something to raise can become the filter.
    // updateView falls back to ALL only if the filter is still null.
    this.updateDots()
    this.updateView()
  }

  override onDormancy(): void {
    // Without this reset, reopening with the same filter would make choose return early and leave
    // the emptied list as it is.
    this.filter = null
    this.ui.itemList.removeAllItems()
    super.onDormancy()
  }

  private updateDots(): void {
    for (const quality of QUALITIES) {
      const types = configHub.starPatternTemplateList.getTypeListLyQuality(quality)
      const canRaise = types.some(type => dataHub.starPatternInfo.isCanUpgrade(type))
      this.ui[`filter/q${quality}`].setReddot(canRaise)
      // The lowest quality that can be raised wins, because the filter is no longer null for the
      // later ones. A filter the player chose is left alone.
      if (canRaise && this.filter === null) this.choose(quality)
    }
  }

  private updateView(): void {
    const { ui } = this
    const level = dataHub.starPatternInfo.getStarPatterSysLevel()
    const canRise = canCollectionRise()
    const step = configHub.conditionTemplateList.getStartPatternExPropLevelFactor()
    const gains = extraProperties(step).map(gain => UIConst.getColorString(`(+${gain.getValueStr()})`, OnPaper.good))
    // Gains are matched to properties by index, so extraProperties must keep the same order for
    // both levels. The gain is left out at level 0 and when the collection can rise no further.
    const extras = extraProperties(level).map((property, i) => gainText(property) + (level > 0 && canRise ? gains[i] : ''))
    // Counts the levels up to the next bonus: with a step of 10, level 23 leaves 7, and level 20
    // leaves a full 10.
    const title = canRise ? text(GearText.bonusAfterLevels, step - (level % step)) : `${text(GearText.extraBonus)}：`
    ui.levelLabel.setStringById(SharedText.level, level)
    ui.propLabel.setStringById(GearText.eachLevel, levelProperties(1).map(gainText).join(','))
    ui.exPropLabel.setString(title + extras.join(','))

    this.oneKeyGlow.showOn(ui.oneKeyBtn, dataHub.starPatternInfo.isCanOneKeyUpStar())
    if (this.filter === null) this.choose(ALL)
  }

  private choose(filter: Filter): void {
    // Tapping the active filter again keeps the list and its rows.
    if (filter === this.filter) return
    this.filter = filter
    const { x, y } = this.ui[`filter/q${filter}`].getPosition()
    this.ui['filter/frame'].setPosition(x - FRAME_MARGIN, y - FRAME_MARGIN)
    this.ui.itemList.setRows(collectionTypes(filter || undefined).map(patternOf), StarPatternTabViewItem)
  }

  private raiseAll(): void {
    const { starPatternInfo: info, wonderActivityInfo } = dataHub
    const { tipsManager } = managerHub
    const { state, index } = wonderActivityInfo.getSupremePrivilegeIdx(ONE_KEY_PRIVILEGE)
    // Any state but 1 leads to a dialog that can open the privilege panel, and nothing is raised.
    if (state !== 1) {
      const onBtn1Click = () => this.showPanel(PanelId.supremePrivilegePanel)
      tipsManager.showDialogTip2({ type: 0, desc: text(GearText.supremeForRaiseAll, index), onBtn1Click })
      return
    }
    // Keeps the types whose pieces suffice for the star after their present one.
    const types = configHub.starPatternTemplateList
      .getTypeList()
      .filter(type => info.hasPieces(type, info.getStarPatterLevel(type) + 1))
    // Marks from an earlier raise are dropped, and the new ones are set before the message goes
    // out, so they are in place when rows redraw. If no type qualifies the map stays empty and
    // nothing is sent.
    info._UpStarMap.clear()
    for (const type of types) info._UpStarMap.set(type, true)
    if (types.length > 0) {
      managerHub.starPatternMessageSender.sendStarPatternStarUp(StarUpMode.oneKey, types)
      info._isOneKeyUpStar = true
    }
    tipsManager.showFloatDesc(types.length > 0 ? GearText.allPatternsRaised : GearText.noPatternToRaise)
  }

  /** Opens the star patterns of a hero. If such a screen is already open below, it is enough to close this one. */
  private goToHero(): void {
    const { uiManager } = managerHub
    const [heroId] = lineUpIds()
    // Without a hero in the line-up the button does nothing.
    if (!heroId) return
    const isChoosing = uiManager.hasShowPanel(PanelId.starPatternEquipReplacePanel)
    // With the replace panel open, this tab just closes. With only the main panel open, the tab
    // closes and the main panel is shown for the first hero of the line-up. With neither open, the
    // main panel is shown and this tab stays.
    if (isChoosing || uiManager.hasShowPanel(PanelId.starPatternEquipMainPanel)) this.closePanel()
    if (!isChoosing) uiManager.showPanel(PanelId.starPatternEquipMainPanel, [heroId, 0])
  }
}
