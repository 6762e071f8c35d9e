/*
 * Joins a hero's cell with a name strip and remembers the marks asked for from outside. Setters
 * store their flag first and pass it on only if the inner cell is there; `updateView` replays the
 * stored flags when the view arrives, a hero is set or the held record reports an update. That is
 * why setters may be called before `initUI` has made the inner cell. Without a hero nothing is
 * replayed.
 */
import { EventType } from '#config/eventType.table'
import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { Callback } from '../kit/nodeTouch'
import { SheetNode } from '../kit/sheetNode'
import { fitBadge } from './badges'
import type { HeroGrid } from './heroGrid'

type View = typeof import('./heroNameGrid.view').default

const NAME_SIZE = 21

/** A hero's cell with the name below it, which stays readable on a small one. */
export class HeroNameGrid extends SheetNode<View> {
  private _heroInfo: HeroItemInfo | null = null
  private heroGrid: HeroGrid | null = null
  /**
   * Undefined means nobody has asked, so `updateView` then leaves the inner cell's own level
   * setting alone.
   */
  private isShowLv: boolean | undefined
  private isSuo = false
  private isGongming = false
  private isZhan = false
  /** The mark follows the hero's place in the line-up. */
  private followsZhan = false
  private isMask = false
  private isHideName = false
  private isSelected = false
  private clickCB: Callback | null = null
  private clickTarget: object | undefined

  constructor() {
    super()
    // Runs after the fields have their defaults, so these cannot overwrite what an `initUI`
    // started from here has set.
    this.loadView('heroNameGrid')
  }

  override initUI(): void {
    this.heroGrid = managerHub.tCreator.createHeroGrid()
    this.ui.heroPos.addNode(this.heroGrid)
    this.fitName()
    this.updateView()
  }

  override setScale(x?: number | null, y?: number | null): void {
    super.setScale(x, y)
    // Comes after the base call, because the fit reads the new vertical scale.
    this.fitName()
  }

  private fitName(): void {
    if (!this.heroGrid) return
    for (const part of [this.ui.nameBg, this.ui.name]) fitBadge(part.component!, NAME_SIZE, this.getScale().y, 'top')
  }

  setHeroInfo(hero: HeroItemInfo | null): void {
    this.hold(hero)
    this.updateView()
  }

  private hold(hero: HeroItemInfo | null): void {
    // The old record is let go before the field changes, or the cell would go on redrawing for its
    // former hero.
    this.unlisten(this._heroInfo)
    this._heroInfo = hero
    this.listen(hero, EventType.HeroItemInfo_Update, this.updateView)
  }

  protected override catchUp(): void {
    this.updateView()
  }

  getHeroItemInfo(): HeroItemInfo | null {
    return this._heroInfo
  }

  updateView(): void {
    const { _heroInfo: hero, heroGrid: grid } = this
    if (!grid || !hero) return
    if (this.isShowLv !== undefined) grid.setShowLv(this.isShowLv)
    grid.setHeroInfo(hero)
    const name = this.ui.name
    const stage = hero.getStage()
    // Stage 3 gives the name followed by "+3", stage 0 the name alone.
    name.setString(stage > 0 ? `${hero.getName()}+${stage}` : hero.getName())
    name.setQuaityColor(hero.getNameQuality(), true, true)
    grid.setMask(this.isMask)
    grid.setShowSuo(this.isSuo)
    // Following wins over the stored flag until `setShowZhan` ends it.
    if (this.followsZhan) grid.setShowZhanEvent()
    else grid.setShowZhan(this.isZhan)
    grid.setGongming(this.isGongming)
    grid.setSelect(this.isSelected)
    if (this.isHideName) this.hideName()
  }

  hideName(): void {
    this.isHideName = true
    if (!this.heroGrid) return
    this.ui.nameBg.hide()
    this.ui.name.hide()
  }

  /** The callback gets the hero and this widget. */
  setClickCallBack(callback: Callback | null, target?: object): void {
    this.clickCB = callback
    this.clickTarget = target
    // Taps go through this widget's own handler, so the callback gets the hero held at the moment
    // of the tap. With a null callback a tap does nothing.
    this.addTouchCallBack(this.itemClickHander, this)
  }

  itemClickHander(): void {
    this.clickCB?.call(this.clickTarget, this._heroInfo, this)
  }

  setShowLv(flag: boolean): void {
    this.isShowLv = flag
    this.heroGrid?.setShowLv(flag)
  }

  setShowSuo(flag: boolean): void {
    this.isSuo = flag
    this.heroGrid?.setShowSuo(flag)
  }

  setGongMing(flag: boolean): void {
    this.isGongming = flag
    this.heroGrid?.setGongming(flag)
  }

  setShowZhan(flag: boolean): void {
    this.isZhan = flag
    this.followsZhan = false
    this.heroGrid?.setShowZhan(flag)
  }

  setShowZhanEvent(): void {
    this.followsZhan = true
    this.heroGrid?.setShowZhanEvent()
  }

  setMask(flag: boolean): void {
    this.isMask = flag
    this.heroGrid?.setMask(flag)
  }

  setSelect(flag: boolean): void {
    this.isSelected = flag
    this.heroGrid?.setSelect(flag)
  }

  getSelect(): boolean {
    return this.isSelected
  }
}
