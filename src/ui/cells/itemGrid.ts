import { EventType } from '#config/eventType.table'
import { ItemStateType as is } from '#config/items/itemStateType'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import type { ElfItemInfo } from '#features/leader/elf/elfItemInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { NodePath, RowOf } from '#view'
import type { Callback } from '../kit/nodeTouch'
import type { TUILabel } from '../kit/tuiLabel'
import { BaseGrid, CELL_SIZE } from './baseGrid'
import { CellEffect } from './cellEffect'
import type { ElfGrid } from './elfGrid'
import type { HeroGrid } from './heroGrid'

type Row = RowOf<typeof import('./item.view').default, 'itemGrid'>

const STARS = ['star1', 'star2', 'star3', 'star4', 'star5'] as const
/** Artifacts have a row of five stars for each tier. */
export const StarMode = { plain: 1, tiers: 2 } as const
/** Patterns from this quality on shine. */
const SHINING = { quality: 8, effect: 500073, scale: 1.1 }
/** The wearer's portrait lies at the cell's lower left, on cells with stars above them. */
const WEARER = { size: 47, x: 10, top: 10, bottom: 88 }
const TIP_X = 54

type Drawing = (cell: ItemGrid, item: ItemInfo) => void

/** Kinds of items that need more than the common parts of a cell. */
const drawings: readonly [test: (category: number) => boolean, draw: Drawing][] = [
  [is.isArtifact, cell => cell.updateArtifactView()],
  [is.isRing, cell => cell.updateRingView()],
  [is.isGem, cell => cell.updateGemView()],
  [is.isElfEquipSoul, cell => cell.updateElfEquipView()],
  [
    is.isStarPattern,
    (cell, item) => {
      cell.setEffect(item.getQuality() >= SHINING.quality, SHINING.effect, SHINING.scale, SHINING.scale)
      cell.updateCommonItem()
    },
  ],
]

/** The cell of one item. It follows the item's record. */
export class ItemGrid extends BaseGrid<Row> {
  override readonly __poolCount = 40
  private _itemInfo: ItemInfo | null = null
  private countLabel: TUILabel | null = null
  private isJia = false
  private isCountHide = false
  private isChosen = false
  private hidesHero = false
  private readonly effect = new CellEffect(this, 'stageBg')
  private tipsIcon: string | null | undefined
  private tipsIconX: number | undefined
  private wearer: HeroGrid | ElfGrid | null = null
  private _heroInfo: HeroItemInfo | null = null

  override initPool(): void {
    this._sign = 'ItemGrid'
  }

  override initUI(): void {
    super.initUI()
    this.countLabel = this.ui.countLabel
    if (this._itemInfo) this.updateView()
    else this.clearMarks()
  }

  override updateState(): void {
    super.updateState()
    this.setTipsIconSkin(this.tipsIcon, this.tipsIconX)
  }

  // ---- the item

  setItemInfo(item: ItemInfo | null): void {
    if (item === this._itemInfo) return
    this.hold(item)
    this.updateView()
  }

  private hold(item: ItemInfo | null): void {
    this.unlisten(this._itemInfo)
    this._itemInfo = item
    this.listen(item, EventType.Item_One_Update, this.onItemInfoUpdate)
  }

  /** Redraws the item after its panel has woken. An item that is only shown, such as an award, has no id and never changes. */
  protected override catchUp(): void {
    if (this._itemInfo?.id) this.updateView()
  }

  getItemInfo(): ItemInfo | null {
    return this._itemInfo
  }

  onItemInfoUpdate(): void {
    this.updateView()
  }

  updateView(): void {
    if (!this.component) return
    const item = this._itemInfo
    if (!item?.template) {
      if (this.effect.id === SHINING.effect) this.setEffect(false)
      this.setDefault()
      return
    }
    this.isJia = false
    this.clearMarks()
    this.setEffect(false)
    const category = item.getCategoryId()
    const draw = drawings.find(([test]) => test(category))?.[1]
    if (draw) draw(this, item)
    else this.updateCommonItem()
  }

