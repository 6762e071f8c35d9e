/*
 * Runs a tab where the player browses the looks of one kind, previews them, and activates,
 * upgrades or wears them. `setParams` fills the strip and picks a look; `select` stores it, shows
 * its model and draws its details. Taps only send requests or show a hint, and the details are
 * redrawn when the player's data reports a change. Looks with stars and looks opened by a stage
 * take different paths through the drawing. The subclasses reuse all this and replace the kind and
 * the way the model is shown.
 */
import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { climberTabs } from '#features/leader/mount/climberTabs.table'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { showItem } from '#ui/cells/showItem'
import { flashRow } from '#ui/effects/flashRow'
import { BasePanel } from '#ui/panels/basePanel'
import { ShapeStarLayerManager } from '#ui/widgets/shapeStarLayerManager'
import { GrowthText } from '../../growthText.table'
import { type IdParam, idIn } from '../idParam'
import { LookDisplay } from '../lookDisplay'
import {
  defaultLook,
  isBelowMaxStar,
  isLeaderLook,
  isStageLook,
  maxStarOf,
  missingStage,
  type PropertyLine,
  propertyLines,
  tabTotals,
} from '../lookRules'
import type { RoleShapeTemplateInfo as Look } from '../roleShapeTemplateList'
import { ShapeType } from '../shapeType.table'
import { FantasyFashionItem } from './fantasyFashionItem'

type View = typeof import('./fantasyFashionTabView.view').default

const ROWS = [1, 2, 3, 4, 5, 6] as const
/**
 * Rows 1 to 3 take the fixed values, the remaining rows the rates.
 */
const FIXED_ROWS = 3
const CELLS_PER_FRAME = 6
/**
 * `alone` centres the 262 wide button on the 720 wide screen: (720 - 262) / 2 = 229. `beside`
 * leaves room for the upgrade button at its right.
 */
const WEAR_BUTTON_X = { alone: 229, beside: 75 }
const VALUE_COLORS = { plain: '#fff4cb', gain: '#8bdd33' }

/** The looks of one kind, which the player activates, upgrades and wears here. This class is the tab of outfits. */
export class FantasyFashionTabView extends BasePanel<View, IdParam> {
  override __isZButtom = true
  protected display!: LookDisplay
  private stars!: ShapeStarLayerManager
  private looks: Look[] = []
  private selected?: Look

  /**
   * Subclasses choose their kind here. It is asked again in several places, so it has to give the
   * same answer for the whole life of the tab.
   */
  protected getType(): number {
    return ShapeType.shape
  }

  protected updateModel(look: Look, scale = 0.8): void {
    this.display.showFigure(look.type, look.getShowFigureId(), scale, true)
  }

  override initUI(): void {
    const { ui } = this
    const type = this.getType()
    // Each kind that isn't a leader look needs an entry in `climberTabs`, otherwise reading
    // `scene` throws.
    ui.scene.loadOutPic(
      isLeaderLook(type)
        ? 'resources/ui/fantasyFashionTabView/fantasyFashionTabView-wardrobe.jpg'
        : `resources/ui/mountEquipTabView/mountEquipTabView-${climberTabs[type].scene}.jpg`,
    )
    ui.titleLbl.setStringById(isLeaderLook(type) ? GrowthText.wardrobe : GrowthText.shapes)
    ui['centerLayer/bg'].setVisible(type === ShapeType.bullet)
    // Hidden until a look with fixed values is drawn, so that the empty rows don't show.
    ui['centerLayer/proLayer'].hide()
    ui['centerLayer/wearingBtn'].addTouchCallBack(this.onWear, this)
    ui['centerLayer/upStarBtn'].addTouchCallBack(this.onUpStar, this)
    ui['centerLayer/zongshuxing'].addTouchCallBack(this.showTotals, this)
    // `select` uses the display and the stars, so both must exist before `setParams` picks a look.
    this.display = new LookDisplay(ui['centerLayer/look'])
    this.stars = new ShapeStarLayerManager(ui['centerLayer/starImgLayer'])
    this.stars.setUpAnim(true)
    this.stars.setChage(true)
    this.looks = configHub.roleShapeTemplateList.getList(type)
  }

