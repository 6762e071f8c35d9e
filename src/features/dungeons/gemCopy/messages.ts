import { fromServer, int8, int16, int32, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Mode 0 asks for the whole grid, 1 opens the cell. */
export const GemCopyOpenDotRequest = toServer(M.Gem_Copy_Open_Dot, { mode: int8, cellId: int8 })
/** Stamina. */
export const GemCopyHpMessage = fromServer(M.Gem_Copy_Hp, { left: int16, total: int16 })
export const GemCopyScoreMessage = fromServer(M.Gem_Copy_Score, { score: int32 })
