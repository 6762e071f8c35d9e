/*
 * Plays the result of a star-up from two records: the hero as it was before and the live hero.
 * initUI builds the rows once; each setParams then fills them, makes them transparent and starts a
 * tick that fades them in from top to bottom. When the last row is done, a short timer lets the
 * stars appear. Updates of the live hero refresh the values without restarting the animation.
 */
import { EventType } from '#config/eventType.table'
import { PropertyType } from '#config/properties/propertyType'
import { configHub, managerHub } from '#hubs'
import type { PanelParams } from '#ui/panels/panelClasses'
import { HeroFigure } from '../widgets/heroFigure'
import { HeroStarLayerManger } from '../widgets/heroStarLayerManger'
import { ResultPanel } from '../widgets/resultPanel'
import { HeroStarUpItem, STAR_COUNT } from './heroStarUpItem'

type View = typeof import('./heroStarUpSuccessPanel.view').default
type Params = PanelParams['heroStarUpSuccessPanel']

/**
 * Row i lies at top + step * i, so the second one is at 960. Each row takes at least fadeMs to
 * appear.
 */
const ROW = { prefab: 'resources/ui/heroStarUpSuccessPanel/heroStarUpSuccessPanel_item.lh', top: 900, step: 60, fadeMs: 300 }
const STARS_DELAY_MS = 100

/** Shown after a star-up: the rows fade in one by one, then the new star drops into its place. */
export class HeroStarUpSuccessPanel extends ResultPanel<View, Params> {
  private readonly figure = new HeroFigure({ scale: 0.9, offset: [360, 540], greet: true })
  /**
   * Keyed by property id, with STAR_COUNT first; the insertion order is also the order of the
   * fade.
   */
  private readonly rows = new Map<number, HeroStarUpItem>()
  private stars!: HeroStarLayerManger
  /** Rows that are still fading in. */
  private fading: HeroStarUpItem[] = []
  private fadeTime = 0

  override initUI(): void {
    super.initUI()
    this.stars = new HeroStarLayerManger(this.ui.starLayer)
    this.stars.setAlign(true)
    this.stars.setUpAnim(true)
    for (const [i, id] of [STAR_COUNT, ...PropertyType.getGongFangXueIdList()].entries()) {
      const row = new HeroStarUpItem(ROW.prefab)
      this.ui.rowLayer.addNode(row)
      row.setPosition(0, ROW.top + ROW.step * i)
      this.rows.set(id, row)
    }
    managerHub.audioManager.playSound(configHub.audioType.soundType.heroStar)
    this.playTitleEffect()
  }

  override setParams(params?: Params): void {
    // Has to come before super.setParams, while this.params can still name the hero of the
    // previous showing.
    this.unlisten(this.params?.[1])
    super.setParams(params)
    if (!this.params) return
    const [, hero] = this.params
    // The new star count arrives before the new properties, so the values are updated again.
    this.listen(hero, EventType.HeroItemInfo_Update, this.updateValues)
    this.updateValues()
    this.figure.showHero(this.ui.figure, hero)
    this.stars.setVisible(false)
    this.fading = [...this.rows.values()]
    this.fadeTime = 0
    for (const row of this.fading) row.setAlpha(0)
    // A timer left from a previous showing would otherwise bring in the stars while the rows are
    // still fading.
    this.stopTimer(this.dropStar)
    this.startTick(this.revealTick)
  }

  private updateValues(): void {
    const [before, hero] = this.params
    this.ui.starCountLabel.setString(hero.getStarCount())
    // The old record supplies the present value and the live hero the next one, so the rows show
    // real results instead of estimates.
    for (const [id, row] of this.rows) row.setData(before, id, hero)
  }

  /**
   * Only the first row in `fading` changes: after 150 ms its alpha is 150 / 300 = 0.5. The list is
   * never empty on entry, because the row of the stars always exists and the tick stops with the
   * last row.
   */
  private revealTick(elapsed: number): void {
    this.fadeTime += elapsed
    this.fading[0].setAlpha(this.fadeTime / ROW.fadeMs)
    if (this.fadeTime < ROW.fadeMs) return
    // Time beyond fadeMs is dropped, so the next row starts from zero.
    this.fadeTime = 0
    this.fading.shift()
    if (this.fading.length > 0) return
    this.stopTick(this.revealTick)
    this.startTimer(STARS_DELAY_MS, this.dropStar)
  }

  private dropStar(): void {
    this.stars.setInfo(this.params[1], true)
    this.stars.setVisible(true)
  }
}
