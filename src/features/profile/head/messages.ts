import { fromServer, int32, list, question, toServer, uint8, uint16, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Kinds are `ShapeType`s: 1 head, 2 frame, 3 outfit, 4 wing, 5 bullet, 6 mount.

export const HeadListRequest = question(M.Player_HeadList, { kind: uint8 })
/** `state`: 0 = owned permanently, above = owned until that time in seconds of server time. Only kinds from 3 on have stars. */
export const HeadListMessage = fromServer(M.Player_HeadList, {
  kind: uint8,
  looks: list(uint16, { id: uint32, state: uint32, stars: uint8 }),
})

export const SetHeadRequest = toServer(M.Player_SetHead, { kind: uint8, id: int32 })
export const SetHeadMessage = fromServer(M.Player_SetHead, { kind: uint8, id: uint32, state: uint32 })
