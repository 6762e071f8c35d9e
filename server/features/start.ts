import { ItemId as I } from '../../src/config/itemId.table'
import type { Feature } from '../game/feature'
import { type Amount, give } from './bag'

const amounts = (counts: Record<number, number>): Amount[] =>
  Object.entries(counts).map(([itemId, count]) => ({ itemId: Number(itemId), count }))

const newcomer = amounts({
  [I.MONEY_ITEMID_GOLD]: 300,
  [I.MONEY_ITEMID_COOPER]: 5000,
  [I.STAGE_STONE_TEMPLATE_ID]: 10,
  [I.SILVEREGG_TEMPLATE_ID]: 1,
})

const veteran = amounts({
  [I.MONEY_ITEMID_GOLD]: 86_420,
  [I.MONEY_ITEMID_COOPER]: 32_580_000,
  [I.MONEY_ITEMID_TEMTEMPLES]: 1840,
  [I.MONEY_ITEMID_PVP]: 2600,
  [I.MONEY_ITEMID_CLUB]: 3150,
  [I.MONEY_ITEMID_VALOR]: 920,
  [I.MONEY_ITEMPLATE_XINWEN]: 480,
  [I.MONEY_ITEMID_BALANCE]: 60,
  [I.MONEY_ITEMID_POINTSCOIN]: 700,
  [I.ADVANCE_PRISON_TICKET]: 12,
  [I.ROB_CATFOOD_ID]: 5,
  [I.VALOR_TICKET]: 4,
  [I.FARM_COIN_ID]: 1500,
  [I.LIAN_DAO_ID]: 45,
  [I.RESEARCH_ITEM_ID]: 2300,
  [I.EQUIP_STONE]: 18_600,
  [I.STAGE_STONE_TEMPLATE_ID]: 9400,
  [I.GOURMET_CANDY]: 6,
  [I.WISH_BOX_CARD]: 23,
  [I.SILVEREGG_TEMPLATE_ID]: 14,
  [I.GLODEGG_TEMPLATE_ID]: 8,
  [I.DOU_CAT_BANG]: 10,
  [I.XILIAN_STONE_TEMPLATE_ID]: 320,
  [I.STARPATTERN_CHOUJIANG_ID]: 30,
  [I.ARENA_ITEMID_ID]: 6,
  [I.Mount_TreasureLottery_ID]: 5,
  [I.Wing_TreasureLottery_ID]: 5,
  [I.Elf_TreasureLottery_ID]: 5,
  [I.CLEAR_CRASS_CAR]: 9,
  [I.CLEAR_CRASS_DRUG]: 7,
  [I.TITLE_ITEM_ID]: 120,
  [I.ELF_LEVEL_ITEM_ID]: 640,
  [I.Leader_Copy_Hp_Drug]: 3,
})

/** What a role begins with. */
export const start: Feature = {
  create: player => give(player, player.veteran ? veteran : newcomer),
}