  override initEvent(): void {
    // These events redraw the texts and buttons but not the model, which depends on the selected
    // look alone.
    this.listen(dataHub.settingInfo, E.Player_UpdateHeadState, this.updateDetail)
    this.listen(dataHub.selfPlayerInfo, E.SelfPlayerShape_Update, this.updateDetail)
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.updateCost)
  }

  override show(): void {
    super.show()
    this.setZButtom()
  }

  override setParams(params?: IdParam): void {
    super.setParams(params)
    const { looks } = this
    const wantedId = configHub.roleShapeTemplateList.getIdByItemTempInfoId(idIn(params))
    // The look asked for by the params comes first, then the one selected before, then the
    // default. An id that isn't in this tab's list finds nothing and falls through to the next
    // choice.
    const first = looks.find(look => look.id === wantedId) ?? this.selected ?? defaultLook(this.getType(), looks)
    if (!first) return
    this.ui['centerLayer/list'].setRows(looks, FantasyFashionItem, {
      align: 'center',
      perFrame: CELLS_PER_FRAME,
      scrollTo: looks.indexOf(first),
      setup: (cell, look) => {
        // Reads the field when the cell is set up, so a cell that is set up after `select` has run
        // is marked correctly too.
        cell.setSelected(look === this.selected)
        cell.addTouchCallBack(() => this.select(look))
      },
    })
    // Must follow `setRows`, because `select` marks the cells of the strip. If the look was
    // already selected, it returns at once and the marks come from `setup`.
    this.select(first)
  }

  private select(look: Look): void {
    if (look === this.selected) return
    // Set before the drawing, since `updateDetail` takes the look from this field and not from a
    // parameter.
    this.selected = look
    for (const cell of this.ui['centerLayer/list'].getItems()) cell.setSelected(cell.data === look)
    this.updateModel(look)
    this.updateDetail()
  }

  // ---- drawing

  private updateDetail(): void {
    const { ui, selected: look } = this
    if (!look) return
    const isStarLook = !isStageLook(look)
    // A first rough pass by the sort of look. `drawStarLook` runs later and hides some of these
    // again, such as the upgrade button of a look that isn't owned, so the order matters.
    for (const name of ['starImgLayer', 'proLayer', 'needUpLabel', 'needImgdi', 'upStarBtn', 'needItemLayer'] as const)
      ui[`centerLayer/${name}`].setVisible(isStarLook)
    // 0 means that no stage is missing. Star looks get 0 too, which clears the lock label and
    // keeps the wear button visible.
    const stage = isStarLook ? 0 : missingStage(look)
    ui['centerLayer/lockLabel'].setString(stage ? text(GrowthText.opensAtStage, stage) : '')
    ui['centerLayer/wearingBtn'].setVisible(stage === 0)
    if (isStarLook) this.drawStarLook(look)
    else {
      ui['centerLayer/nameLbl'].setStringById(GrowthText.plainStars, look.name)
      // `true` is passed even when a stage is missing, because the button is already hidden in
      // that case.
      this.drawWearButton(look, true, WEAR_BUTTON_X.alone)
    }
  }

  private drawStarLook(look: Look): void {
    const { ui } = this
    const { roleShapeInfo } = dataHub
    const isOwned = roleShapeInfo.isOpen(look.id)
    const stars = roleShapeInfo.getStarNum(look.id)
    // Asked once and handed on, so that the stars and the property rows agree on whether to play
    // their effect.
    const hasRisen = roleShapeInfo.isPlayEffect(look.id)
    const canRise = isBelowMaxStar(look)
    const upStarBtn = ui['centerLayer/upStarBtn']
    // The golden part follows after a tab and is left out at 0 stars.
    ui['centerLayer/nameLbl'].setString(
      text(GrowthText.plainStars, look.name) + (stars > 0 ? `\t${text(GrowthText.goldenStars, stars)}` : ''),
    )
    ui['centerLayer/needUpLabel'].setStringById(isOwned ? GrowthText.starCost : GrowthText.activationCost)
    upStarBtn.setVisible(isOwned)
    upStarBtn.setString(text(canRise ? SharedText.raiseStar : SharedText.atTop))
    // At the highest star the button turns grey but keeps its callback, and `onUpStar` answers a
    // tap with a hint.
    upStarBtn.setGray(!canRise)
    upStarBtn.setReddot(isOwned && canRise && look.isSatisfyUpdateStar())
    this.stars.setVisible(stars > 0)
    if (isOwned) this.stars.setInfo(stars, maxStarOf(look), hasRisen)
    this.drawWearButton(look, isOwned, isOwned ? WEAR_BUTTON_X.beside : WEAR_BUTTON_X.alone)
    this.drawCost(look, canRise)
    this.drawProperties(look, hasRisen)
  }

  /** If the look can't be worn yet, the button activates it. */
  private drawWearButton(look: Look, isWearable: boolean, x: number): void {
    const button = this.ui['centerLayer/wearingBtn']
    // A look that can't be worn yet is never treated as worn, so the label below falls through to
    // activation.
    const isWorn = isWearable && dataHub.roleShapeInfo.isWear(look.type, look.id)
    button.setPosition(x)
    button.setString(text(isWorn ? SharedText.worn : isWearable ? SharedText.wear : SharedText.activate))
    button.setCommonSkin(isWorn ? 'btn_btn201' : 'btn_btn202')
    button.setReddot(!isWearable && look.isSatisfyUpdateStar())
  }

  private updateCost(): void {
    const { selected: look } = this
    // Stage looks hide the cost, so a change of the items leaves nothing to draw for them.
    if (look && !isStageLook(look)) this.drawCost(look, isBelowMaxStar(look))
  }

  private drawCost(look: Look, canRise: boolean): void {
    const need = look.getNeedItemInfo()
    const cell = showItem(this.ui['centerLayer/needItemLayer'], need ? ItemInfo.of(need[0]) : null)
    if (!need) return
    const held = dataHub.itemInfoList.getItemCount(need[0])
    // The needed amount comes first: a star that costs 2 with 5 held reads "2/5". At the highest
    // star nothing is needed and just the held amount is left.
    cell.setCountLabel(canRise ? `${need[1]}/${held}` : held)
  }

  private drawProperties(look: Look, flash: boolean): void {
    const { fixed, rates } = propertyLines(look)
    // The rates lie in the same layer, so a look without fixed values shows no rates either.
    this.ui['centerLayer/proLayer'].setVisible(fixed.length > 0)
    // Row 2 has index 1 and takes `fixed[1]`; row 5 has index 4 and takes `rates[1]`. A place past
    // the end of its list gives undefined, which hides the row.
    for (const [i, n] of ROWS.entries()) this.drawProperty(n, i < FIXED_ROWS ? fixed[i] : rates[i - FIXED_ROWS], flash)
  }

  private drawProperty(n: (typeof ROWS)[number], line: PropertyLine | undefined, flash: boolean): void {
    const { ui } = this
    const ground = ui[`centerLayer/proLayer/bg${n}`]
    const nameLabel = ui[`centerLayer/proLayer/proNameLbl${n}`]
    const valueLabel = ui[`centerLayer/proLayer/proValueLbl${n}`]
    for (const node of [ground, nameLabel, valueLabel]) node.setVisible(line !== undefined)
    if (!line) return
    const { value, gain } = line
    // With a gain the left label holds both name and current value, and the right one the
    // increase: a value of 200 that gains 50 shows 200 at the left and "+50" at the right. Without
    // a gain the value itself moves to the right.
    nameLabel.setString(gain ? `${value.getName()}\t${value.getValueStr()}` : value.getName())
    valueLabel.setString(gain ? `+${gain.getValueStr()}` : value.getValueStr())
    valueLabel.setColor(gain ? VALUE_COLORS.gain : VALUE_COLORS.plain)
    if (flash) flashRow(ground, 140, 14, 0.5)
  }

  // ---- taps

  private onWear(): void {
    const { selected: look } = this
    const { roleShapeInfo } = dataHub
    if (!look) return
    // The order matters: a worn look is normally also open, so testing `isOpen` first would send a
    // needless request to wear it.
    if (roleShapeInfo.isWear(look.type, look.id)) managerHub.tipsManager.showFloatDesc(GrowthText.alreadyWorn)
    else if (roleShapeInfo.isOpen(look.id)) look.sendWear()
    else askForNextStar(look)
  }

  private onUpStar(): void {
    const { selected: look } = this
    if (!look) return
    if (isBelowMaxStar(look)) askForNextStar(look)
    else managerHub.tipsManager.showFloatDesc(GrowthText.lookAtTop)
  }

  private showTotals(): void {
    const type = this.getType()
    this.showPanel(PanelId.gemPropertyPanel, [
      tabTotals(type),
      text(isLeaderLook(type) ? GrowthText.outfitTotals : GrowthText.shapeTotals),
    ])
  }
}

