import type { Kid } from '../node'
import { box, img } from '../nodes'
import { fullHeight } from './tallScreens'

// Common parts of screens that show a club. Their code is in `src/features/social/club`.

/** A flag with its emblem, for `ClubIconView`. It is `w` wide and 14/13 as high, and empty until the club's own one is there. */
export function clubBadge<const Emblem extends string, const Flag extends string>(emblem: Emblem, flag: Flag, w = 130) {
  const scaled = (size: number) => Math.round((size * w) / 130)
  return box(
    '',
    w,
    scaled(140),
    img(flag, 'toumingtuceng', w, scaled(140)),
    img(emblem, 'toumingtuceng', scaled(68), scaled(68)).at(scaled(31), scaled(30)),
  )
}

/** A tab of the club's pages, over the paper of its host. Content goes from x 40 to 680 and y 212 to 1150. */
export const clubTab = <Kids extends Kid[]>(seam: number, ...kids: Kids) =>
  fullHeight(box('', 720, 1280, ...kids).through(), { seam })
