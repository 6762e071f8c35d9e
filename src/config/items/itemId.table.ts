/** Kinds of money. */
export const PayType = {
  Gold:             1, // diamonds
  Copper:           2,
  StageStone:       3,
  TenTemples:       5,
  PVP:              6,
  Club:             7,
  ClubCoin:         9,
  Valor:            10,
  XinWen:           11,
  Farm:             12,
  OH_ChosenEmperor: 13,
  Balance:          14,
  PointsCoin:       15,
  EquipStone:       10001,
  AdvanceTicket:    10002,
} as const

/** Items that the code knows by their template id. */
export const ItemId = {
  // Money
  MONEY_ITEMID_GOLD:        1201001,
  MONEY_ITEMID_COOPER:      1201002,
  MONEY_ITEMID_TEMTEMPLES:  1201003,
  MONEY_ITEMID_PVP:         1201004,
  MONEY_ITEMID_CLUB:        1201005,
  MONEY_ITEMID_CLUB_Coin:   1201008,
  MONEY_ITEMID_VALOR:       1201022,
  MONEY_ITEMPLATE_XINWEN:   1201024,
  MONEY_ITEMID_BALANCE:     1201030,
  MONEY_ITEMID_POINTSCOIN:  1201032,

  // Others
  MISSION_ACTIVE_TEMPLATE_ID: 1201006, // task activity points
  ADVANCE_PRISON_TICKET:      1201007, // tower ticket
  ROB_CATFOOD_ID:             1201016, // cat-food raid item
  ARENA_TEMPLATE_ID:          1201019, // arena score, shown from the arena's own score
  VALOR_TICKET:               1201023,
  FARM_COIN_ID:               1201025,
  FARM_SCORE_ID:              1201026,
  FARM_ENEGY_ID:              1201027,
  LIAN_DAO_ID:                1201028, // mine sickle
  RESEARCH_ITEM_ID:           1201029,
  TIMELIMITED_DAIBIQUAN_ID:   1201996, // time-limited voucher
  RMB_TEMPID:                 1201999, // payment item of internal players
  DAIBIQUAN_ID:               1202000, // voucher
  EQUIP_STONE:                1202001,
  STAGE_STONE_TEMPLATE_ID:    1203001,
  GOURMET_CANDY:              1204001, // food buff item
  WISH_BOX_CARD:              1206001,
  SILVEREGG_TEMPLATE_ID:      1207001,
  GLODEGG_TEMPLATE_ID:        1207002,
  DOU_CAT_BANG:               1207011, // cat-teasing draw item
  XILIAN_STONE_TEMPLATE_ID:   1208001, // ring refine stone
  STARPATTERN_CHOUJIANG_ID:   1209001, // star-pattern draw item
  FARM_AFK_ITEM_ID:           1210001, // farm idle item
  ARENA_ITEMID_ID:            1301001, // arena ticket
  Mount_TreasureLottery_ID:   1301601,
  Wing_TreasureLottery_ID:    1301602,
  Elf_TreasureLottery_ID:     1301603,
  CLEAR_CRASS_CAR:            1308001, // mine clearing cart
  CLEAR_CRASS_DRUG:           1308002, // mine clearing potion
  TITLE_ITEM_ID:              1314001, // title level item
  ELF_LEVEL_ITEM_ID:          1316001,
  Leader_Copy_Hp_Drug:        1317001,
} as const

/** Item categories that have a name of their own. */
export const ItemCategory = {
  ROLE_FASHION:    35,
  ROLE_WING:       36,
  ROLE_BULLET:     37,
  ROLE_MOUNT:      38,
  JINGLING:        39,
  HERO_FASHION:    100,
  HERO_CARD:       101,
  HERO_FRAGMENT:   102,
  RANDOM_BOX:      501,
  CHIOCE_PIECES:   502,
  CHIOCE_BOX:      503,
  CREATE_ROLE_BOX: 504,
  RECHARGE_CARD:   505,
} as const
