import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { GearText } from '../../gearText.table'
import { isWorthKeeping, refineCostOf, ringRowOf } from '../ringRules'

// Shared by the refine screen and its result screen.

/** Milliseconds in which a refine button ignores further taps: they would replace a property that nobody has seen yet. */
export const REFINE_PAUSE_MS = 500

/** Fills a view's `refineCost`. */
export function drawRefineCost({ ui }: TUINode<Layout<'icon:img' | 'label:label'>>, ring: ItemInfo, compares: boolean): void {
  const [itemId, count] = refineCostOf(ring, compares)
  const owned = dataHub.itemInfoList.getItemCount(itemId)
  const item = configHub.itemtemplateList.getTemp(itemId)
  ui.label.setRich(true)
  ui.label.setString(`${owned < count ? UIConst.getColorString(owned, 'red') : owned}/${count}`)
  if (!item) return
  ui.icon.loadSheetPic(item.sheet_pic, item.pic)
  ui.icon.addTouchCallBack(() => managerHub.tipsManager.showItemTip(ItemInfo.of(itemId, owned)))
}

/** How many refines are left until one is certain to give the ring's own quality. */
export function counterText(ring: ItemInfo, coloured: boolean): string {
  const { quality, reset_times } = ringRowOf(ring)
  const done = dataHub.ringInfo.getRefineTimes(quality)
  return text(
    GearText.refinesToQuality,
    Math.max(reset_times - done, 0),
    configHub.itemtemplateList.getQualityName(quality, coloured),
    done,
    reset_times,
  )
}

/** Sends the request at once, or asks first if a good property could be lost. */
export function refineOrAsk(propId: number, send: () => void): void {
  const quality = configHub.ringPropertyTemplateList.getTemp(propId)?.quality ?? 0
  if (isWorthKeeping(quality) && !dataHub.ringInfo.getNotTipsRefine())
    managerHub.uiManager.showPanel(PanelId.ringRerollAlertPanel, { propId, comfirmCb: send })
  else send()
}
