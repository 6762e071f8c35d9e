import { managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'

/** Shows or hides a view's `campsite`, which lies below a short list. Its picture is loaded when it is first shown. */
export function showCampsite(place: TUINode<Layout<'scene:img'>>, picture: 'heroCamp' | 'elfHome', flag: boolean): void {
  place.setVisible(flag)
  if (flag) place.ui.scene.setSkin(managerHub.pathManager.getOutPic(picture))
}
