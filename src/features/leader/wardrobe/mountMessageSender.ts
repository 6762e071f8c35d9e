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

/** Requests to upgrade the leader, the mount and the wing. Used and changed pieces arrive as changes of the bag. */
export class MountMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(MountUpStarMessage, value => dataHub.mountInfo.updateMountUpStar(value))
    this.receive(MountEquipUpMessage, value => dataHub.mountInfo.updateMountEquipUp(value))
  }

  /** `star` is the star to reach. */
  sendUpStar(type: number, star: number): void {
    this.send(MountUpStarRequest, { type, star })
  }

  /** Uses pills: kind 1 adds fixed values, 2 rates. */
  sendCultivate(type: number, kind: number, count: number): void {
    this.send(MountCultivateRequest, { type, kind, count })
  }

  sendSynthesis(list: readonly (readonly [sourceId: number, count: number, resultId: number])[]): void {
    this.send(MountSynthesisRequest, { list: list.map(([sourceId, count, resultId]) => ({ sourceId, count, resultId })) })
  }

  /** Uses the chosen pieces to strengthen a place. */
  sendEquipUp(type: number, place: number, selection: ReadonlyMap<number, number>): void {
    this.send(MountEquipUpRequest, { type, place, pieces: Array.from(selection, ([id, count]) => ({ id, count })) })
  }

  sendEquipRePlace(type: number, pieceId: number): void {
    this.send(MountEquipRePlaceRequest, { type, pieceId })
  }

  /** `star` is the star of the look to reach; 1 activates it. */
  sendFantasyUpStar(shapeId: number, star: number): void {
    this.send(MountFantasyUpStarRequest, { shapeId, star })
  }
}
