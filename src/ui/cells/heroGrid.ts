/*
 * Draws a hero's record, or a bare role, with level, stars, marks and effects. Setters keep their
 * flags in fields, because the view may come later and updateView rebuilds the look from them.
 * Setting a hero moves the listeners to the new record and redraws, and its events redraw again.
 * Before a cell goes back to the pool, dispose drops the hero and resets the flags, and
 * getFromPool then restores the stars for a role without a record.
 */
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
/**
 * Five stars take 5 * 27 - 2 = 133, more than the width, so the row sticks out by 6.5 on both
 * sides.
 */
const STAR_ROW = { width: 120, star: 25, gap: 2 }
/**
 * Length of one fade; a full breath, out and in, takes two.
 */
const BREATH = 1000
/** The effect around golden heroes. */
const GOLD = { effect: 500067, index: 4, x: 72, y: 66, scale: 1.26 }
const PLUS = { picture: 'jiahao', x: 28, y: 28, width: 83, height: 87 }

/** The cell of one hero, or of a role that nobody owns. It follows the hero's record. */
export class HeroGrid extends BaseGrid<Row> {
  override readonly __poolCount = 30
  private _heroInfo: HeroItemInfo | null = null
  private roleTemp: RoleTemplateInfo | null = null
  private isShowStar = true
  private isShowLv = true
  private isSelected = false
  private isZhan = false
  private isSuo = false
  private isGray = false
  private isJiahao = false
  private isGongming = false
  private isGongMingStar = false
  /**
   * The effect is inserted just below starBg, so the stars stay on top of it.
   */
  private readonly effect = new CellEffect(this, 'starBg')
  private linkEffect: EffectObj2D | null = null
  private breathingStar: Node2D | null = null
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

  // ---- the shown hero

  setHeroInfo(hero: HeroItemInfo | null): void {
    // The record has to be in place first, since setHeroTemplate redraws from it.
    this.hold(hero)
    this.setHeroTemplate(hero?.templateInfo ?? null)
  }

  private hold(hero: HeroItemInfo | null): void {
    // Without this, events of the former hero would go on redrawing a cell that shows another one.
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
    this.roleTemp = role
    this.updateView()
  }

  setHeroTemplateId(roleId: number): void {
    this.setHeroTemplate(configHub.roleTemplateList.getInfo(roleId))
  }

  updateView(): void {
    if (!this.component) return
    const hero = this._heroInfo
    // A fragment counts as unknown and gets no level or selection; a role without a record is
    // known but has level 0, which hides the label too.
    const isKnown = hero ? !hero.getIsFragment() : this.roleTemp !== null
    // Monsters have no level.
    const level = isKnown && this.isShowLv ? (hero?.getLevel() ?? 0) : 0
    this.showLevel(level > 0 ? `Lv.${level}` : '')
    // This also writes isSelected, so the choice is lost for a fragment, not merely hidden.
    this.setSelect(isKnown && this.isSelected)
    this.setQuality(hero?.getNameQuality() ?? this.roleTemp?.quality)
    this.updateStarsVisible()
    this.showPart('zhanbiaozhi', this.isZhan)
    this.showPart('YXJNzhezhaoWJS', this.isSuo)
    this.showPart('gongming', this.isGongming)
    this.setShowMask()
    this.setGray(this.isGray)
    this.updateIcon()
    this.setJiahao(this.isJiahao)
    this.effect.replay()
  }

  private showLevel(text: string): void {
    this.showPart('levelBg', text !== '')
    this.ui.levelLabel.setString(text)
  }

  updateIcon(): void {
    const skinId = this._heroInfo?.skinId ?? 0
    // The skin's picture wins over the role's own; without a skin, or without a row for it, the
    // role's is used.
    const role = (skinId > 0 && configHub.roleTemplateList.getInfo(skinId)) || this.roleTemp
    if (role) this.setIcon(role.iconSheetName, role.iconName)
    else this.setDefault()
  }

  setShowLv(flag = false): void {
    // Only stored; the label changes with the next updateView.
    this.isShowLv = flag
  }

  // ---- stars

  updateStarsVisible(): void {
    if (!this.component) return
    const hero = this._heroInfo
    if (!hero || !this.isShowStar) {
      // Without a record there is no count: the star nodes are shown as setStar last left them,
      // which after begin means five of the first tier.
      const shown = this.isShowStar && this.roleTemp !== null
      for (const part of ['starBg', ...STARS] as const) this.showPart(part, shown)
      return
    }
    if (hero.getIsFragment()) this.setStar(0)
    else if (!this.isGongMingStar) this.setStar(hero.getStarCount())
    else {
      const resonant = hero.getGongMingStar()
      // With 8 stars of which 3 resonate, four are shown and the fourth breathes. Once all 8
      // resonate, setStar(8) shows them without breathing.
      const lacks = hero.getStarCount() > resonant
      this.setStar(lacks ? resonant + 1 : resonant, lacks)
    }
  }

  setStarVisible(flag: boolean): void {
    this.isShowStar = flag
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
    this.isGongMingStar = flag
  }

