import { ItemId, PayType } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'

const shops = {
  Shop_Gold: 1,
  Shop_Club: 2,
  Shop_PVP: 3,
  Shop_TenTemples: 4,
  Shop_Valor: 5,
  Shop_XinWen: 6,
  // These three shops store their goods by position, so the same goods can be offered twice.
  Leader_Shop1: 7,
  Leader_Shop2: 8,
  Leader_Shop3: 9,
  Shop_Quick: 11,
  Shop_Farm: 12,
  Shop_Balance: 13,
  Shop_PointsCoin: 14,
} as const

/** Goods that are also sold outside their shop. */
const goods = {
  silverEggTempId: 1101,
  goldEggTempId: 1102,
  wishCardTempId: 1103,
  gourmetCandy: 1104,
  gourmetCake: 1105,
  arenaTempId: 1106,
  equipStoneTempId: 1107,
  upgradeStoneTempId: 1108,
} as const

/** For each shop: its id, the panel that shows it, and its currency. */
const tabs: readonly (readonly [shopId: number, panelId: number | null, payType: number])[] = [
  [shops.Shop_Gold, PanelId.normalShopPanel, PayType.Gold],
  [shops.Shop_Club, PanelId.clubShopPanel, PayType.Club],
  [shops.Shop_PVP, PanelId.pvpShopPanel, PayType.PVP],
  [shops.Shop_TenTemples, PanelId.tenTemplesPanel, PayType.TenTemples],
  [shops.Shop_Valor, PanelId.valorBattleShopPanel, PayType.Valor],
  [shops.Shop_XinWen, PanelId.xinWenShopPanel, PayType.XinWen],
  [shops.Leader_Shop1, PanelId.leaderCopyShop1Panel, PayType.Gold],
  [shops.Leader_Shop2, PanelId.leaderCopyShop2Panel, PayType.Gold],
  [shops.Leader_Shop3, PanelId.leaderCopyShop3Panel, PayType.Gold],
  [shops.Shop_Farm, null, PayType.Farm],
  [shops.Shop_Balance, PanelId.balanceShopPanel, PayType.Balance],
  [shops.Shop_PointsCoin, PanelId.pointsShopPanel, PayType.PointsCoin],
]

/** Stones that are sold together with a time-limited offer: item, goods, offer. */
const stones: readonly (readonly [itemId: number, shopTmpId: number, offerId: number])[] = [
  [ItemId.EQUIP_STONE, goods.equipStoneTempId, 105],
  [ItemId.STAGE_STONE_TEMPLATE_ID, goods.upgradeStoneTempId, 104],
]

export const ShopType = {
  ...shops,
  ...goods,
  getShopTypeByPanelId: (panelId: number): number | undefined => tabs.find(([, panel]) => panel === panelId)?.[0],
  getMoneyTypeByType: (shopId: number): number | undefined => tabs.find(([shop]) => shop === shopId)?.[2],
  getIsDiffShop: (shopId: number): boolean => shopId >= shops.Leader_Shop1 && shopId <= shops.Leader_Shop3,
  getShopIdByTempId: (itemId: number): number | undefined => stones.find(([item]) => item === itemId)?.[1],
  getLimitGiftIdByShopId: (shopTmpId: number): number | undefined => stones.find(([, sold]) => sold === shopTmpId)?.[2],
  /** Whether goods are sold in the buy-and-get panel instead of the plain one. */
  getShowBuyGetPanelByShopId: (shopTmpId: number): boolean => stones.some(([, sold]) => sold === shopTmpId),
}
