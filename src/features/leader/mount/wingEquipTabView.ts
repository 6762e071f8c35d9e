/*
 * Reuses the whole mount tab for the wing by overriding only the shape type and the node that the
 * beginner's guide points at.
 */
import { GuideStep } from '#config/guide/guideStep.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { MountEquipTabView } from './mountEquipTabView'

/** The same tab as the mount's, for the wing. */
export class WingEquipTabView extends MountEquipTabView {
  protected override initType(): number {
    return ShapeType.wing
  }

  override getGuideNode(): TUINode | null {
    // Without a current guide step this is undefined, and the method returns null.
    const step = managerHub.newlyGuideManager.getGuideTemp()?.id
    return step === GuideStep.Win_Tab_Btn ? this.ui['stateLayer/bottomLayer/btn'] : null
  }
}
