/*
 * Draws a price as an icon beside a text, and for shop goods the discount badge too.
 * drawGoodsPrice shortens the unit price and hands it to drawPrice, which can also be called
 * directly, as for a total.
 */
import { UIConst } from '#config/panels/uiConst'
import { shortNumber } from '#core/text/sharedTexts'
import { managerHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import { centreRow } from '#ui/widgets/centreRow'
import type { Layout } from '#view'
import type { ShopTemplateInfo } from '../shop/shopTemplateList'

type Tag = TUINode<Layout<'icon:img' | 'label:label'>>

/** Fills a view's `priceTag`. Without a pay type only the text is shown. */
export function drawPrice(tag: Tag, payType: number | null, amount: string | number, color?: string): void {
  const { icon, label } = tag.ui
  icon.setVisible(payType !== null)
  if (payType !== null) icon.loadSheetPic(UIConst.MoneyIconSheet, UIConst.getMoneyIconPathByPaytype(payType))
  label.setString(amount)
  // Without a colour the label keeps its last one, so a caller that has turned it red must pass a
  // colour to turn it back.
  if (color) label.setColor(color)
  // Comes last, when icon and text are set. A hidden icon is left out, so that the text alone is
  // centred.
  centreRow(tag.getSize().x / 2, ...(payType === null ? [label] : [icon, label]))
}

/** Shows the unit price of goods and their discount badge. */
export function drawGoodsPrice(
  ui: { price: Tag; discount: TUIImage },
  goods: ShopTemplateInfo,
  payType: number,
  color?: string,
): void {
  drawPrice(ui.price, payType, shortNumber(goods.price), color)
  ui.discount.setVisible(goods.discountId > 0)
  if (goods.discountId > 0) ui.discount.loadSheetPic(...managerHub.pathManager.getDiscountIconPath(goods.discountId))
}
