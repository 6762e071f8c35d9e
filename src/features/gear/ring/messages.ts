import { fromServer, int8, int16, int32, int64, list, purchase, toServer, uint8, when } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Slots of random properties count from 1 here and from 0 everywhere else.

/** `ringIds`: the main ring first. `keep`: the properties that the new ring keeps. */
export const RingFuseRequest = toServer(M.Ring_Fuse, { ringIds: list(int8, int64), keep: list(int8, int16) })
export const RingFuseMessage = fromServer(M.Ring_Fuse, { ringId: int64 })

/** Mode 1 replaces the property at once, 2 lets the player compare it with the old one. The next refine replaces that result. */
export const RingRefineRequest = purchase(M.Ring_Refine, { ringId: int64, mode: int8, slot: int8 }, M.Ring_RefineResult)
export const RingRefineMessage = fromServer(M.Ring_Refine, { ringId: int64, slot: int8, propertyId: int16 })

/** The property to keep: the present one of the slot or the new one. */
export const RingRefineResultRequest = toServer(M.Ring_RefineResult, { ringId: int64, propertyId: int16 })
/** New properties that wait for the player's choice, 0 = none. */
export const RingRefineResultMessage = fromServer(M.Ring_RefineResult, {
  results: list(int8, { ringId: int64, slot: int8, propertyId: int16 }),
})

export const RingCustomRefineRequest = toServer(M.Ring_CustomRefine, { ringId: int64, slot: int8, propertyId: int16 })
export const RingRefineTimesMessage = fromServer(M.Ring_RefineTimes, {
  times: list(int8, { quality: int8, done: int16, custom: int16 }),
})

/** Place 0 takes the ring off. */
export const RingEquipRequest = toServer(M.Ring_Equip, {
  ringId: int64,
  place: uint8,
  heroId: when(ring => ring.place > 0, int32),
})
/** The main ring if a hero wears it, else 0. */
export const RingOneKeyFuseRequest = toServer(M.Ring_OneKeyFuse, { ringId: int64 })
