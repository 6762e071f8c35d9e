import { managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'

/** Shows or hides a view's `campsite`, which lies below a short list. Its picture is loaded when it is first shown. */
export function showCampsite(place: TUINode, picture: 'heroCamp' | 'elfHome', flag: boolean): void {
  place.setVisible(flag)
  if (flag) place.getChildByName('scene', 'Image').setSkin(managerHub.pathManager.getOutPic(picture))
}
