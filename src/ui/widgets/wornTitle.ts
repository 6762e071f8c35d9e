import { HONOUR_EFFECT_ZOOM } from '#config/titles/chenghaoTemplateList'
import { configHub, managerHub } from '#hubs'
import type { EffectObj2D } from '../effects/effectObj2D'
import type { TUIImage } from '../kit/tuiImage'
import type { TUINode } from '../kit/tuiNode'

/** Scale of a title in the row of a list. */
export const ROW_TITLE = 0.4

/** A player's title, as a picture or an effect, centred on a point of the node that owns it. */
export class WornTitle {
  private image: TUIImage | null = null
  private effect: EffectObj2D | null = null
  private effectId = 0

  constructor(
    private readonly place: TUINode,
    private readonly at = { x: 0, y: 0 },
    private scale = 1,
  ) {}

  /** Nothing is shown without an id. */
  show(chenghaoId: number | null | undefined): void {
    const title = chenghaoId ? configHub.chenghaoTemplateList.getTemp(chenghaoId) : null
    const effectId = title?.effectId ?? 0
    this.showEffect(effectId)
    const isPicture = title !== null && effectId <= 0
    this.image?.setVisible(isPicture)
    if (!isPicture) return
    this.image ??= this.makeImage()
    this.image.loadSheetPic(title.path[0], title.path[1], null, undefined, true)
  }

  /** Scale of the picture. */
  setScale(scale: number): void {
    this.scale = scale
    this.image?.setScale(scale, scale)
  }

  private makeImage(): TUIImage {
    const image = managerHub.tCreator.createImage()
    image.setName('chenghaoImg')
    image.setAnchor(0.5, 0.5, false)
    image.setPosition(this.at.x, this.at.y)
    image.setScale(this.scale, this.scale)
    this.place.addNode(image)
    return image
  }

  private showEffect(effectId: number): void {
    if (effectId > 0 && effectId !== this.effectId) {
      this.effect?.dispose()
      this.effect = this.place.spawnEffect(effectId, this.at.x, this.at.y, this.scale * HONOUR_EFFECT_ZOOM)
      this.effectId = effectId
    }
    this.effect?.setVisible(effectId > 0)
  }
}
