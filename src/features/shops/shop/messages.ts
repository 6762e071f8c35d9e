import { fromServer, int8, int16, int32, list, moment, notice, purchase, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

const placedGoods = { position: int8, shopTmpId: int32, buyCount: int16 }

/** Opens a page of a shop. Shop 0 = the player has left the shops. */
export const ShopOpenRequest = notice(M.Shop_Info, { shopId: int16, pageType: int8 })
export const ShopInfoMessage = fromServer(M.Shop_Info, { goods: list(int16, placedGoods) })
/** Time of the next restock of each page, in seconds of server time. */
export const ShopRefreshTimeMessage = fromServer(M.Shop_RefreshTime, {
  pages: list(int8, { shopId: int16, pageType: int8, time: moment }),
})
export const ShopBuyRequest = toServer(M.Shop_Buy, { shopTmpId: int32, count: int16 })
/** Buys goods in a shop that stores its goods by position. */
export const ShopBuyDiffRequest = toServer(M.Shop_Buy_Diff, { shopId: int8, position: int8, count: int16 })
export const ShopGoldRefreshRequest = purchase(M.Shop_GoldRefresh, { shopId: int16 })
/** Refreshes used today. */
export const ShopGoldRefreshMessage = fromServer(M.Shop_GoldRefresh, {
  shops: list(int8, { shopId: int16, free: int8, paid: int8 }),
})
export const ShopGoldRefreshInfoMessage = fromServer(M.Shop_GoldRefreshInfo, { shopId: int16, goods: list(int16, placedGoods) })
export const ShopFixInfoMessage = fromServer(M.Shop_FixInfo, { goods: list(int16, { shopTmpId: int32, buyCount: int16 }) })
export const ShopClearFixMessage = fromServer(M.Shop_ClearFixBuyInfo, { shopId: int16, pageType: int8 })
/** The complete list of goods that are bought automatically. */
export const ShopAutoBuyRequest = toServer(M.Shop_AutoBuy, { shopId: int16, pageType: int8, shopTmpIds: list(int8, int32) })
export const ShopAutoBuyMessage = fromServer(M.Shop_AutoBuy, {
  pages: list(int8, { shopId: int16, pageType: int8, shopTmpIds: list(int8, int32) }),
})
