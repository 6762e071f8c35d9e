import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import {
  MountCultivateRequest,
  MountEquipRePlaceRequest,
  MountEquipUpMessage,
  MountEquipUpRequest,
  MountFantasyUpStarRequest,
  MountSynthesisRequest,
  MountUpStarMessage,
  MountUpStarRequest,
} from './messages'

/** The growth of the leader, the mount and the wing. Spent and changed pieces come back with the bag. */
export class MountMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(MountUpStarMessage, value => dataHub.mountInfo.updateMountUpStar(value))
    this.receive(MountEquipUpMessage, value => dataHub.mountInfo.updateMountEquipUp(value))
  }

  /** The star to reach. */
  sendUpStar(type: number, star: number): void {
    this.send(MountUpStarRequest, { type, star })
  }

  /** Uses pills: kind 1 fixed, 2 rate. */
  sendCultivate(type: number, kind: number, count: number): void {
    this.send(MountCultivateRequest, { type, kind, count })
  }

  sendSynthesis(list: readonly (readonly [sourceId: number, count: number, resultId: number])[]): void {
    this.send(MountSynthesisRequest, { list: list.map(([sourceId, count, resultId]) => ({ sourceId, count, resultId })) })
  }

  /** Feeds the chosen pieces to a place. */
  sendEquipUp(type: number, place: number, selection: ReadonlyMap<number, number>): void {
    this.send(MountEquipUpRequest, { type, place, pieces: Array.from(selection, ([id, count]) => ({ id, count })) })
  }

  sendEquipRePlace(type: number, pieceId: number): void {
    this.send(MountEquipRePlaceRequest, { type, pieceId })
  }

  /** The star of a look to reach; 1 activates it. */
  sendFantasyUpStar(shapeId: number, star: number): void {
    this.send(MountFantasyUpStarRequest, { shapeId, star })
  }
}
