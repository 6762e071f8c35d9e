import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { MineTemplateInfo } from '#features/expeditions/mine/mineTemplateList'
import type { ItemPicture } from '../../sheets/items.table'
import { award } from '../awards'

/** Grounds of the mine's own sheet: earth, rock, hard rock, ore. */
const Ground = { earth: 'dikuai1', rock: 'dikuai2', hard: 'dikuai3', ore: 'dikuai4' } as const

type Cell = StoredRow<typeof MineTemplateInfo>
const cell = (id: number, name: string, path: string, more: Partial<Cell> = {}): Cell => ({
  id, name, path, next_status_id: 0, award: '', bar: '', icon_path: '',
  ...more,
})
const vein = (id: number, name: string, itemId: number, count: number, pic: ItemPicture): Cell =>
  cell(id, name, Ground.ore, { award: `1|${itemId},${count}`, icon_path: `items/items,${pic}` })

/** A block of four cells with a chest inside. */
const CHEST = 100

/** States of a cell. Rock takes several hits, each of which leads to the next state. */
export const mineCells: readonly Cell[] = [
  cell(1, '泥土', Ground.earth),
  cell(2, '岩石', Ground.rock, { next_status_id: 3, bar: '2,2' }),
  cell(3, '碎石', Ground.rock, { bar: '1,2' }),
  cell(4, '坚岩', Ground.hard, { next_status_id: 5, bar: '3,3' }),
  cell(5, '坚岩', Ground.hard, { next_status_id: 6, bar: '2,3' }),
  cell(6, '坚岩', Ground.hard, { next_status_id: 12, bar: '1,3' }),
  vein(11, '铜矿', I.MONEY_ITEMID_COOPER, 2000, 'coinCopper'),
  vein(12, '矿石', I.RESEARCH_ITEM_ID, 20, 'ore'),
  vein(13, '钻石矿', I.MONEY_ITEMID_GOLD, 10, 'gemSky'),
  vein(14, '进阶石矿', I.STAGE_STONE_TEMPLATE_ID, 15, 'crystal'),
  vein(15, '遗落的镰刀', I.LIAN_DAO_ID, 3, 'pickaxe'),
  vein(16, '遗落的药水', I.CLEAR_CRASS_DRUG, 1, 'potionGreen'),
  vein(17, '废弃的矿车', I.CLEAR_CRASS_CAR, 1, 'drill'),
  cell(CHEST, '宝箱', '', { award: `2|${award(I.WISH_BOX_CARD, 1)}`, icon_path: 'items/items,chestWood' }),
]
