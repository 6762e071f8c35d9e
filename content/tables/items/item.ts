import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { GearPicture, ItemPicture } from '../../sheets/items.table'
import { say } from '../texts'

export type ItemRow = StoredRow<typeof ItemTemplateInfo>

/** Bag types of the item table. */
export const Bag = { materials: 1, fragments: 3, equipment: 4, gifts: 5, artifacts: 6, rings: 7, gems: 8, starPatterns: 9, mount: 10, leader: 11, wing: 12, elves: 13 } as const

const kinds: Readonly<Record<number, string>> = {
  1: '货币', 2: '材料', 3: '票券', 4: '头像', 5: '头像框',
  11: '戒指', 21: '神器', 22: '星纹', 31: '宝石', 32: '宝石', 33: '宝石', 34: '宝石',
  35: '时装', 36: '羽翼', 37: '弹道', 38: '坐骑', 39: '精灵',
  51: '坐骑装备', 52: '坐骑装备', 53: '坐骑装备', 54: '坐骑装备',
  61: '羽翼装备', 62: '羽翼装备', 63: '羽翼装备', 64: '羽翼装备',
  71: '主角装备', 72: '主角装备', 73: '主角装备', 74: '主角装备', 75: '主角装备', 76: '主角装备',
  81: '魂石', 82: '魂石', 83: '魂石', 84: '魂石', 91: '藏品', 100: '英雄皮肤', 101: '英雄', 102: '英雄碎片', 103: '万能碎片',
  309: '合成材料', 310: '坐骑材料', 311: '羽翼材料', 312: '属性丹', 313: '属性丹', 314: '头衔材料', 317: '试炼道具', 318: '跃关道具', 320: '称号道具',
  500: '盲盒', 501: '礼包', 502: '自选碎片', 503: '自选礼包', 504: '新手礼盒', 505: '充值卡',
}

/** An item whose picture is in the sheet of items, with its description. */
export const item = (
  id: number,
  category_id: number,
  name: string,
  pic: ItemPicture,
  quality: number,
  about: string,
  more: Partial<ItemRow> = {},
): ItemRow => plain(id, category_id, name, 'items/items', pic, quality, about, more)

/** An item whose picture is in the sheet of gear. */
export const gear = (
  id: number,
  category_id: number,
  name: string,
  pic: GearPicture,
  quality: number,
  about: string,
  more: Partial<ItemRow> = {},
): ItemRow => plain(id, category_id, name, 'gear/gear', pic, quality, about, more)

export function plain(
  id: number,
  category_id: number,
  name: string,
  sheet_pic: string,
  pic: string,
  quality: number,
  about: string,
  more: Partial<ItemRow> = {},
): ItemRow {
  // Avatars and frames are used one at a time. Only they and merged items have an amount: the bag shows a dot for it.
  const isHead = category_id === 4 || category_id === 5
  return {
    id, category_id, name, pic, sheet_pic, quality,
    category_name: kinds[category_id],
    descriptionIdStr: String(say(about)),
    property: '', can_use: false, can_strengthen: false, can_sell: false, deploy_event: '', can_batch: false,
    max_amount: 9999, sortIndex: 0, single_use_amount: isHead ? 1 : 0, get_path: '', get_deploy: '', quality_effect_show: '',
    bag_type: isHead ? Bag.gifts : Bag.materials, panelId: 0, scriptArr: '',
    ...more,
  }
}

/** The first parameter of links that need one. The bosses open the tab with a dot. */
const firstParams: Readonly<Record<number, number>> = { [P.bossMainPanel]: -1 }

/** A jump link to a panel. */
export const link = (panelId: number, caption: string | number = 0): string =>
  `1$${panelId}$0$${caption}$${firstParams[panelId] ?? 0}$0$0$0`

/** For an item that is used on another screen: the bag's button opens that screen and closes the others. */
export const usedAt = (panelId: number): Partial<ItemRow> => ({ can_use: true, deploy_event: `${link(panelId)}$0$1` })
