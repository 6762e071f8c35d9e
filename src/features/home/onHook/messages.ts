import { fromServer, int8, int16, int32, int64, list, notice, question, string, toServer, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** 1 = the idle panel is open, 0 = it closed. */
export const OnHookInfoRequest = notice(M.OnHook_Info, { open: int8 })
/** Times in seconds. */
export const OnHookInfoMessage = fromServer(M.OnHook_Info, { hookTime: int32, buyId: int8, maxTime: int32 })
export const OnHookAwardsMessage = fromServer(M.OnHook_Awards, { awards: list(int16, { itemId: int32, count: int32 }) })
export const OnHookGetRequest = toServer(M.OnHook_Get, {})
/** The award state, 1 to 4; 4 = the maximum is reached. */
export const OnHookAwardStateMessage = fromServer(M.OnHook_AwardState, { state: int8 })
export const OnHookFriendHelpRequest = question(M.OnHook_FriendHelp, {})
export const OnHookFriendHelpMessage = fromServer(M.OnHook_FriendHelp, {
  friends: list(int8, {
    userId: int64,
    serverId: uint32,
    headId: uint32,
    sex: int8,
    headKuang: uint32,
    nick: string,
    order: int8,
  }),
})
/** Seconds until the maximum. */
export const OnHookRemainCountTimeMessage = fromServer(M.OnHook_RemainCountTime, { seconds: int32 })
