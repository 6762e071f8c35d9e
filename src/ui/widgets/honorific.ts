import { configHub, managerHub } from '#hubs'
import type { EffectObj2D } from '../effects/effectObj2D'
import type { TUIImage } from '../kit/tuiImage'
import type { TUINode } from '../kit/tuiNode'

/** The honorific title that a player wears, about a point of a node: a picture, or an effect in its place. */
export class Honorific {
  private image: TUIImage | null = null
  private effect: EffectObj2D | null = null
  private effectId = 0

  constructor(
    private readonly host: TUINode,
    private scale: number,
    private readonly x = 0,
    private readonly y = 0,
  ) {}

  setScale(scale: number): void {
    this.scale = scale
    this.image?.setScale(scale, scale)
  }

  /** 0 shows nothing. */
  show(chenghaoId: number | null): void {
    const title = chenghaoId ? configHub.chenghaoTemplateList.getTemp(chenghaoId) : null
    const effectId = title?.effectId ?? 0
    this.showEffect(effectId)
    const isPicture = title !== null && effectId <= 0
    this.image?.setVisible(isPicture)
    if (!isPicture) return
    this.image ??= this.makeImage()
    this.image.loadSheetPic(title.path[0], title.path[1], null, undefined, true)
  }

  private makeImage(): TUIImage {
    const image = managerHub.tCreator.createImage()
    image.setName('chenghaoImg')
    image.setAnchor(0.5, 0.5, false)
    image.setPosition(this.x, this.y)
    image.setScale(this.scale, this.scale)
    this.host.addNode(image)
    return image
  }

  private showEffect(effectId: number): void {
    if (effectId > 0 && effectId !== this.effectId) {
      this.effect?.dispose()
      this.effect = this.host.spawnEffect(effectId, this.x, this.y)
      this.effectId = effectId
    }
    this.effect?.setVisible(effectId > 0)
  }
}
