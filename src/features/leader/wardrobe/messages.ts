import { fromServer, int16, int32, int64, list, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Types are `ShapeType`s: 4 wing, 6 mount, 7 leader.

/** `star` is the star to reach. */
export const MountUpStarRequest = toServer(M.Mount_UpStar, { type: uint8, star: int16 })
/** The stars, and the numbers of used pills of both kinds. */
export const MountUpStarMessage = fromServer(M.Mount_UpStar, {
  list: list(uint8, { type: uint8, star: int16, useFixCount: int16, useProportionCount: int16 }),
})

/** Uses pills: kind 1 adds fixed values, 2 rates. */
export const MountCultivateRequest = toServer(M.Mount_Cultivate, { type: uint8, kind: uint8, count: int16 })

/** `count` source items are used up. */
export const MountSynthesisRequest = toServer(M.Mount_Synthesis, {
  list: list(uint8, { sourceId: int32, count: int32, resultId: int32 }),
})

/** Pieces that are used to strengthen a place. */
export const MountEquipUpRequest = toServer(M.Mount_EquipUp, {
  type: uint8,
  place: uint8,
  pieces: list(uint8, { id: int64, count: int32 }),
})
/** `exp` is the experience within the level. */
export const MountEquipUpMessage = fromServer(M.Mount_EquipUp, {
  list: list(uint8, { type: uint8, place: uint8, level: uint16, exp: uint32 }),
})

/** Puts a piece on at its place. */
export const MountEquipRePlaceRequest = toServer(M.Mount_EquipRePlace, { type: uint8, pieceId: int64 })

/** `star` is the star of the look to reach; 1 activates it. */
export const MountFantasyUpStarRequest = toServer(M.Mount_FantasyUpStar, { shapeId: int32, star: uint8 })
