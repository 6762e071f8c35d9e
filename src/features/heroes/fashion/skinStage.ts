import { OnPaper } from '#config/panels/paperColors.table'
import { configHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { TUINode } from '#ui/kit/tuiNode'
import type { FashionTemplateInfo } from './fashionTemplateList'

const Rarity = { ss: 1, cs: 2 } as const

/** Shows the mark "ss" or "cs" of a skin; a hero's own look has none. */
export function drawRarity(layer: TUINode, skin: FashionTemplateInfo | null): void {
  for (const [name, type] of Object.entries(Rarity)) layer.getChildByName(name).setVisible(skin?.ssType === type)
}

/** A look on a view's `skinStage`. */
export class SkinStage {
  private readonly figure = new FigureSlot({ scale: 0.9, offset: [110, 230] })
  private readonly nameLabel

  constructor(private readonly layer: TUINode) {
    this.nameLabel = layer.getChildByName('nameLabel', 'Label')
    this.nameLabel.setAnchor(0.5, 0.5)
    this.nameLabel.setRotation(33)
  }

  /** Without a skin, the hero is shown with its own look. */
  show(roleId: number, skin: FashionTemplateInfo | null): void {
    const { layer } = this
    const role = configHub.roleTemplateList.getInfo(roleId)
    this.nameLabel.setString(role?.name ?? '')
    drawRarity(layer, skin)
    for (const name of ['propBg', 'propTitle']) layer.getChildByName(name).setVisible(skin !== null)
    for (const i of [0, 1, 2]) {
      const label = layer.getChildByName(`propLabel${i + 1}`, 'Label')
      const property = skin?.property[i]
      label.setVisible(property !== undefined)
      if (property)
        label.setString(`${property.getName()}：${configHub.uiConst.getColorString(property.getValueStr(), OnPaper.good)}`)
    }
    this.figure.show(layer.getChildByName('figure'), role?.figureId ?? 0)
  }
}
