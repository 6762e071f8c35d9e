import { PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { MoneyItem } from '#ui/widgets/moneyItem'

/** An animated figure that repeats one motion, with its feet at x, y. It is disposed with `place`. */
export function playFigure(place: TUINode, figureId: number, motion: string, { x = 0, y = 0, scale = 1 } = {}): void {
  const figure = place.own(place.component!.addChild(new SpineEffect()))
  figure.setPosition(x, y)
  figure.scaleX = figure.scaleY = scale
  figure.setResId(figureId)
  figure.play(motion)
}

const CLAIM_EFFECT = 510002

/** The light around a claimable cell. Its node is created when it is shown, so that it lies above the cell. */
export class ClaimGlow {
  private effect: EffectObj2D | null = null

  constructor(
    private readonly place: TUINode,
    private readonly scale = 1,
  ) {}

  show(flag: boolean): void {
    const { x, y } = this.place.getSize()
    this.effect?.dispose()
    this.effect = flag ? this.place.spawnEffect(CLAIM_EFFECT, x / 2, y / 2, this.scale) : null
  }
}

export function addMoneyBar(place: TUINode, payType: number, onAdd: () => void): MoneyItem {
  const bar = new MoneyItem(place)
  bar.setInfo(payType)
  bar.setAddBtnCallBack(onAdd)
  return bar
}

/** Shows the player's gold and copper. Their buttons close the page and open the panel that sells more. */
export function addPurse(page: { closePanel(): void }, gold: TUINode, copper: TUINode): void {
  const leaveFor = (shopId: number) => () => {
    managerHub.uiManager.showPanel(shopId)
    page.closePanel()
  }
  addMoneyBar(gold, PayType.Gold, leaveFor(PanelId.goldShopPanel))
  addMoneyBar(copper, PayType.Copper, leaveFor(PanelId.getGoldPanel))
}
