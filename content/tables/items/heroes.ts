import { HEROES } from '../../figures/heroes.table'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { Bag, item, plain } from './item'

/** The fragments of a hero. */
export const fragmentOf = (role: number): number => 1103000 + role
/** The head that a player gets with a hero. */
export const headOf = (role: number): number => 1101000 + role
/** Counts as a fragment of any hero of that quality. */
export const universalFragment = (quality: number): number => 1104000 + quality

export default [
  ...HEROES.map(({ role, name, quality }) =>
    plain(fragmentOf(role), 102, `${name}碎片`, ROLE_ICONS, String(role), quality, `集齐后可召唤${name}，也可用于${name}升星。`, { bag_type: Bag.fragments }),
  ),
  ...HEROES.map(({ role, name, quality }) =>
    plain(headOf(role), 4, `${name}头像`, ROLE_HEADS, String(role), quality, `拥有${name}后获得的头像。`, { scriptArr: String(role) }),
  ),
  item(universalFragment(3), 103, '稀有万能碎片', 'crystal',  3, '可替代任意稀有英雄的碎片。', { bag_type: Bag.fragments }),
  item(universalFragment(4), 103, '史诗万能碎片', 'crystals', 4, '可替代任意史诗英雄的碎片。', { bag_type: Bag.fragments }),
  item(universalFragment(5), 103, '传说万能碎片', 'orb',      5, '可替代任意传说英雄的碎片。', { bag_type: Bag.fragments }),
  item(universalFragment(6), 103, '神话万能碎片', 'orbFire',  6, '可替代任意神话英雄的碎片。', { bag_type: Bag.fragments }),
]
