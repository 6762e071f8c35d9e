import { platform } from '#core/platform'
import { type Node2D, stage } from '#engine'
import { ease } from '#engine/tweens'
import { FigureSlot } from '#scene/models/figureSlot'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'

type View = typeof import('./newHeroGetPanel2.view').default

const PICTURES = 'resources/ui/newHeroGetPanel2/newHeroGetPanel2'
const QUALITIES: Readonly<Record<number, { frame: string; banner: string; word: string; burst?: number; color?: string }>> = {
  3: { frame: 'ddZIse', banner: 'zisewenzidi', word: '紫色', burst: 6029 },
  4: { frame: 'ddchengse', banner: 'chengsewenzidi', word: '橙色', burst: 6026 },
  5: { frame: 'ddhongse', banner: 'hongsewenzidi', word: '红色', burst: 6027 },
  6: { frame: 'ddjinse', banner: 'jinsewenzidi', word: '金色', color: '#866200' },
}
const STAR_BURST = 6028
/** Milliseconds from the start of the sequence. */
const AT = { stars: 800, burstEnds: 1500, all: 3000 }
/** How far the parts are moved from their places before they enter. */
const WAIT = { drop: 200, name: 160, property: 150 }
const DROP_DELAYS = [0, 100, 50, 200]
const FOUR = [1, 2, 3, 4] as const
const THREE = [1, 2, 3] as const
const FIGURE_PLACE = 790
const bounce = { ease: ease.bounceOut }

/** Base of the screens that reveal a new hero or elf in a timed sequence. A subclass fills the texts and calls `begin`. */
export class RevealPanel<Params> extends BasePanel<View, Params> {
  override needSetDrawCall = false
  private _sysTime = 0
  private _inTime800 = false
  private _inTime500 = false
  private _openEffect: readonly SpineEffect[] = []
  private readonly _roleModel = new FigureSlot({ rowScale: true, greet: true })
  /** The figure whose model is created in the first frame; null afterwards. */
  private waitingFigureId: number | null = null
  private stars: TUINode[] = []
  private lines: TUINode[] = []
  private propLayers: TUINode[] = []
  /** Where the parts stand after their entrance. */
  private readonly places = new Map<Node2D, number>()

  override initUI(): void {
    const { ui } = this
    this.stars = FOUR.map(i => ui[`xing/xing000${i}`])
    this.lines = FOUR.map(i => ui[`xian/xian000${i}`])
    this.propLayers = THREE.map(i => ui[`propLayer${i}`])
    for (const node of [ui.beijingdi, ui.modelPos, ui.base, ui.biao, ui.topQualityLayer, ui.careerLayer, ...this.stars])
      node.setAnchor(0.5, 0.5)
    ui.beijingdi.setScale(5, 5)
    for (const button of [ui.closeBtn, ui.sureBtn]) button.addTouchCallBack(this.closePanel, this)
    // Catches taps at the margins of a tall screen until the sequence ends.
    ui.beijingdi.setTouchEnable(true)
    ui.closeBtn.doAdaptPosition(false)
    this.isShowAllUI(false)
    this.awaitEntrance([...this.stars, ...this.lines], -WAIT.drop)
    this.awaitEntrance(this.propLayers, WAIT.property)
    this.awaitEntrance([ui.nameLabel, ui.nameQuality], -WAIT.name)
    this.awaitEntrance([ui.biao, ui.topQualityLayer, ui.careerLayer, ui.base], 0)
    this.places.set(ui.modelPos.component!, FIGURE_PLACE)
  }

  private awaitEntrance(nodes: readonly TUINode[], distance: number): void {
    for (const node of nodes) {
      this.places.set(node.component!, node.component!.y)
      node.doMove(0, distance)
    }
  }

  /** Puts every part on its place at once, however far its entrance has come. */
  private endEntrances(): void {
    this.stopTweens()
    for (const [part, y] of this.places) {
      part.y = y
      part.scale = part.alpha = 1
    }
  }

  protected isShowAllUI(isShown: boolean): void {
    const { ui } = this
    const texts = [ui.careerLayer, ui.nameLabel, ui.nameQuality, ui.tipsLabel, ui.biao, ui.topQualityLayer, ...this.propLayers]
    for (const node of [ui.sureBtn, ui.closeBtn, ui.base, ...texts, ...this.stars, ...this.lines]) node.setVisible(isShown)
  }

  protected showProperty(index: number, name: string, value: string): void {
    this.ui[`propLayer${THREE[index]}/propName`].setString(name)
    this.ui[`propLayer${THREE[index]}/propValue`].setString(value)
  }

  protected begin(quality: number, figureId: number): void {
    this.showQuality(quality)
    this.endBurst()
    this._openEffect = this.playBurst(QUALITIES[quality]?.burst)
    this._roleModel.dispose()
    this.waitingFigureId = figureId
    this._sysTime = platform.frame.now
    this.startTick(this.tick)
  }

  private showQuality(quality: number): void {
    const look = QUALITIES[quality]
    if (!look) return
    const { ui } = this
    const word = ui['topQualityLayer/topQualityLabel']
    ui.nameQuality.setSkin(`${PICTURES}/${look.frame}.png`)
    ui['topQualityLayer/topQuality'].setSkin(`${PICTURES}/${look.banner}.png`)
    word.setString(look.word)
    if (!look.color) return
    for (const label of [word, ui.nameLabel]) {
      label.setColor(look.color)
      label.setOutLine('#fffbe0')
    }
  }

