/*
 * Defines the messages of the limited store; the request for a page and its answer share one
 * message type.
 */
import { fromServer, int8, int16, int32, list, moment, notice, question, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const LimitInfoRequest = question(M.Limit_UpdateInfo, { type: int8 })
export const LimitInfoMessage = fromServer(M.Limit_UpdateInfo, {
  type: int8,
  openDay: int16,
  endTime: moment,
  /** 1 = all purchases of the page are reset. */
  reset: int8,
  packs: list(int8, { id: int32, buyCount: int16 }),
})
/**
 * Carries the page only, so no single pack can be named.
 */
export const LimitFreeRequest = toServer(M.Limit_GetFree, { type: int8 })
export const LimitCloseRequest = notice(M.Limit_ClosePanel, {})