/** The first star activates the look. */
function askForNextStar(look: Look): void {
  // A look without stars asks for star 1, one with 3 stars for star 4. Nothing is changed locally
  // here; the tab redraws on the player's update event.
  if (look.isSatisfyUpdateStar(true))
    managerHub.mountMessageSender.sendFantasyUpStar(look.id, dataHub.roleShapeInfo.getStarNum(look.id) + 1)
}

export class RoleBulletTabView extends FantasyFashionTabView {
  protected override getType(): number {
    return ShapeType.bullet
  }

  /**
   * Bullets are shown through `showBullet` with the whole look, so the figure id and the scale of
   * the base class play no part.
   */
  protected override updateModel(look: Look): void {
    this.display.showBullet(look)
  }
}

export class FantasyWingTabView extends FantasyFashionTabView {
  protected override getType(): number {
    return ShapeType.wing
  }

  /**
   * Wings are shown at full scale instead of the default 0.8.
   */
  protected override updateModel(look: Look): void {
    super.updateModel(look, 1)
  }
}

export class FantasyMountTabView extends FantasyFashionTabView {
  protected override getType(): number {
    return ShapeType.mount
  }

  /**
   * Mounts are shown slightly larger than the default, at 0.82 instead of 0.8.
   */
  protected override updateModel(look: Look): void {
    super.updateModel(look, 0.82)
  }
}
