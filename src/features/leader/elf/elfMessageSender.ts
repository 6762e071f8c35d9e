/*
 * Sends the player's elf requests and passes incoming elf data to `dataHub.elfInfo`. The send
 * methods return nothing and leave the elf records alone; those change when an ElfDataMessage
 * arrives.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ElfActiveRequest, ElfDataMessage, ElfDataRequest, ElfEquipMergeRequest, ElfEquipMoveRequest } from './messages'

export class ElfMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(ElfDataMessage, this.updateElfData)
  }

  /** `operation` is an `ElfOperation`. */
  sendData(operation: number, elfId: number, extra = 0): void {
    // Callers such as the activation leave `extra` out, and 0 is sent.
    this.send(ElfDataRequest, { operation, elfId, extra })
  }

  sendElfEquipMerge(stoneId: number): void {
    this.send(ElfEquipMergeRequest, { stoneId })
  }

  sendElfEquipMove(stoneId: number, elfId: number): void {
    this.send(ElfEquipMoveRequest, { stoneId, elfId })
  }

  /** The elves of a line-up in the order in which they act. */
  sendUpBattle(type: number, elves: number[]): void {
    // Set before sending, so the flag is already on when an answer arrives.
    dataHub.heroInfoList.awaitsLineUp = true
    this.send(ElfActiveRequest, { type, elves })
  }

  private updateElfData(value: Parameters<typeof dataHub.elfInfo.updateData>[0]): void {
    dataHub.elfInfo.updateData(value)
  }
}
