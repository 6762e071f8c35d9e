import { UIConst } from '#config/panels/uiConst'
import { configHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { appear } from '../widgets/appear'
import { ChoiceCell } from '../widgets/itemChoice'

export function drawStone(image: TUIImage, quality: number, size: 'smallIcon' | 'bigIcon' = 'smallIcon'): void {
  const icons = UIConst.getRingPropIcon(quality)
  image.loadSheetPic(icons.alts, icons[size])
}

/** Shows a random property of a ring, with its value if the layer has a "descLabel". */
export function drawRingProperty(
  layer: TUINode<Layout<'icon:img' | 'nameLabel:label'>>,
  propertyId: number,
  size?: 'bigIcon',
): void {
  const row = configHub.ringPropertyTemplateList.getTemp(propertyId)
  const { icon, nameLabel: name } = layer.ui
  const property = row?.getProperty()
  icon.setVisible(row !== null)
  name.setString(row?.propName ?? '')
  layer.findChild('descLabel', 'Label')?.setString(property ? `${property.getName()}+${property.getValueStr()}` : '')
  if (!row) return
  drawStone(icon, row.quality, size)
  name.setQuaityColor(row.quality)
}

/** A ring in a list. A subclass names its `prefab`. */
export class RingItemCell extends ChoiceCell {
  override initUI(): void {
    appear(this, this.ui.cell)
  }

  /** The upper left corner of its item cell, on the stage. */
  getCellPos() {
    const { x, y } = this.ui.cell.getPosition()
    return this.component!.toStage(x, y)
  }
}
