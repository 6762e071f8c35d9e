import {
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  purchase,
  question,
  string,
  toServer,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { awardList } from '#state/itemLayout'

/** The highest passed floor, the time of the last lost fight in seconds of server time, and the number of lost fights. */
const state = { floorId: int32, failureTime: moment, failureTimes: int8 }

export const SecretRealmRequest = question(M.ShiKongMiJing_Info, {})
export const SecretRealmMessage = fromServer(M.ShiKongMiJing_Info, { ...state, claimed: list(int16, int32) })
/** Fights the next floor. */
export const SecretRealmFightRequest = purchase(M.ShiKongMijing_Fight, {})
export const SecretRealmFightMessage = fromServer(M.ShiKongMijing_Fight, {
  result: int8,
  ...state,
  awards: when(({ result }) => result === 1, awardList),
})
export const FirstPassRequest = question(M.ShiKongMiJing_FirStPass, {})
/** The first player to pass each floor. */
export const FirstPassMessage = fromServer(M.ShiKongMiJing_FirStPass, {
  passes: list(int16, {
    floorId: int32,
    time: moment,
    useId: int64,
    serverId: int32,
    name: string,
    icon: int32,
    level: int16,
    sex: int8,
    headKuang: int32,
  }),
})
export const FirstPassAwardRequest = toServer(M.ShiKongMiJing_Award, { floorId: int32 })
export const FirstPassAwardMessage = fromServer(M.ShiKongMiJing_Award, { floorId: int32 })
export const SecretRealmSelfRequest = question(M.ShiKongMiJing_Self, {})
export const SecretRealmSelfMessage = fromServer(M.ShiKongMiJing_Self, { floorId: int32 })
