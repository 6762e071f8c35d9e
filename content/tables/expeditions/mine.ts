import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { MineTemplateInfo } from '#features/expeditions/mine/mineTemplateList'
import type { ItemPicture } from '../../sheets/items.table'
import { award } from '../awards'
import { countFor } from '../worth'

/** Grounds of the mine's own sheet: shrub, thorn bush, boulder, flower bed. */
const Ground = { shrub: 'dikuai1', thorns: 'dikuai2', boulder: 'dikuai3', flowers: 'dikuai4' } as const

type Cell = StoredRow<typeof MineTemplateInfo>
const cell = (id: number, name: string, path: string, more: Partial<Cell> = {}): Cell => ({
  id, name, path, next_status_id: 0, award: '', bar: '', icon_path: '',
  ...more,
})
const vein = (id: number, name: string, itemId: number, count: number, pic: ItemPicture): Cell =>
  cell(id, name, Ground.flowers, { award: `1|${itemId},${count}`, icon_path: `items/items,${pic}` })

/** What a vein of copper, diamonds or stones is worth in diamonds. */
const RICH = 10

/** A block of four cells with a chest inside. */
const CHEST = 100

/** States of a cell. Thorns and boulders need several hits. Each hit changes them to the next state. */
export const mineCells: readonly Cell[] = [
  cell(1, '灌木', Ground.shrub),
  cell(2, '荆棘', Ground.thorns, { next_status_id: 3, bar: '2,2' }),
  cell(3, '荆棘', Ground.thorns, { bar: '1,2' }),
  cell(4, '岩石', Ground.boulder, { next_status_id: 5, bar: '3,3' }),
  cell(5, '岩石', Ground.boulder, { next_status_id: 6, bar: '2,3' }),
  cell(6, '岩石', Ground.boulder, { bar: '1,3' }),
  vein(11, '铜矿', I.MONEY_ITEMID_COOPER, countFor(RICH, I.MONEY_ITEMID_COOPER), 'coinCopper'),
  vein(12, '矿石', I.RESEARCH_ITEM_ID, 20, 'ore'),
  vein(13, '钻石矿', I.MONEY_ITEMID_GOLD, RICH, 'gemSky'),
  vein(14, '进阶石矿', I.STAGE_STONE_TEMPLATE_ID, countFor(RICH, I.STAGE_STONE_TEMPLATE_ID), 'crystal'),
  vein(15, '遗落的镰刀', I.LIAN_DAO_ID, 3, 'sickle'),
  vein(16, '遗落的药水', I.CLEAR_CRASS_DRUG, 1, 'potionGreen'),
  vein(17, '废弃的小车', I.CLEAR_CRASS_CAR, 1, 'cart'),
  cell(CHEST, '宝箱', '', { award: `2|${award(I.WISH_BOX_CARD, 1)}` }),
]