  private playBurst(figureId: number | undefined): readonly SpineEffect[] {
    if (!figureId) return []
    const { burstLight, burstStars } = this.ui
    const play = (place: TUINode, motion: string) => {
      const burst = place.component!.addChild(this.own(new SpineEffect()))
      burst.setResId(figureId)
      burst.play(motion, false)
      return burst
    }
    return [play(burstLight, 'light'), play(burstStars, 'stars')]
  }

  private endBurst(): void {
    for (const burst of this._openEffect) burst.dispose()
    this._openEffect = []
  }

  // ---- the sequence

  private tick(): void {
    // While the screen is prepared, its sequence has not begun.
    if (stage.screen?.awaits(this.component!)) this._sysTime = platform.frame.now
    const time = platform.frame.now - this._sysTime
    // This must come before the steps below: if the first frame is late, it already runs the last of them.
    if (this.waitingFigureId !== null) {
      this.playFigure(this.waitingFigureId)
      this.waitingFigureId = null
    }
    if (time >= AT.all) {
      this.endEntrances()
      this.propTweenEnd3()
      this.stopTick(this.tick)
    } else if (time >= AT.burstEnds) {
      this.endBurst()
    } else if (time >= AT.stars) this.playStars()
  }

  private playFigure(figureId: number): void {
    const { base, modelPos } = this.ui
    const holder = modelPos.component!
    this._roleModel.show(modelPos, figureId)
    holder.setPosition(360, 640)
    holder.setScale(1, 0.6)
    holder.alpha = 0
    this.tween(holder, { alpha: 0.7, y: 590, scaleY: 0.9 }, 380, { ...bounce, delay: 50 }).to(
      { alpha: 1, y: FIGURE_PLACE, scaleY: 1 },
      500,
      bounce,
    )
    base.show()
    base.playAlphaAnim(0, 1, 500)
    base.playScaleAnim(1.4, 1, 500)
  }

  /** Called in two successive frames. */
  private playStars(): void {
    if (!this._inTime800) {
      this._inTime800 = true
      this.playBurst(STAR_BURST)
      this.playScaleAnima(this.ui.biao)
    } else if (!this._inTime500) {
      this._inTime500 = true
      this.tweenBegin()
    }
  }

  private tweenBegin(): void {
    for (const [i, delay] of DROP_DELAYS.entries()) {
      this.playScaleAnima(this.stars[i])
      this.playPositionAnima(this.stars[i], delay)
      this.playPositionAnima(this.lines[i], delay, i === 1 ? () => this.xingTweenEnd() : undefined)
    }
  }

  private playScaleAnima(node: TUINode): void {
    const scale = (to: number) => ({ scaleX: to, scaleY: to })
    this.tween(appear(node, 0, 0.75), { alpha: 1, ...scale(1.2) }, 100, bounce)
      .to(scale(0.9), 130, bounce)
      .to(scale(1.02), 130, bounce)
      .to(scale(1), 130, bounce)
  }

  private playPositionAnima(node: TUINode, delay: number, onLanded?: () => void): void {
    const target = appear(node, 0)
    const y = target.y + WAIT.drop
    this.tween(target, { alpha: 1, y }, 180, { ...bounce, delay, done: onLanded })
      .to({ y: y - 25 }, 100, bounce)
      .to({ y }, 300, bounce)
  }

  private xingTweenEnd(): void {
    const [label, frame] = [appear(this.ui.nameLabel, 0.5), appear(this.ui.nameQuality, 0.5)]
    this.tween(label, { alpha: 1, y: label.y + WAIT.name }, 300, bounce)
    this.tween(frame, { alpha: 1, y: frame.y + WAIT.name }, 300, { ...bounce, done: () => this.careerTweenEnd() })
  }

  protected careerTweenEnd(): void {
    const goal = { alpha: 1, scaleX: 1, scaleY: 1 }
    this.tween(appear(this.ui.careerLayer, 0, 1.5), goal, 250, { ease: ease.quadOut, done: () => this.propToTween() })
  }

  protected propToTween(): void {
    const [first, second, third] = this.propLayers
    const ends = [
      () => {
        second.show()
        this.playScaleAnima(this.ui.topQualityLayer)
      },
      () => third.show(),
      () => this.propTweenEnd3(),
    ]
    first.show()
    for (const [i, { component }] of this.propLayers.entries()) {
      const layer = component!
      layer.alpha = 0
      this.tween(layer, { alpha: 1, y: layer.y - WAIT.property }, 300, { ease: ease.quadOut, delay: 200 * i, done: ends[i] })
    }
  }

  private propTweenEnd3(): void {
    this.ui.beijingdi.addTouchCallBack(this.closePanel, this)
    this.isShowAllUI(true)
  }
}

/** Shows a node at the start of its entrance, and returns the object to animate. */
function appear(node: TUINode, alpha: number, scale?: number) {
  const target = node.component!
  node.show()
  target.alpha = alpha
  if (scale !== undefined) target.setScale(scale, scale)
  return target
}
