import { clamp } from '#core/math/geometry'
import { managerHub } from '#hubs'
import type { EffectObj2D } from '../effects/effectObj2D'
import { Owner } from '../kit/owner'
import type { TUIImage } from '../kit/tuiImage'
import type { TUINode } from '../kit/tuiNode'

/** Stars in a row: the next ten have another picture. */
const GROUP = 10
/** Stars after which the empty ones change their picture. */
const EMPTY_GROUP = 40
const TIERS = 20
const EMPTY_TIERS = 5
/** A new star shrinks from this scale, by a hundredth a millisecond. */
const BIG = 2.1
const SHRINK_TIME = 100
const EFFECTS = { few: 500028, many: 500029, x: 18, y: 15 }

const filledName = (tier: number) => `xingxing${String(tier).padStart(2, '0')}`
const emptyName = (tier: number) => `xingxingkong${clamp(tier, 1, EMPTY_TIERS)}`

/** Draws hundreds of stars as a row of ten: the group that fills, in the colours of its tier. It ends with its layer. */
export class ShapeStarLayerManager extends Owner {
  private starList: TUIImage[] = []
  private readonly width: number
  private readonly initX: number
  private readonly starWidth: number
  private readonly gap: number
  private curStar = 0
  private maxStar = 0
  private filled = filledName(1)
  private empty = emptyName(1)
  private effectId = EFFECTS.few
  private isChange = false
  private isShowStarBg = true
  private isCenter = false
  private isUpAnim = true
  /** New stars whose animation has still to play. */
  private animList: TUIImage[] = []
  private animTime = 0
  private progressEffect: EffectObj2D | null = null

  /** With children "starImg1", "starImg2", ... */
  constructor(private readonly layer: TUINode) {
    super()
    this.belongTo(layer)
    this.initUI()
    const [first, second] = this.starList
    this.width = layer.getSize().x
    this.initX = layer.getPosition().x
    this.starWidth = first.getSize().x
    this.gap = second ? second.getPosition().x - first.getPosition().x - this.starWidth : 0
  }

  private initUI(): void {
    const { layer } = this
    this.starList = layer.component!.children.flatMap((_, i) => layer.findChild(`starImg${i + 1}`, 'Image') ?? [])
    for (const star of this.starList) star.setAnchor(0.5, 0.5)
  }

  /** `animate`: a star was just gained. A tier above 0 sets the pictures, whatever the count. */
  setInfo(curStar: number, maxStar: number, animate = false, tier = 0): void {
    this.curStar = curStar
    this.maxStar = maxStar
    if (tier > 0) {
      this.filled = filledName(tier)
      this.empty = emptyName(Math.ceil(tier / EMPTY_GROUP))
    } else this.setetStarRes()
    this.updateView(animate)
  }

  setShowStarBg(flag: boolean): void {
    this.isShowStarBg = flag
  }

  /** Moves the filled stars to the middle of the row. */
  setAlign(flag: boolean): void {
    this.isCenter = flag
  }

  setVisible(flag: boolean): void {
    this.layer.setVisible(flag)
  }

  setUpAnim(flag: boolean): void {
    this.isUpAnim = flag
    if (flag) this.startTick(this.animTick)
  }

  /** With this a full group of empty stars already shows the pictures of the next group. */
  setChage(flag: boolean): void {
    this.isChange = flag
  }

  private setetStarRes(): void {
    const { curStar } = this
    const tier = Math.ceil(curStar / GROUP)
    if (tier >= TIERS) managerHub.log('===暂无更多星星==', tier)
    this.filled = filledName(clamp(tier, 1, TIERS))
    const isFull = this.isChange && curStar % EMPTY_GROUP === 0
    this.empty = emptyName(isFull ? curStar / EMPTY_GROUP + 1 : Math.ceil(curStar / EMPTY_GROUP))
    this.effectId = curStar <= EMPTY_GROUP ? EFFECTS.few : EFFECTS.many
  }

  updateView(animate = true): void {
    if (!animate) {
      this.initAnimView()
      return
    }
    if (this.isUpAnim) this.initPlayAnim()
    const shown = this.curStar > 0 ? this.filledStars : 0
    for (const [i, star] of this.starList.entries()) {
      const isFilled = i < shown
      star.setCommonSkin(isFilled ? this.filled : this.empty)
      star.setVisible(isFilled || this.isShowStarBg)
      if (this.isUpAnim && i === shown - 1) this.addStarAnim(star)
    }
    if (this.isCenter) this.center(shown || GROUP)
  }

  /** How many stars of the current group are filled, 1 to 10. */
  private get filledStars(): number {
    return ((this.curStar - 1) % GROUP) + 1
  }

  private center(stars: number): void {
    const taken = stars * this.starWidth + (stars - 1) * this.gap
    this.layer.setPosition(this.initX + (this.width - taken) / 2)
  }

  private initPlayAnim(): void {
    this.animList = []
    this.animTime = 0
    for (const star of this.starList) star.setScale(1, 1)
  }

  private addStarAnim(star: TUIImage): void {
    this.animList.push(star)
    star.hide()
    star.setScale(BIG, BIG)
  }

  private animTick(elapsed: number): void {
    const star = this.animList[0]
    if (!star) return
    this.animTime += elapsed
    star.show()
    if (this.animTime <= SHRINK_TIME) {
      const scale = BIG - this.animTime / SHRINK_TIME
      star.setScale(scale, scale)
      return
    }
    this.setProgressEffect(star)
    star.setScale(1, 1)
    this.animTime = 0
    this.animList.shift()
    this.initAnimView()
  }

  /** At rest a full group gives way to the next one, empty, unless it is the last. */
  private initAnimView(): void {
    const shown = this.curStar < this.maxStar ? this.curStar % GROUP : this.filledStars
    for (const [i, star] of this.starList.entries()) star.setCommonSkin(i < shown ? this.filled : this.empty)
  }

  private setProgressEffect(star: TUINode): void {
    this.progressEffect?.dispose()
    this.progressEffect = star.spawnEffect(this.effectId, EFFECTS.x, EFFECTS.y)
  }

  override dispose(): void {
    this.endStarted()
    this.progressEffect?.dispose()
    this.progressEffect = null
    this.starList = []
    this.animList = []
    this.isUpAnim = this.isShowStarBg = true
    this.isChange = this.isCenter = false
  }
}
