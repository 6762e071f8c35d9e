import type { TUIImage } from './tuiImage'
import type { TUINode } from './tuiNode'

/**
 * Shows the state of a list's row by its card: gold when something can be claimed, shaded when it has been claimed or
 * bought.
 */
export function drawRowCard({ bg, cover }: { bg: TUIImage; cover: TUINode }, isClaimable: boolean, isDone: boolean): void {
  bg.setCommonSkin(isClaimable ? 'card_gold' : 'card_white')
  cover.setVisible(isDone)
}
