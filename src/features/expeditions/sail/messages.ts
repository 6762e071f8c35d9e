import {
  bool,
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  notice,
  purchase,
  question,
  record,
  string,
  times,
  toServer,
  when,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// A copy is identified by its number: its place in the list of copies on offer.

const copy = { copyId: int32 }
const pirate = { ...copy, pirateIndex: int8 }
/** Ids of star conditions. */
const conditions = list(int8, int32)
const isFilled = ({ templateId }: { templateId: number }) => templateId !== 0

/** Sent when the sailing screens open (1) and close (0). */
export const SailTotalRequest = notice(M.Sail_Total_Info, { isOpen: int8 })
/** All copies from copy 1 on, without gaps. */
export const SailTotalMessage = fromServer(M.Sail_Total_Info, {
  passTimes: int8,
  copies: list(int16, { ...copy, stars: int16, claimedStars: int16, isPassed: bool }),
})

export const SailEnterRequest = question(M.Sail_Copy_Info, copy)
/** `position`: 0 = the start, else the pirate beside whom the ship lies. */
export const SailEnterMessage = fromServer(M.Sail_Copy_Info, { ...copy, position: int8, stars: int16, claimedStars: int16 })
/** The copy, then its pirates from pirate 1 on without gaps. */
export const SailPiratesMessage = fromServer(M.Sail_Copy_Pirates, {
  ...copy,
  pirates: list(int8, { pirateIndex: int8, met: conditions }),
})

export const SailFightRequest = purchase(M.Sail_Copy_Fight, pirate)
export const SailFightMessage = fromServer(M.Sail_Copy_Fight, {
  ...pirate,
  isFirstWin: bool,
  /** Stars of the whole copy. */
  stars: int8,
  met: conditions,
  /** True when no replay follows. */
  showNow: bool,
})

/** Claims every box that the stars have opened. */
export const SailAwardRequest = toServer(M.Sail_Copy_Get_Award, copy)
export const SailAwardMessage = fromServer(M.Sail_Copy_Get_Award, { ...copy, claimedStars: int16 })

export const SailPositionRequest = notice(M.Sail_Copy_Pos, { ...copy, position: int8 })

export const SailPassLogRequest = question(M.Sail_Copy_Pass_Log, pirate)
/** Other players who beat the pirate, with their teams by place. */
export const SailPassLogMessage = fromServer(M.Sail_Copy_Pass_Log, {
  ...pirate,
  entries: list(int8, {
    userId: int64,
    nick: string,
    serverId: int32,
    level: int32,
    sex: int8,
    fight: int64,
    headId: int32,
    headBgId: int32,
    heroes: times(
      10,
      record({ templateId: int32, star: when(isFilled, int16), stage: when(isFilled, int16), level: when(isFilled, int32) }),
    ),
  }),
})

/** How far the player has come, and where the ship is now. */
export const SailMainMessage = fromServer(M.Sail_Copy_Main_Info, {
  chapterId: int32,
  gateId: int8,
  insideId: int32,
  passTimes: int8,
})
