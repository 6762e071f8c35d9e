import { HEROES } from '../../figures/heroes.table'
import { ROLE_HEADS, ROLE_ICONS } from '../../figures/paths'
import { cardOf } from '../rules'
import { Bag, plain } from './item'

/** The fragments of a hero. */
export const fragmentOf = (role: number): number => 1103000 + role
/** Can be exchanged for a fragment of any hero of this quality. */
export const universalFragment = (quality: number): number => 1104000 + quality
export const RARITY: Readonly<Record<number, string>> = { 3: '稀有', 4: '史诗', 5: '传说', 6: '神话', 7: '至尊', 8: '永恒' }
export const universalName = (quality: number): string => `${RARITY[quality]}万能碎片`

/** Link heroes have no stars of their own. They are only given as whole heroes, so their fragments are not used. */
export const LINKED: readonly number[] = [146, 152]
/** The heroes of a quality that are made and upgraded with fragments. */
export const composed = (quality: number) => HEROES.filter(hero => hero.quality === quality && !LINKED.includes(hero.role))

export default [
  ...HEROES.map(({ role, name, quality }) =>
    plain(fragmentOf(role), 102, `${name}碎片`, ROLE_ICONS, String(role), quality, `集齐后可召唤${name}或为其升星，许愿池等处可得。`, { bag_type: Bag.fragments }),
  ),
  ...HEROES.map(({ role, name, quality }) =>
    plain(cardOf(role), 101, name, ROLE_ICONS, String(role), quality, `获得英雄${name}及其头像，已拥有时转化为${LINKED.includes(role) ? universalName(quality) : '碎片'}。`, {
      scriptArr: String(role), property: `${ROLE_HEADS},${role}`,
    }),
  ),
]
