import { fromServer, int8, int16, int32, list, moment, notice, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const FloorState = { searching: 0, bossReady: 1, challengeOrConvert: 2, converting: 3, converted: 4, cleared: 5 } as const
export const CellState = { number: 0, box: 1 } as const
export const GridMode = { whole: 0, cell: 1 } as const
export const BossAction = { challenge: 0, convert: 1, finish: 2 } as const

/** Stamina. */
export const GemCopyHpMessage = fromServer(M.Gem_Copy_Hp, { left: int16, total: int16 })

/** Goes on to the next floor. */
export const GemCopyDataRequest = toServer(M.Gem_Copy_Data, {})
/** `endTime`: of the conversion, in server seconds. */
export const GemCopyDataMessage = fromServer(M.Gem_Copy_Data, { bossTeamId: uint8, state: uint8, endTime: moment })

/** Claims the score award. */
export const GemCopyScoreRequest = toServer(M.Gem_Copy_Score, {})
export const GemCopyScoreMessage = fromServer(M.Gem_Copy_Score, { score: int32 })

export const GemCopyOpenDotRequest = notice(M.Gem_Copy_Open_Dot, { mode: int8, cellId: int8 })
/** `num`: boxes among the cell's neighbours. */
export const GemCopyOpenDotMessage = fromServer(M.Gem_Copy_Open_Dot, {
  mode: uint8,
  cells: list(uint8, { cellId: uint8, state: uint8, num: uint8 }),
})

export const GemCopyFightRequest = toServer(M.Gem_Copy_Fight, { action: uint8 })
export const GemCopyFightMessage = fromServer(M.Gem_Copy_Fight, { awards: list(uint8, { itemId: int32, count: int32 }) })
