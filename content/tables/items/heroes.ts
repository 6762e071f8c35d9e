import { HEROES } from '../../figures/heroes.table'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { Bag, plain } from './item'

/** The fragments of a hero. */
export const fragmentOf = (role: number): number => 1103000 + role
/** The head that a player gets with a hero. */
export const headOf = (role: number): number => 1101000 + role
/** Can be changed into a fragment of any hero of that quality. */
export const universalFragment = (quality: number): number => 1104000 + quality

export default [
  ...HEROES.map(({ role, name, quality }) =>
    plain(fragmentOf(role), 102, `${name}碎片`, ROLE_ICONS, String(role), quality, `集齐后可召唤${name}，也可用于${name}升星。`, { bag_type: Bag.fragments }),
  ),
  ...HEROES.map(({ role, name, quality }) =>
    plain(headOf(role), 4, `${name}头像`, ROLE_HEADS, String(role), quality, `拥有${name}后获得的头像。`, { scriptArr: String(role) }),
  ),
]