  updateCommonItem(): void {
    const item = this._itemInfo!
    this.drawPicture(item)
    // A hero's card and its fragments have the same portrait.
    this.setFragmenet(is.isHeroFragment(item.getCategoryId()))
    if (is.isLeaderEquip(item.getCategoryId())) this.setStar(item.level)
    this.showHeroOf(item)
  }

  updateArtifactView(): void {
    const item = this._itemInfo!
    this.drawPicture(item)
    this.setStar(item.level, StarMode.tiers)
    this.showHeroOf(item)
  }

  private showHeroOf({ equippedHeroId }: ItemInfo): void {
    this.setHero(equippedHeroId > 0 ? dataHub.heroInfoList.getHeroItemInfo(equippedHeroId) : null)
  }

  /** Draws a ring with the hero who wears it. A ring that is only shown has no id, and nobody wears it. */
  updateRingView(): void {
    const item = this._itemInfo!
    this.drawPicture(item)
    if (item.id !== 0) this.setHero(dataHub.ringInfo.getRingItemEquipedHero(item.id))
  }

  updateGemView(): void {
    const item = this._itemInfo!
    this.updateCommonItem()
    this.setLevel(configHub.gemTemplateList.getTemp(item.tempId)?.level, SharedText.level)
    if (item.id !== 0) this.setHero(dataHub.gemInfoList.getHeroByItemId(item.id))
  }

  updateElfEquipView(): void {
    const item = this._itemInfo!
    this.updateCommonItem()
    this.setLevel(configHub.elfEquipTemplateList.getTemp(item.tempId)?.level, SharedText.level)
    if (item.id !== 0) this.setElf(dataHub.elfInfo.getElfItemInfoByEquipId(item.id) ?? null)
  }

  private drawPicture(item: ItemInfo): void {
    const { sheet_pic, pic } = item.template as ItemTemplateInfo
    this.setIcon(sheet_pic, pic)
    this.setQuality(item.getQuality())
    this.setCount(item.getCount())
  }

  /** Makes the cell empty. */
  override setDefault(): void {
    if (!this.component) return
    super.setDefault()
    this.clearMarks()
  }

  /** The mask, the selection and the plus stay as their own setters left them. */
  private clearMarks(): void {
    this.setCount()
    this.setMaxLabel()
    this.setLevel()
    this.setMask(this.isShowMask)
    this.setStar()
    this.setFragmenet(false)
    this.setZhan(false)
    this.setHero(null)
    this.setElf(null)
    this.setSelect(this.isChosen)
    this.setJia(this.isJia)
  }

  // ---- badges and marks

  /** Shows or hides a text together with its ground. */
  private showPair(ground: NodePath<Row>, text: NodePath<Row>, flag: boolean): void {
    this.showPart(ground, flag)
    this.showPart(text, flag)
  }

  setCount(count = 0): void {
    const shown = count > 1 && !this.isCountHide
    this.showPair('countBg', 'countLabel', shown)
    if (shown) this.countLabel?.setString(shortNumber(count))
  }

  /** Any text in place of the count, such as "3/10". It shows even where counts are hidden. */
  setCountLabel(text: string | number): void {
    this.showPair('countBg', 'countLabel', true)
    this.countLabel?.setString(text)
  }

  /** Hides the count until the cell goes back to the pool. */
  setCountHide(): void {
    this.isCountHide = true
    this.showPair('countBg', 'countLabel', false)
  }

  setMaxLabel(text?: string | null): void {
    this.setBadge('max', text)
  }

  /** Shows the value in the text of `textId`, or alone. */
  setLevel(value?: string | number | null, textId?: number | null): void {
    const known = value != null
    this.setBadge('level', known && textId ? managerHub.yuyanbaoManager.getDescript(textId, String(value)) : value)
  }

  private setBadge(name: 'max' | 'level', text?: string | number | null): void {
    const known = text != null
    this.showPair(`${name}Bg`, `${name}Label`, known)
    if (known && this.component) this.ui[`${name}Label`].setString(text)
  }

