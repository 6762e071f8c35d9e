import { fromServer, int16, int32, int64, list, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Types are those of the shape table: 4 wing, 6 mount, 7 leader.

/** The star to reach. */
export const MountUpStarRequest = toServer(M.Mount_UpStar, { type: uint8, star: int16 })
/** Stars, and the pills of either kind that were used. */
export const MountUpStarMessage = fromServer(M.Mount_UpStar, {
  list: list(uint8, { type: uint8, star: int16, useFixCount: int16, useProportionCount: int16 }),
})

/** Pills: kind 1 fixed, 2 rate. */
export const MountCultivateRequest = toServer(M.Mount_Cultivate, { type: uint8, kind: uint8, count: int16 })

/** `count` pieces of the source are spent. */
export const MountSynthesisRequest = toServer(M.Mount_Synthesis, {
  list: list(uint8, { sourceId: int32, count: int32, resultId: int32 }),
})

/** Pieces to feed to a place. */
export const MountEquipUpRequest = toServer(M.Mount_EquipUp, {
  type: uint8,
  place: uint8,
  pieces: list(uint8, { id: int64, count: int32 }),
})
/** `exp` counts within the level. */
export const MountEquipUpMessage = fromServer(M.Mount_EquipUp, {
  list: list(uint8, { type: uint8, place: uint8, level: uint16, exp: uint32 }),
})

/** Puts a piece on at its place. */
export const MountEquipRePlaceRequest = toServer(M.Mount_EquipRePlace, { type: uint8, pieceId: int64 })

/** The star of a look to reach; 1 activates it. */
export const MountFantasyUpStarRequest = toServer(M.Mount_FantasyUpStar, { shapeId: int32, star: uint8 })
