import { EventType } from '#config/eventType.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { UIConst } from '#config/panels/uiConst'
import type { Node2D } from '#engine'
import type { TweenRun } from '#engine/tweens'
import { configHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { RowOf } from '#view'
import type { EffectObj2D } from '../effects/effectObj2D'
import { BaseGrid } from './baseGrid'
import { CellEffect } from './cellEffect'

type Row = RowOf<typeof import('./item.view').default, 'heroGrid'>

const STARS = ['starLayer/star1', 'starLayer/star2', 'starLayer/star3', 'starLayer/star4', 'starLayer/star5'] as const
const STAR_ROW = { width: 120, star: 25, gap: 2 }
const BREATH = 1000
/** The effect around golden heroes. */
const GOLD = { effect: 500067, index: 4, x: 72, y: 66, scale: 1.26 }
const PLUS = { picture: 'jiahao', x: 28, y: 28, width: 83, height: 87 }

/** The cell of one hero, or of a role that nobody owns. It follows the hero's record. */
export class HeroGrid extends BaseGrid<Row> {
  override readonly __poolCount = 30
  private _heroInfo: HeroItemInfo | null = null
  private _roleTemp: RoleTemplateInfo | null = null
  private _isShowStar = true
  private _isShowLv = true
  private _isSelected = false
  private _isZhan = false
  private _isSuo = false
  private _isGray = false
  private _isJiahao = false
  private _isGongming = false
  private _isGongMingStar = false
  private readonly effect = new CellEffect(this, 'starBg')
  private _linkEffect: EffectObj2D | null = null
  private _breathingStar: Node2D | null = null
  private breath: TweenRun<Node2D> | null = null

  override initPool(): void {
    this._sign = 'HeroGrid'
  }

  override initUI(): void {
    super.initUI()
    this.ui.gongming.setAnchor(0.5, 0.5)
    this.begin()
  }

  /** Resets the stars: a role that nobody owns must not show those of the cell's last hero. */
  private begin(): void {
    this.setStar(STARS.length)
    this.updateView()
  }

  // ---- whom it shows

  setHeroInfo(hero: HeroItemInfo | null): void {
    this.hold(hero)
    this.setHeroTemplate(hero?.templateInfo ?? null)
  }

  private hold(hero: HeroItemInfo | null): void {
    this.unlisten(this._heroInfo)
    this._heroInfo = hero
    this.listen(hero, EventType.HeroItemInfo_Update, this.updateView)
    this.listen(hero, EventType.HeroItemInfo_Skin_Update, this.updateIcon)
  }

  protected override catchUp(): void {
    this.updateView()
  }

  getHeroInfo(): HeroItemInfo | null {
    return this._heroInfo
  }

  setHeroTemplate(role: RoleTemplateInfo | null): void {
    this._roleTemp = role
    this.updateView()
  }

  setHeroTemplateId(roleId: number): void {
    this.setHeroTemplate(configHub.roleTemplateList.getInfo(roleId))
  }

  updateView(): void {
    if (!this.component) return
    const hero = this._heroInfo
    const isKnown = hero ? !hero.getIsFragment() : this._roleTemp !== null
    // Monsters have no level.
    const level = isKnown && this._isShowLv ? (hero?.getLevel() ?? 0) : 0
    this.showLevel(level > 0 ? `Lv.${level}` : '')
    this.setSelect(isKnown && this._isSelected)
    this.setQuality(hero?.getNameQuality() ?? this._roleTemp?.quality)
    this.updateStarsVisible()
    this.showPart('zhanbiaozhi', this._isZhan)
    this.showPart('YXJNzhezhaoWJS', this._isSuo)
    this.showPart('gongming', this._isGongming)
    this.setShowMask()
    this.setGray(this._isGray)
    this.updateIcon()
    this.setJiahao(this._isJiahao)
    this.effect.replay()
  }

  private showLevel(text: string): void {
    this.showPart('levelBg', text !== '')
    this.ui.levelLabel.setString(text)
  }

  updateIcon(): void {
    const skinId = this._heroInfo?.skinId ?? 0
    const role = (skinId > 0 && configHub.roleTemplateList.getInfo(skinId)) || this._roleTemp
    if (role) this.setIcon(role.iconSheetName, role.iconName)
    else this.setDefault()
  }

  setShowLv(flag = false): void {
    this._isShowLv = flag
  }

  // ---- stars

  updateStarsVisible(): void {
    if (!this.component) return
    const hero = this._heroInfo
    if (!hero || !this._isShowStar) {
      const shown = this._isShowStar && this._roleTemp !== null
      for (const part of ['starBg', ...STARS] as const) this.showPart(part, shown)
      return
    }
    if (hero.getIsFragment()) this.setStar(0)
    else if (!this._isGongMingStar) this.setStar(hero.getStarCount())
    else {
      const resonant = hero.getGongMingStar()
      const lacks = hero.getStarCount() > resonant
      this.setStar(lacks ? resonant + 1 : resonant, lacks)
    }
  }

  setStarVisible(flag: boolean): void {
    this._isShowStar = flag
    this.updateStarsVisible()
  }

  /** Hides level and stars, on a cell too small to read them. */
  showFaceOnly(): this {
    this.setShowLv(false)
    this.setStarVisible(false)
    return this
  }

  /** Shows the stars that resonate, and lets the next one pulse. */
  setGongMingStarVisible(flag: boolean): void {
    this._isGongMingStar = flag
  }

  setStar(count: number, isBreathing = false): void {
    this.stopBreath()
    if (!this._isShowStar || !this._nodeList) return
    const shown = count > 0 ? ((count - 1) % STARS.length) + 1 : 0
    const picture = UIConst.getHeroGridStarName(count)
    const step = STAR_ROW.star + STAR_ROW.gap
    const left = (STAR_ROW.width - (step * shown - STAR_ROW.gap)) / 2
    for (const [i, star] of STARS.entries()) {
      this.showPart(star, i < shown)
      if (i < shown) this.setPartSkin(star, picture)
      this._nodeList.get(star)!.x = left + step * i
    }
    this.showPart('starBg', shown > 0)
    if (!isBreathing || shown === 0) return
    this._breathingStar = this._nodeList.get(STARS[shown - 1])!
    this.tweenBegin()
  }

  tweenBegin(): void {
    this.fade(1, this.tweenEnd)
  }

  tweenEnd(): void {
    this.fade(0, this.tweenBegin)
  }

  private fade(alpha: number, next: () => void): void {
    this.breath = this.tween(this._breathingStar!, { alpha }, BREATH, { done: () => next.call(this) })
  }

  private stopBreath(): void {
    this.breath?.stop()
    if (this._breathingStar) this._breathingStar.alpha = 1
    this.breath = this._breathingStar = null
  }

  // ---- marks: those of a hero who can't be taken darken the cell

  setSelect(flag: boolean): void {
    this._isSelected = flag
    this.showPart('gou', flag)
  }

  getSelect(): boolean {
    return this._isSelected
  }

  setShowZhan(flag: boolean): void {
    this._isZhan = flag
    this.showPart('zhanbiaozhi', flag)
    this.setShowMask()
  }

  /** Keeps the mark up to date with the hero's place in the line-up. */
  setShowZhanEvent(): void {
    this.listen(this._heroInfo, EventType.HeroItemInfo_Zhan_Update, this.updateShowZhan)
    this.updateShowZhan()
  }

  updateShowZhan(): void {
    if (this.component && this._heroInfo) this.setShowZhan(this._heroInfo.isZhan)
  }

  setShowSuo(flag: boolean): void {
    this._isSuo = flag
    this.showPart('YXJNzhezhaoWJS', flag)
    this.setShowMask()
  }

  setGongming(flag: boolean): void {
    this._isGongming = flag
    this.showPart('gongming', flag)
    this.setShowMask()
  }

  /** A mask that came with a mark stays until it is taken off explicitly. */
  setShowMask(): void {
    if (this.component) this.setMask(this._isSuo || this._isZhan || this._isGongming || this._isShowMask)
  }

  setGray(flag: boolean): void {
    this._isGray = flag
    this._icon?.setGray(flag)
    const frame = this._nodeList?.get('qualityImg')
    if (frame) frame.gray = flag
    if (flag) this.endLinkEffect()
  }

  override setQuality(quality = 0): void {
    this.setPartSkin('qualityImg', UIConst.getQualityBgName(quality))
    const isGold = this._roleTemp?.getShowJin() || this._heroInfo?.isMaxTalentTuPo()
    if (!isGold || this._isGray) this.endLinkEffect()
    else if (this.component && !this._linkEffect) this.beginLinkEffect(this.component)
  }

  private beginLinkEffect(component: Node2D): void {
    this._linkEffect = this.spawnEffect(GOLD.effect, GOLD.x, GOLD.y, GOLD.scale)
    this._linkEffect?.setParent(component, GOLD.index)
  }

  private endLinkEffect(): void {
    this._linkEffect?.dispose()
    this._linkEffect = null
  }

  setJiahao(flag: boolean): void {
    this._isJiahao = flag
    this.showExtra('jiahao', flag ? PLUS : null)
  }

  setEffect(flag: boolean, effectId = 0, scaleX = 1, scaleY = 1): void {
    this.effect.set(flag, effectId, scaleX, scaleY)
  }

  // ---- the pool

  override getFromPool(): void {
    super.getFromPool()
    this.begin()
  }

  override doClear(): void {
    this.endLinkEffect()
    this._isJiahao = false
    super.doClear()
  }

  override dispose(): void {
    this.hold(null)
    this.effect.clear()
    this._roleTemp = null
    this._isSelected = this._isZhan = this._isSuo = this._isGongming = this._isGongMingStar = false
    this._isShowStar = this._isShowLv = true
    this.stopBreath()
    this.setGray(false)
    super.dispose()
  }
}
