import { dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'

export const PotionColor = { ready: '#00ff00', inUse: '#ffa63e', missing: '#999999' } as const

/** A display item with the count that the player holds. */
export const heldPotion = (itemId: number): ItemInfo => ItemInfo.of(itemId, dataHub.leaderCopyInfo.getItemLeftCount(itemId))

/** Opens the tip for using a potion, if the player holds one and `mayUse` returns true. */
export function offerPotion(itemId: number, mayUse: () => boolean = () => true): void {
  const potion = heldPotion(itemId)
  if (potion.getCount() <= 0) managerHub.tipsManager.showFloatTip(`${potion.getItemName()}道具不足`)
  else if (mayUse()) managerHub.tipsManager.showItemTip(potion, { isForUse: true })
}

interface CaptionLook {
  color: string
  fontSize: number
  width: number
  x: number
  y: number
}

/** A centred line, 30 px high. */
export function addCaption(parent: TUINode, words: string, { color, fontSize, width, x, y }: CaptionLook): TUILabel {
  const label = managerHub.tCreator.createLabel()
  label.setSize(width, 30)
  label.setFontSize(fontSize)
  label.setAlign('center')
  label.setColor(color)
  label.setOutLine('#2b1638', 4)
  label.setString(words)
  label.setPosition(x, y)
  parent.addNode(label)
  return label
}
