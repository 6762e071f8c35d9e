import type { RoleShapeTemplateInfo } from '#features/growth/outfit/roleShapeTemplateList'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import type { TUINode } from '#ui/kit/tuiNode'

/** Wings are modelled for a bone of a figure. Shown alone, they must be turned upright, and the widest beat needs 1040 px. */
export const WING_POSE: FigurePose = { rotation: [-90, 145, 45], texture: [1080, 1280] }

/** Shows an outfit, a mount or a wing on a view's `lookStage`. */
export class LookFigure extends FigureSlot {
  showLook(container: TUINode, look: RoleShapeTemplateInfo, changes?: FigurePose): void {
    this.show(container, look.getShowFigureId(), { ...(look.type === ShapeType.wing && WING_POSE), ...changes })
  }
}
