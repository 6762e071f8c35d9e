import type { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/**
 * What the card of a list's row tells before anything on it is read: on gold lies what can be claimed, in the shade what has
 * been claimed or bought.
 */
export function drawRowCard({ bg, cover }: { bg: TUIImage; cover: TUINode }, isClaimable: boolean, isDone: boolean): void {
  bg.setCommonSkin(isClaimable ? 'card_gold' : 'card_white')
  cover.setVisible(isDone)
}
