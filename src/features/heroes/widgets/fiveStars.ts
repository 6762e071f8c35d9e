import { configHub } from '#hubs'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'

export const STARS_PER_TIER = 5

/** The images "star1" to "star5" of a layer. */
export const starsIn = (layer: TUINode, prefix = 'star'): TUIImage[] =>
  Array.from({ length: STARS_PER_TIER }, (_, i) => layer.getChildByName(`${prefix}${i + 1}`, 'Image'))

/** Every five stars begin a new tier with one lit star. */
export const litStarsOf = (count: number): number => (count > 0 ? ((count - 1) % STARS_PER_TIER) + 1 : 0)

/** Sets the pictures of five images to lit and empty stars. */
export function drawStars(stars: readonly TUIImage[], count: number): void {
  const lit = litStarsOf(count)
  for (const [i, star] of stars.entries()) star.setCommonSkin(configHub.uiConst.getHeroGridStarName(count, i >= lit))
}
