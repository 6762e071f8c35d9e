/*
 * Draws a hero's star count on five star images and redraws it when the hero's record reports an
 * update. `setInfo` swaps the hero and calls `updateView`, which lights, hides and centres the
 * stars and may start a drop. `dropTick` then shrinks the newest star over several ticks and ends
 * with a burst effect. The flags from the setters are read in `updateView`, so set them before
 * `setInfo`.
 */
import { EventType } from '#config/eventType.table'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { Owner } from '#ui/kit/owner'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { drawStars, litStarsOf, STARS_PER_TIER, starsIn } from './fiveStars'

const DROP = { scale: 2.1, ms: 100 }
/** Effects for a new star; each is used for star counts above its bound. */
const BURSTS = [
  [80, 500077],
  [60, 500076],
  [40, 500075],
  [20, 500029],
  [0, 500028],
] as const

/** A row of five stars (`fiveStars` of a view) that follows a hero's record. It is disposed with its layer. */
export class HeroStarLayerManger extends Owner {
  private readonly stars: TUIImage[]
  /**
   * The position before any centring. `centre` starts from it, so repeated updates don't push the
   * layer further along.
   */
  private readonly startX: number
  private hero: HeroItemInfo | null = null
  private showsUnlit = false
  private isCentred = false
  private dropsIn = false
  private dropping: TUIImage | null = null
  private dropTime = 0
  private burst: EffectObj2D | null = null

  constructor(private readonly layer: TUINode) {
    super()
    layer.own(this)
    this.stars = starsIn(layer)
    this.startX = layer.getPosition().x
    for (const star of this.stars) star.setAnchor(0.5, 0.5)
  }

  setInfo(hero: HeroItemInfo, animate = false): void {
    // Without this, updates of the previous hero would still redraw the row.
    this.unlisten(this.hero)
    this.hero = hero
    this.listen(hero, EventType.HeroItemInfo_Update, this.updateView)
    this.updateView(animate)
  }

  setShowStarBg(flag: boolean): void {
    this.showsUnlit = flag
  }

  /** Moves the layer so that its lit stars are centred. */
  setAlign(isCentred: boolean): void {
    this.isCentred = isCentred
  }

  setVisible(flag: boolean): void {
    this.layer.setVisible(flag)
  }

  /** Sets whether the newest star drops in at each update. */
  setUpAnim(flag: boolean): void {
    this.dropsIn = flag
    if (flag) this.startTick(this.dropTick)
    else this.stopTick(this.dropTick)
  }

  /**
   * An update that comes without an argument animates, while `setInfo` passes false unless told
   * otherwise.
   */
  private updateView(animate = true): void {
    if (!this.hero) return
    const count = this.hero.getStarCount()
    // With no lit star the full tier counts as shown, which also keeps the index `shown - 1` from
    // becoming -1.
    const shown = litStarsOf(count) || STARS_PER_TIER
    drawStars(this.stars, count)
    for (const [i, star] of this.stars.entries()) star.setVisible(i < shown || this.showsUnlit)
    if (this.isCentred) this.centre(shown)
    if (animate && this.dropsIn && count > 0) this.startDrop(this.stars[shown - 1])
  }

  private centre(shown: number): void {
    const [first, last] = [this.stars[0], this.stars[shown - 1]]
    const width = last.getPosition().x - first.getPosition().x + first.getSize().x
    // A layer 200 wide at scale 1 whose lit stars span 120 moves right by (200 - 120) / 2 = 40.
    this.layer.setPosition(this.startX + ((this.layer.getSize().x - width) * this.layer.getScale().x) / 2)
  }

  private startDrop(star: TUIImage): void {
    // A drop that is cut short would leave its star enlarged.
    this.dropping?.setScale(1, 1)
    this.dropping = star
    this.dropTime = 0
    star.hide()
    star.setScale(DROP.scale, DROP.scale)
  }

  private dropTick(elapsed: number): void {
    const star = this.dropping
    if (!star) return
    this.dropTime += elapsed
    const hasLanded = this.dropTime > DROP.ms
    // After 50 ms the scale is 2.1 - 0.5 = 1.6, at 100 ms it is 1.1, and the next tick sets it to
    // 1.
    const scale = hasLanded ? 1 : DROP.scale - this.dropTime / DROP.ms
    star.show()
    star.setScale(scale, scale)
    if (!hasLanded) return
    this.dropping = null
    const count = this.hero?.getStarCount() ?? 0
    // The bounds descend, so the first match is the highest one passed: 21 stars give 500029, but
    // 20 stars still give 500028.
    const effectId = BURSTS.find(([bound]) => count > bound)?.[1]
    this.burst?.dispose()
    this.burst = effectId ? star.spawnEffect(effectId, 18, 15) : null
  }

  dispose(): void {
    this.endStarted()
    this.burst?.dispose()
    this.hero = this.burst = this.dropping = null
  }
}
