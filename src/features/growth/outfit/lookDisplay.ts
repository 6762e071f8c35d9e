import { WING_POSE } from '#features/leader/main/lookFigure'
import { climberTabs } from '#features/leader/mount/climberTabs.table'
import { configHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PartOf } from '#view'
import type { RoleShapeTemplateInfo } from './roleShapeTemplateList'
import { ShapeType } from './shapeType.table'

type Nodes = PartOf<typeof import('./roleShapeLookPanel.view').default, 'look'>

/** Puts a figure's feet on the origin of its container. */
const ON_ORIGIN = [0, -179] as const

/** Shows a look on a view's `lookDisplay`: its figure, or the picture and effect of a bullet. Everything is disposed with it. */
export class LookDisplay {
  private readonly figure = new FigureSlot({ offset: ON_ORIGIN })
  private effect: EffectObj2D | null = null

  constructor(private readonly place: TUINode<Nodes>) {}

  /** 0 while no figure is shown. */
  get figureId(): number {
    return this.figure.figureId
  }

  /** With `greet` the figure plays its show action when it has loaded. */
  showFigure(shapeType: number, figureId: number, scale: number, greet: boolean): void {
    const { figure: holder } = this.place.ui
    const { zoom = 1, lift = 0 } = climberTabs[shapeType] ?? {}
    this.clear()
    holder.setScale(zoom, zoom)
    holder.setPosition(0, -lift)
    this.figure.show(holder, figureId, { ...(shapeType === ShapeType.wing && WING_POSE), scale, greet })
  }

  showBullet(look: RoleShapeTemplateInfo, effectId = look.uiShowEffectId): void {
    const { bulletImg, trail } = this.place.ui
    const item = configHub.itemtemplateList.getTemp(look.getNeedItemInfo()?.[0] ?? 0)
    this.clear()
    bulletImg.setVisible(item !== null)
    if (item) bulletImg.loadSheetPic(item.sheet_pic, item.pic)
    this.effect = trail.spawnEffect(effectId)
  }

  private clear(): void {
    this.figure.dispose()
    this.effect?.dispose()
    this.effect = null
    this.place.ui.bulletImg.hide()
  }
}
