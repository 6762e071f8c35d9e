import { UIConst } from '#config/panels/uiConst'
import type { TUIImage } from '#ui/kit/tuiImage'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'

export const STARS_PER_TIER = 5
export const FIVE = [1, 2, 3, 4, 5] as const

/** The images of a view's `fiveStars`. */
export const starsIn = ({ ui }: TUINode<Layout<`star${(typeof FIVE)[number]}:img`>>): TUIImage[] => FIVE.map(i => ui[`star${i}`])

/** Every five stars begin a new tier with one lit star. */
export const litStarsOf = (count: number): number => (count > 0 ? ((count - 1) % STARS_PER_TIER) + 1 : 0)

/** Sets the pictures of five images to lit and empty stars. */
export function drawStars(stars: readonly TUIImage[], count: number): void {
  const lit = litStarsOf(count)
  for (const [i, star] of stars.entries()) star.setCommonSkin(UIConst.getHeroGridStarName(count, i >= lit))
}