  setStar(count: number, isBreathing = false): void {
    // Comes before the early return, so that a star is never left breathing or half faded when
    // stars are hidden.
    this.stopBreath()
    if (!this.isShowStar || !this._nodeList) return
    // Each tier starts again at one star: 5 gives 5, 6 gives 1, 8 gives 3. The picture tells the
    // tiers apart.
    const shown = count > 0 ? ((count - 1) % STARS.length) + 1 : 0
    const picture = UIConst.getHeroGridStarName(count)
    const step = STAR_ROW.star + STAR_ROW.gap
    // Centres the shown stars: three take 79 of 120, so the first one starts at 20.5.
    const left = (STAR_ROW.width - (step * shown - STAR_ROW.gap)) / 2
    for (const [i, star] of STARS.entries()) {
      this.showPart(star, i < shown)
      if (i < shown) this.setPartSkin(star, picture)
      this._nodeList.get(star)!.x = left + step * i
    }
    this.showPart('starBg', shown > 0)
    if (!isBreathing || shown === 0) return
    // The last shown star is the one that breathes; the check above keeps the index from becoming
    // -1.
    this.breathingStar = this._nodeList.get(STARS[shown - 1])!
    this.tweenBegin()
  }

  tweenBegin(): void {
    // Both halves start each other through fade until stopBreath ends the run. The first fade
    // changes nothing, as the star starts opaque.
    this.fade(1, this.tweenEnd)
  }

  tweenEnd(): void {
    this.fade(0, this.tweenBegin)
  }

  private fade(alpha: number, next: () => void): void {
    // The halves are passed as bare methods, so this has to be given back to them.
    this.breath = this.tween(this.breathingStar!, { alpha }, BREATH, { done: () => next.call(this) })
  }

  private stopBreath(): void {
    this.breath?.stop()
    // The star nodes are reused for other counts, so a stopped fade must not leave one
    // transparent.
    if (this.breathingStar) this.breathingStar.alpha = 1
    this.breath = this.breathingStar = null
  }

  // ---- marks: those of a hero who can't be taken darken the cell

  setSelect(flag: boolean): void {
    this.isSelected = flag
    this.showPart('gou', flag)
  }

  getSelect(): boolean {
    return this.isSelected
  }

  setShowZhan(flag: boolean): void {
    this.isZhan = flag
    this.showPart('zhanbiaozhi', flag)
    this.setShowMask()
  }

  /** Keeps the mark up to date with the hero's place in the line-up. */
  setShowZhanEvent(): void {
    // Binds to the hero held at this moment, so call it after setHeroInfo, and again for another
    // hero.
    this.listen(this._heroInfo, EventType.HeroItemInfo_Zhan_Update, this.updateShowZhan)
    this.updateShowZhan()
  }

  updateShowZhan(): void {
    if (this.component && this._heroInfo) this.setShowZhan(this._heroInfo.isZhan)
  }

  setShowSuo(flag: boolean): void {
    this.isSuo = flag
    this.showPart('YXJNzhezhaoWJS', flag)
    this.setShowMask()
  }

  setGongming(flag: boolean): void {
    this.isGongming = flag
    this.showPart('gongming', flag)
    this.setShowMask()
  }

  /** A mask that came with a mark stays until it is taken off explicitly. */
  setShowMask(): void {
    if (this.component) this.setMask(this.isSuo || this.isZhan || this.isGongming || this.isShowMask)
  }

  setGray(flag: boolean): void {
    this.isGray = flag
    this.icon?.setGray(flag)
    const frame = this._nodeList?.get('qualityImg')
    if (frame) frame.gray = flag
    // The effect doesn't return when the gray is taken off; the next setQuality starts it.
    if (flag) this.endLinkEffect()
  }

  override setQuality(quality = 0): void {
    // Hero cells have their quality picture on qualityImg. The base method isn't called, so the
    // quality isn't remembered there, and updateView has to set it again.
    this.setPartSkin('qualityImg', UIConst.getQualityBgName(quality))
    const isGold = this.roleTemp?.getShowJin() || this._heroInfo?.isMaxTalentTuPo()
    // setQuality runs at each redraw, so a running effect is kept and no second one is laid over
    // it.
    if (!isGold || this.isGray) this.endLinkEffect()
    else if (this.component && !this.linkEffect) this.beginLinkEffect(this.component)
  }

  private beginLinkEffect(component: Node2D): void {
    this.linkEffect = this.spawnEffect(GOLD.effect, GOLD.x, GOLD.y, GOLD.scale)
    this.linkEffect?.setParent(component, GOLD.index)
  }

  private endLinkEffect(): void {
    this.linkEffect?.dispose()
    this.linkEffect = null
  }

  setJiahao(flag: boolean): void {
    this.isJiahao = flag
    this.showExtra('jiahao', flag ? PLUS : null)
  }

  setEffect(flag: boolean, effectId = 0, scaleX = 1, scaleY = 1): void {
    this.effect.set(flag, effectId, scaleX, scaleY)
  }

  // ---- the pool

  override getFromPool(): void {
    super.getFromPool()
    // The base class resets icon and quality; stars and marks of this cell need their own reset.
    this.begin()
  }

  override doClear(): void {
    this.endLinkEffect()
    // Only the flag is cleared here; the plus picture itself goes with the other extras in the
    // base class.
    this.isJiahao = false
    super.doClear()
  }

  override dispose(): void {
    // First of all, so that no event of the hero can redraw the cell while it is being emptied or
    // waits in the pool.
    this.hold(null)
    this.effect.clear()
    this.roleTemp = null
    this.isSelected = this.isZhan = this.isSuo = this.isGongming = this.isGongMingStar = false
    this.isShowStar = this.isShowLv = true
    this.stopBreath()
    // Also clears the gray from the icon and frame nodes, which the next user of the cell gets
    // again.
    this.setGray(false)
    super.dispose()
  }
}
