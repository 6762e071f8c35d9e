import {
  bool,
  fromServer,
  int16,
  int32,
  list,
  moment,
  notice,
  question,
  string,
  toServer,
  uint8,
  uint16,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const ChosenEmperorOpenMessage = fromServer(M.ChosenEmperor_Open, { id: int32, isOpen: bool, endTime: moment })

/** `flag`: 1 = the draw screen opens, 0 = it closes. */
export const ChosenEmperorInfoRequest = notice(M.ChosenEmperor_Info, { id: int32, flag: uint8 })
export const ChosenEmperorInfoMessage = fromServer(M.ChosenEmperor_Info, { id: int32, curStage: uint16, lotteryCount: uint16 })

/** Buys one entry. */
export const ChosenEmperorBuyRequest = toServer(M.ChosenEmperor_Buy, { id: int32 })
export const ChosenEmperorBuyMessage = fromServer(M.ChosenEmperor_Buy, { id: int32, selfLottery: uint16 })

export const ChosenEmperorLogsRequest = question(M.ChosenEmperor_Logs, { id: int32 })
export const ChosenEmperorLogsMessage = fromServer(M.ChosenEmperor_Logs, {
  id: int32,
  /** The time in seconds of server time, and the number of the winner's entries. */
  logs: list(int16, { time: moment, name: string, lotteryCount: uint16 }),
})

export const ChosenEmperorNoticeMessage = fromServer(M.ChosenEmperor_Notice, { isOpenAward: bool })
