import { UIConst } from '#config/panels/uiConst'
import type { PropertyItem } from '#config/properties/propertyItem'
import { shortNumber } from '#core/text/sharedTexts'
import { ease } from '#engine/tweens'
import { configHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'

/** Delay between two rows of a result. */
export const ROW_DELAY_MS = 200
const FADE_MS = 300

export const rawValue = ({ proValue }: PropertyItem): string => shortNumber(proValue)

export const redIf = (isShort: boolean, need: number): string =>
  isShort ? UIConst.getColorString(need, UIConst.color_red) : String(need)

export function drawPropertyName({ gongji, label1 }: { gongji: TUIImage; label1: TUILabel }, property: PropertyItem): void {
  const icon = UIConst.getProIcon(property.id)
  gongji.setVisible(icon !== undefined)
  if (icon) gongji.setCommonSkin(icon)
  label1.setString(property.getName())
}

/** Hides the image at level 0. */
export function drawTitle(image: TUIImage, level: number): void {
  const row = configHub.titleTemplateList.getTemp(level)
  image.setVisible(row !== null)
  if (row) image.loadSheetPic(row.path[0], row.path[1])
}

export function fadeIn(row: TUINode): void {
  const state = { alpha: 0 }
  const step = () => row.setAlpha(state.alpha)
  step()
  row.tween(state, { alpha: 1 }, FADE_MS, { ease: ease.linear, step })
}
