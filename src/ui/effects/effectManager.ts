import { type FigureTemplateInfo, FigureType } from '#config/battle/figureTemplateList'
import type { Node3D, Point3 } from '#engine/3d/index'
import { configHub, dataHub, managerHub } from '#hubs'
import type { attachEffect, EffectHost, EffectOwner } from '#scene/effects/attachModes'
import type { BulletEffect } from '#scene/effects/bulletEffect'
import type { Tl3DEffect } from '#scene/effects/tl3DEffect'
import { EffectObj2D } from './effectObj2D'

const NO_FIGURE = '！！！！模板没有此形象数据！！！！'
/** Frames from the start of one queued effect to the next. */
const PLAY_INTERVAL = 2

/** Makes the effects of the client by the ids of their figures. The caller owns the effect. */
export class EffectManager {
  /** Set by `connectWorld`. */
  effects3d!: { Tl3DEffect: typeof Tl3DEffect; BulletEffect: typeof BulletEffect; attachEffect: typeof attachEffect }
  private readonly waiting: Tl3DEffect[] = []
  private frames = 0

  /** An effect of the screens, to be put somewhere and played; null when the table has no such figure. */
  createUIEffect(figureId: number): EffectObj2D | null {
    const figure = this.figureOf(figureId)
    if (!figure) return null
    const effect = new EffectObj2D()
    effect.setInfo(figure)
    return effect
  }

  /** A 3D effect or a bullet, without a parent and not yet playing; null when the figure is missing or is no effect. */
  create(figureId: number, battleType = 0): Tl3DEffect | null {
    const figure = this.figureOf(figureId)
    if (!figure || figure.type === FigureType.noEffect) return null
    const kind: typeof Tl3DEffect = figure.type === FigureType.bullet ? this.effects3d.BulletEffect : this.effects3d.Tl3DEffect
    const effect = managerHub.poolManager.getObjClass(kind.KEY, kind, figure, battleType)
    effect.setBattleSpeed(dataHub.battleSpeed[battleType])
    return effect
  }

  /** Parents and places an effect by the attach mode of its figure. Without `worldParent` that is the gate scene. */
  updateEffect(
    view: EffectHost,
    owner: EffectOwner,
    effect: Tl3DEffect,
    figureId: number,
    target?: Readonly<Point3> | null,
    position?: Readonly<Point3> | null,
    worldParent: Node3D = managerHub.moduleControllers.gateSceneController?.sceneRoot ?? dataHub.scene3d,
  ): void {
    const figure = this.figureOf(figureId, NO_FIGURE)
    if (figure) this.effects3d.attachEffect({ view, owner, effect, figure, target, position, worldParent })
  }

  private figureOf(figureId: number, complaint = `${NO_FIGURE}figureId:`): FigureTemplateInfo | null {
    const figure = configHub.figureTemplateList.getInfo(figureId)
    if (!figure) managerHub.log(complaint, figureId)
    return figure
  }

  /** Queued effects start one after the other, which spreads their loading and building over frames. */
  addToWaitingList(effect: Tl3DEffect): void {
    if (this.waiting.includes(effect)) return
    this.waiting.push(effect)
    managerHub.tickManager.addTick(this.playNext, this)
  }

  removeFromWaitingList(effect: Tl3DEffect): void {
    const index = this.waiting.indexOf(effect)
    if (index >= 0) this.waiting.splice(index, 1)
  }

  clearWaitingList(): void {
    this.waiting.length = 0
    managerHub.tickManager.removeTick(this.playNext, this)
  }

  private playNext(): void {
    if (++this.frames < PLAY_INTERVAL) return
    this.frames = 0
    this.waiting.shift()?.doPlay()
    if (this.waiting.length === 0) this.clearWaitingList()
  }
}
