/** Kinds of gift packs, as used in tables and messages. */
export const PackType = {
  DailyDeal:         1,
  Day_LimitGift:     2,
  Week_LimitGift:    3,
  Month_ayLimitGift: 4,
  First_Recharge:    5,
  Chaozhi_GIft:      6,
  Pig_Gift:          7,
  HeroTehui_Gift:    8,
  NewHero_Gift:      9,
  GardenGift:        10,
  MountSaleGift:     12,
  HeroEquipSaleGift: 13,
  wingSaleGift:      14,
  ElfSaleGift:       15,
} as const
