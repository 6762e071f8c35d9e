import { bool, fromServer, int8, int32, list, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Payment products that the player has bought. */
export const RechargeReturnMessage = fromServer(M.Recharge_Return, { productIds: list(int8, int32) })
export const DaiBiPayRequest = toServer(M.DaiBi_Pay, { productId: int32, giftIndex: int32 })
/** Packs that the player has paid for with vouchers. */
export const DaiBiBuyMessage = fromServer(M.daiBiBuy_Info, { packs: list(int8, { packId: int32, bought: bool }) })
