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
  private _heroGrid: HeroGrid | null = null
  private _isShowLv: boolean | undefined
  private _isSuo = false
  private _isGongming = false
  private _isZhan = false
  /** The mark follows the hero's place in the line-up. */
  private _followsZhan = false
  private _isMask = false
  private _isHideName = false
  private _isSelected = false
  private _clickCB: Callback | null = null
  private _clickTarget: object | undefined

  constructor() {
    super()
    this.loadView('heroNameGrid')
  }

  override initUI(): void {
    this._heroGrid = managerHub.tCreator.createHeroGrid()
    this.ui.heroPos.addNode(this._heroGrid)
    this.fitName()
    this.updateView()
  }

  override setScale(x?: number | null, y?: number | null): void {
    super.setScale(x, y)
    this.fitName()
  }

  private fitName(): void {
    if (!this._heroGrid) return
    for (const part of [this.ui.nameBg, this.ui.name]) fitBadge(part.component!, NAME_SIZE, this.getScale().y, 'top')
  }

  setHeroInfo(hero: HeroItemInfo | null): void {
    this.hold(hero)
    this.updateView()
  }

  private hold(hero: HeroItemInfo | null): void {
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
    const { _heroInfo: hero, _heroGrid: grid } = this
    if (!grid || !hero) return
    if (this._isShowLv !== undefined) grid.setShowLv(this._isShowLv)
    grid.setHeroInfo(hero)
    const name = this.ui.name
    const stage = hero.getStage()
    name.setString(stage > 0 ? `${hero.getName()}+${stage}` : hero.getName())
    name.setQuaityColor(hero.getNameQuality(), true, true)
    grid.setMask(this._isMask)
    grid.setShowSuo(this._isSuo)
    if (this._followsZhan) grid.setShowZhanEvent()
    else grid.setShowZhan(this._isZhan)
    grid.setGongming(this._isGongming)
    grid.setSelect(this._isSelected)
    if (this._isHideName) this.hideName()
  }

  hideName(): void {
    this._isHideName = true
    if (!this._heroGrid) return
    this.ui.nameBg.hide()
    this.ui.name.hide()
  }

  /** The callback gets the hero and this widget. */
  setClickCallBack(callback: Callback | null, target?: object): void {
    this._clickCB = callback
    this._clickTarget = target
    this.addTouchCallBack(this.itemClickHander, this)
  }

  itemClickHander(): void {
    this._clickCB?.call(this._clickTarget, this._heroInfo, this)
  }

  setShowLv(flag: boolean): void {
    this._isShowLv = flag
    this._heroGrid?.setShowLv(flag)
  }

  setShowSuo(flag: boolean): void {
    this._isSuo = flag
    this._heroGrid?.setShowSuo(flag)
  }

  setGongMing(flag: boolean): void {
    this._isGongming = flag
    this._heroGrid?.setGongming(flag)
  }

  setShowZhan(flag: boolean): void {
    this._isZhan = flag
    this._followsZhan = false
    this._heroGrid?.setShowZhan(flag)
  }

  setShowZhanEvent(): void {
    this._followsZhan = true
    this._heroGrid?.setShowZhanEvent()
  }

  setMask(flag: boolean): void {
    this._isMask = flag
    this._heroGrid?.setMask(flag)
  }

  setSelect(flag: boolean): void {
    this._isSelected = flag
    this._heroGrid?.setSelect(flag)
  }

  getSelect(): boolean {
    return this._isSelected
  }
}
