import { ItemId as I } from '#config/items/itemId.table'
import { configHub } from '#hubs'
import { type Amount, amounts } from '../../gear/bag'
import { isLinkHero } from '../../heroes/roster'

const money = amounts({
  [I.MONEY_ITEMID_GOLD]: 86_420,
  [I.MONEY_ITEMID_COOPER]: 86_400_000,
  [I.MONEY_ITEMID_TEMTEMPLES]: 1840,
  [I.MONEY_ITEMID_CLUB_Coin]: 2400,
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
  [I.EQUIP_STONE]: 186_000,
  [I.STAGE_STONE_TEMPLATE_ID]: 24_600,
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
  1301003: 2,
})

/** `count` items of each of `length` templates, whose ids are `step` apart. */
const series = (first: number, step: number, length: number, count: number): Amount[] =>
  Array.from({ length }, (_, i) => ({ itemId: first + i * step, count }))

/** Items that a player has collected after some time. */
const gathered: Amount[] = [
  ...series(1_401_001, 1, 12, 2), // artifacts
  ...series(1_401_003, 7, 2, 6), // copies enough for some levels
  ...series(1_402_001, 1, 5, 6), // rings of the first line, one quality after the other
  ...series(1_402_101, 1, 5, 3),
  ...series(1_403_101, 100, 4, 9), // gems of level 1, 3 and 5 for every place
  ...series(1_403_103, 100, 4, 3),
  ...series(1_403_105, 100, 4, 1),
  ...series(1_404_001, 1, 8, 12), // pieces of star patterns
  ...series(1_404_021, 1, 8, 6),
  ...series(1_480_101, 100, 4, 7), // soul stones
  ...series(1_480_103, 100, 4, 1),
  ...series(1_139_001, 1, 8, 25), // pieces of elves
  ...series(1_309_001, 1, 2, 12), // what is merged into elves' fruit and talent pages
  ...series(1_571_101, 100, 6, 2), // pieces for the leader, the mount and the wing
  ...series(1_571_103, 100, 6, 1),
  ...series(1_561_102, 100, 4, 2),
  ...series(1_541_102, 100, 4, 2),
  ...series(1_310_001, 1, 3, 40), // stars and pills of mount and wing
  ...series(1_311_001, 1, 3, 30),
  ...series(1_312_001, 1, 2, 15),
  ...series(1_313_001, 1, 2, 15),
  ...series(1_135_001, 2, 3, 1), // outfits and bullets
  ...series(1_137_001, 1, 3, 1),
  ...series(1_136_004, 1, 3, 2), // looks of wings and mounts
  ...series(1_138_004, 1, 3, 2),
  ...series(1_320_002, 1, 3, 1), // honorific titles
  ...series(1_491_011, 1, 3, 3), // treasures
  ...series(1_491_051, 1, 3, 2),
  ...series(1_211_001, 1, 1, 300), // pages of talents
  ...series(1_501_001, 1, 5, 4), // boxes
  ...series(1_503_001, 1, 3, 2),
  ...series(1_104_003, 1, 3, 30), // universal fragments
  ...series(1_318_001, 1, 2, 3), // scrolls that skip gates
  ...series(1_500_001, 1, 5, 6), // blind boxes
  ...series(1_504_003, 1, 1, 1), // the last box for newcomers
  ...series(1_505_001, 1, 1, 1), // a recharge card
  ...series(1_303_002, 2, 2, 1), // head frames
  ...series(1_100_101, 200, 2, 1), // skins of heroes
  ...series(1_100_131, 10, 2, 1),
]

/** Fragments of every second hero: enough for a star of an owned hero, or to get a new one. */
const fragments = (ownedIds: readonly number[]): Amount[] =>
  configHub.roleTemplateList.getBagList().flatMap((id, i) => {
    const role = configHub.roleTemplateList.getInfo(id)
    if (!role || i % 2 === 0 || isLinkHero(id)) return []
    // Heroes that can be made from fragments are listed first in the hero bag, so only a few are complete.
    const most = ownedIds.includes(id) || i % 10 === 9 ? Number.POSITIVE_INFINITY : Math.floor(role.composeNum * 0.7)
    return [{ itemId: role.itemId, count: Math.min(5 + (i % 5) * 15, most) }]
  })

/** The bag of the showcase account before anything is worn or spent. */
export const stock = (ownedIds: readonly number[]): Amount[] => [...money, ...gathered, ...fragments(ownedIds)]
