import { fromServer, int16, int32, int64, list, toServer, uint8, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const ElfOperation = { activate: 1, levelUp: 2, starUp: 3 } as const

export const ElfDataRequest = toServer(M.Elf_Data, { operation: uint8, elfId: int32, extra: int32 })
/** Soul stones are the ids of bag items. Elves that the message does not name do not change. */
export const ElfDataMessage = fromServer(M.Elf_Data, {
  elves: list(uint8, { id: uint32, level: int16, star: int16, equipIdArray: list(uint8, int64) }),
})

/** Merges a soul stone into one of the next level. */
export const ElfEquipMergeRequest = toServer(M.Elf_Equip_Merge, { stoneId: int64 })
export const ElfEquipMoveRequest = toServer(M.Elf_Equip_Move, { stoneId: int64, elfId: int32 })
/** The elves of a line-up in the order in which they act. */
export const ElfActiveRequest = toServer(M.Elf_Active, { type: int16, elves: list(uint8, int32) })
