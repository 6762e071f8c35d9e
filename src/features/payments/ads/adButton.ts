import { EventType } from '#config/eventType.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIButton } from '#ui/kit/tuiButton'

/** Shows on a button how many ads of a type are left. Hides it and returns false if there is none to watch. */
export function drawAdButton(button: TUIButton, adType: number, textId?: number): boolean {
  const [left, most] = [dataHub.adInfo.getAdRemainTimes(adType), configHub.conditionTemplateList.getAdMaxCount(adType)]
  const isOffered = left > 0 && managerHub.sdkApi.getADisShow()
  button.setString(textId ? text(textId, left, most) : `${left}/${most}`)
  button.setVisible(isOffered)
  return isOffered
}

/** Lets a button play ads and show how many are left. Returns the function that redraws it. */
export function offerAds(button: TUIButton, adType: number, textId?: number): () => void {
  const redraw = () => void drawAdButton(button, adType, textId)
  button.addTouchCallBack(() => dataHub.adInfo.playAD(adType))
  button.listen(dataHub.adInfo, EventType.AdInfo_Update, redraw)
  return redraw
}
