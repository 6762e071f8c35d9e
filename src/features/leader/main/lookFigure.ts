import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import type { TUINode } from '#ui/kit/tuiNode'

/** Wings are modelled for a bone of their wearer; alone they must be turned upright. */
const WING_ROTATION = [-90, 145, 45] as const

/** An outfit, a mount or a wing on a view's `lookStage`. */
export class LookFigure extends FigureSlot {
  showLook(container: TUINode, look: RoleShapeTemplateInfo, changes?: FigurePose): void {
    const rotation = look.type === ShapeType.wing ? WING_ROTATION : undefined
    this.show(container, look.getShowFigureId(), { rotation, ...changes })
  }
}
