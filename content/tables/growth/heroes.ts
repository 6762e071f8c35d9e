import { ItemId as I } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { FashionTemplateInfo } from '#features/heroes/fashion/fashionTemplateList'
import type { HandBookTemplateInfo } from '#features/heroes/handBook/handBookTemplateList'
import { SKINS } from '../../figures/cast'
import { ROLE_CARDS, ROLE_ICONS } from '../../figures/paths'
import { awards, type Goods } from '../awards'
import { Bag, type ItemRow, plain } from '../items/item'

// Marks of the score track: first up to 20, then every 50. The last mark is only the end of the track and gives no award.

const track = (type: number, marks: number, reward: (mark: number) => Goods[]): StoredRow<typeof HandBookTemplateInfo>[] =>
  Array.from({ length: marks + 1 }, (_, i) => ({
    type, index: i + 1, point: i ? i * 50 : 20,
    awardList: i < marks ? awards(...reward(i + 1)) : '',
  }))
export const collectionMarks = [
  ...track(1, 100, mark => [[I.MONEY_ITEMID_GOLD, 20], [I.WISH_BOX_CARD, 1 + Math.floor(mark / 20)]]),
  ...track(2, 20, mark => [[I.MONEY_ITEMID_GOLD, 50 + mark * 5], [I.GLODEGG_TEMPLATE_ID, 1]]),
  ...track(3, 5, mark => [[I.MONEY_ITEMID_GOLD, 100 * mark]]),
]

// Skins of heroes.

/** Skin 19101 has the item 1100101. Further skins of the same hero are 19301 and 19501. */
export const skinItem = (role: number): number => 1100000 + (role % 1000)
export const skins: StoredRow<typeof FashionTemplateInfo>[] = SKINS.map(({ role, hero, quality }) => ({
  id: role, roleId: hero, ssType: quality > 5 ? 1 : 2, need_item: `${skinItem(role)},1`, isShow: true, picPath: ROLE_CARDS,
  property: `${P.attackRate},${quality * 60}|${P.defenceRate},${quality * 60}|${P.hpRate},${quality * 60}`,
}))
export const skinItems: ItemRow[] = SKINS.map(({ role, hero, name, quality }) =>
  plain(skinItem(role), 100, name, ROLE_ICONS, String(role), quality, `为英雄换上「${name.split('·')[1]}」，并提高其属性。`, {
    can_use: true, bag_type: Bag.gifts, property: `${ROLE_ICONS},${role}|${hero},${role}`,
  }),
)
