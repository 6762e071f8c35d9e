import { fromServer, int16, int32, list, notice, toServer, uint8, uint16 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const StarPatternInfoMessage = fromServer(M.Star_Pattern_Info, { levels: list(uint8, { type: int16, star: uint8 }) })
/** Mode 0 upgrades one type, 1 upgrades all listed types at once. */
export const StarPatternStageRequest = toServer(M.Star_Pattern_Stage, { mode: uint8, types: list(uint16, int16) })
/** The hero who puts patterns on and the one who takes them off, 0 = nobody. Taking off without a list takes off all. */
export const StarPatternEquipRequest = toServer(M.Star_Pattern_Equip, {
  wearer: int32,
  worn: list(uint8, { slot: uint8, type: int16 }),
  giver: int32,
  emptied: list(uint8, uint8),
})

export const StarPatternDrawRequest = toServer(M.XingWen_ChouJiang, { count: uint8 })
/** Claims the full lucky bar. */
export const StarPatternLuckyRequest = toServer(M.XingWen_ChouJiang_Lucky, {})
export const StarPatternLuckyMessage = fromServer(M.XingWen_ChouJiang_Lucky, { value: int16 })
/** 1 while the draw screen is open. */
export const StarPatternDrawOpenRequest = notice(M.XingWen_ChouJiang_Open, { state: uint8 })
