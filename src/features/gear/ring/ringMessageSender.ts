import type { Infer } from '#core/binary/layout'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import {
  RingCustomRefineRequest,
  RingEquipRequest,
  RingFuseMessage,
  RingFuseRequest,
  RingOneKeyFuseRequest,
  RingRefineMessage,
  RingRefineRequest,
  RingRefineResultMessage,
  RingRefineResultRequest,
  RingRefineTimesMessage,
} from './messages'

export class RingMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(RingRefineMessage, this.updateRefineProp)
    this.receive(RingRefineResultMessage, this.onReceiveRefineResult)
    this.receive(RingRefineTimesMessage, this.onReceiveRefineTimes)
    this.receive(RingFuseMessage, this.onFuseSuccess)
  }

  sendFuse(ringIds: number[], keep: number[]): void {
    this.send(RingFuseRequest, { ringIds, keep })
  }

  sendRefine(ringId: number, compare: boolean, slot: number): void {
    this.send(RingRefineRequest, { ringId, mode: compare ? 2 : 1, slot: slot + 1 })
  }

  sendRefineResultOption(ringId: number, propertyId: number): void {
    this.send(RingRefineResultRequest, { ringId, propertyId })
  }

  sendCustomRefine(ringId: number, slot: number, propertyId: number): void {
    this.send(RingCustomRefineRequest, { ringId, slot: slot + 1, propertyId })
  }

  /** Place 0 takes the ring off. */
  sendRingEquip(ringId: number, place: number, heroId?: number): void {
    this.send(RingEquipRequest, { ringId, place, heroId })
  }

  sendOneKeyFuse(ringId = 0): void {
    this.send(RingOneKeyFuseRequest, { ringId })
  }

  private updateRefineProp({ ringId, slot, propertyId }: Infer<typeof RingRefineMessage>): void {
    dataHub.ringInfo.updateRingProperty(ringId, slot - 1, propertyId)
  }

  private onReceiveRefineResult({ results }: Infer<typeof RingRefineResultMessage>): void {
    dataHub.ringInfo.onReceiveRefineResult(results.map(({ ringId, slot, propertyId }) => [ringId, slot - 1, propertyId]))
  }

  private onReceiveRefineTimes({ times }: Infer<typeof RingRefineTimesMessage>): void {
    dataHub.ringInfo.onReceiveRefineTimes(times.map(({ quality, done, custom }) => [quality, done, custom]))
  }

  /** When this arrives, the bag already holds the new ring. */
  private onFuseSuccess({ ringId }: Infer<typeof RingFuseMessage>): void {
    const ring = dataHub.itemInfoList.getItemInfo(ringId)
    if (ring) managerHub.tipsManager.showRingTip(true, ring, dataHub.ringInfo.getRingItemEquipedHero(ringId))
  }
}
