import { fromServer, int8, moment, notice, toServer, when } from '#core/binary/layout'
import { configHub } from '#hubs'
import { MessageType as M } from '#net/messageType.table'

export const AdInfoRequest = notice(M.Ad_Info_Update, { type: int8 })
/** Only types with a cooldown have an end time, in seconds of server time. */
export const AdInfoMessage = fromServer(M.Ad_Info_Update, {
  type: int8,
  uses: int8,
  coolUntil: when(({ type }) => configHub.conditionTemplateList.getAdCd(type) !== 0, moment),
})
export const AdStartRequest = notice(M.Ad_Start, { type: int8 })
/** Reports that the ad that was started last was watched. */
export const AdEndRequest = toServer(M.Ad_End, {})