  setStar(count = 0, mode: number = StarMode.plain): void {
    const isTiered = mode === StarMode.tiers
    const shown = isTiered && count > 0 ? count % 5 || 5 : count
    const picture = isTiered ? UIConst.getHeroGridStarName(count) : 'xingxing04'
    // A plain loop needs no iterator object: lists make cells while they move.
    for (let i = 0; i < STARS.length; i++) {
      this.showPart(STARS[i], i < shown)
      if (i < shown) this.setPartSkin(STARS[i], picture)
    }
    this.showPart('stageBg', count > 0)
  }

  /** Shows a plus on a cell that waits for an item. */
  setJia(flag: boolean): void {
    this.isJia = flag
    this.showPart('jia', flag)
  }

  setFragmenet(flag: boolean): void {
    this.showPair('frag', 'fragBg', flag)
  }

  setZhan(flag: boolean): void {
    this.showPart('zhanbiaozhi', flag)
  }

  /** A mark in the corner, by its picture in the common sheet. */
  setTipsIconSkin(picName?: string | null, x?: number): void {
    this.tipsIcon = picName
    this.tipsIconX = picName ? x : undefined
    this.showExtra('tipsIcon', picName ? { picture: picName, x: x ?? TIP_X, y: 0 } : null)
  }

  // ---- who wears it

  setHero(hero: HeroItemInfo | null): void {
    this._heroInfo = hero
    if (this.makesRoom(hero)) this.addWearer(managerHub.tCreator.createHeroGrid()).showFaceOnly().setHeroInfo(hero)
  }

  setElf(elf: ElfItemInfo | null): void {
    if (this.makesRoom(elf)) this.addWearer(managerHub.tCreator.createElfGrid()).setElfItemInfo(elf)
  }

  private makesRoom(wearer: object | null): boolean {
    const shown = wearer !== null && !this.hidesHero
    this.showPart('heroCell', shown)
    return shown && this.component !== null
  }

  private addWearer<Grid extends HeroGrid | ElfGrid>(grid: Grid): Grid {
    this.wearer?.dispose()
    this.wearer = grid
    grid.setScale(WEARER.size / CELL_SIZE, WEARER.size / CELL_SIZE)
    grid.setPosition(0, 0)
    const hasStars = is.isArtifact(this._itemInfo?.getCategoryId() ?? 0)
    this.ui.heroCell.setPosition(WEARER.x, hasStars ? WEARER.top : WEARER.bottom)
    this.ui.heroCell.addNode(grid)
    return grid
  }

  noShowHero(flag = true): void {
    this.hidesHero = flag
  }

  // ---- selection and taps

  setEffect(flag: boolean, effectId = 0, scaleX = 1, scaleY = 1): void {
    this.effect.set(flag, effectId, scaleX, scaleY)
  }

  setSelect(flag: boolean, withMask = false, picName = 'icon_gou'): void {
    this.isChosen = flag
    this.setShowGou(flag)
    if (flag) this.setPartSkin('gou', picName)
    if (withMask) this.setMask(flag)
  }

  isSelected(): boolean {
    return this.isChosen
  }

  /** Shows only the tick of the selection. */
  setShowGou(flag: boolean): void {
    this.showPart('gou', flag)
  }

  /** A tap opens the tip of the item. */
  addTouchTip(): void {
    this.addTouchCallBack(this.onItemClick, this)
  }

  /** A tap selects the cell, or does what the callback says. */
  addSelectTouch(callback?: Callback | null, target?: object): void {
    if (callback) this.addTouchCallBack(callback, target)
    else this.addTouchCallBack(this.onGridSelect, this)
  }

  onGridSelect(): void {
    this.setSelect(!this.isChosen)
  }

  onItemClick(): void {
    this.showTip()
  }

  showTip(isBag = false): void {
    if (this._itemInfo) managerHub.tipsManager.showItemTip(this._itemInfo, { heroInfo: this._heroInfo, isBag })
  }

  // ---- the pool

  override doClear(): void {
    this.isCountHide = false
    super.doClear()
  }

  override dispose(): void {
    this.isCountHide = this.isChosen = this.hidesHero = this.isJia = false
    this.hold(null)
    this.effect.clear()
    this.setTipsIconSkin()
    this.wearer?.dispose()
    this.wearer = this._heroInfo = null
    super.dispose()
  }
}
