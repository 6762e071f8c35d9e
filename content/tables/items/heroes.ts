import { HEROES } from '../../figures/heroes.table'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { Bag, plain } from './item'

/** The fragments of a hero. */
export const fragmentOf = (role: number): number => 1103000 + role
/** Stands for the whole hero among awards. It never lies in the bag: the server gives the hero and its head instead. */
export const cardOf = (role: number): number => 1101000 + role
/** Can be changed into a fragment of any hero of that quality. */
export const universalFragment = (quality: number): number => 1104000 + quality

/** Link heroes have no stars of their own: they are won whole, and nothing pays their fragments. */
export const LINKED: readonly number[] = [146, 152]
/** The heroes of a quality that are composed and raised with fragments. */
export const composed = (quality: number) => HEROES.filter(one => one.quality === quality && !LINKED.includes(one.role))

export default [
  ...HEROES.map(({ role, name, quality }) =>
    plain(fragmentOf(role), 102, `${name}碎片`, ROLE_ICONS, String(role), quality, `集齐后可召唤${name}，也可用于${name}升星。`, { bag_type: Bag.fragments }),
  ),
  ...HEROES.map(({ role, name, quality }) =>
    plain(cardOf(role), 101, name, ROLE_ICONS, String(role), quality, `获得英雄${name}及其头像，已拥有时转化为碎片。`, {
      scriptArr: String(role), property: `${ROLE_HEADS},${role}`,
    }),
  ),
]
