import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { configHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout, MadeBy, PartOf, skinStage } from '#view'
import type { FashionTemplateInfo } from './fashionTemplateList'

const Rarity = { ss: 1, cs: 2 } as const
const THREE = [1, 2, 3] as const

/** Shows the mark "ss" or "cs" of a skin; a hero's own look has none. */
export function drawRarity({ ui }: TUINode<Layout<'ss:img' | 'cs:img'>>, skin: FashionTemplateInfo | null): void {
  for (const name of ['ss', 'cs'] as const) ui[name].setVisible(skin?.ssType === Rarity[name])
}

/** A look on a view's `skinStage`. */
export class SkinStage {
  private readonly figure = new FigureSlot({ scale: 0.9, offset: [110, 230] })
  private readonly nameLabel

  constructor(private readonly layer: TUINode<PartOf<MadeBy<typeof skinStage>, 'stage'>>) {
    this.nameLabel = layer.ui.nameLabel
    this.nameLabel.setAnchor(0.5, 0.5)
    this.nameLabel.setRotation(33)
  }

  /** Without a skin, the hero is shown with its own look. */
  show(roleId: number, skin: FashionTemplateInfo | null): void {
    const { layer } = this
    const { ui } = layer
    const role = configHub.roleTemplateList.getInfo(roleId)
    this.nameLabel.setString(role?.name ?? '')
    drawRarity(layer, skin)
    for (const node of [ui.propBg, ui.propTitle]) node.setVisible(skin !== null)
    for (const n of THREE) {
      const label = ui[`propLabel${n}`]
      const property = skin?.property[n - 1]
      label.setVisible(property !== undefined)
      if (property) label.setString(`${property.getName()}：${UIConst.getColorString(property.getValueStr(), OnPaper.good)}`)
    }
    this.figure.show(ui.figure, role?.figureId ?? 0)
  }
}
