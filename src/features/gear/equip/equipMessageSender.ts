import { configHub, dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import {
  ArtifactEquipRequest,
  ArtifactResetRequest,
  ArtifactUpgradeMessage,
  ArtifactUpgradeRequest,
  EquipResetRequest,
  EquipUpgradeRequest,
  GemEquipRequest,
  GemUpgradeRequest,
} from './messages'

/** Requests for equipment, artifacts and gems. Their results arrive as changes of heroes and bag. */
export class EquipMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(ArtifactUpgradeMessage, this.onArtifactUpgradeSuccess)
  }

  sendUpgradeEquip(heroId: number, levels: readonly (readonly [place: number, level: number])[]): void {
    this.send(EquipUpgradeRequest, { heroId, places: levels.map(([place, level]) => ({ place, level })) })
    managerHub.audioManager.playSound(configHub.audioType.soundType.equipUpgrade)
  }

  sendResetEquip(heroId: number): void {
    this.send(EquipResetRequest, { heroId })
  }

  sendArtifactUpgrade(itemId: number): void {
    this.send(ArtifactUpgradeRequest, { itemId })
  }

  sendArtifactReset(itemId: number): void {
    console.log('send神器重置：', itemId)
    this.send(ArtifactResetRequest, { itemId })
  }

  /** Puts on from the bag (0, hero, item), moves from hero to hero, or takes off (wearer, 0). */
  sendArtifactEquip(from: number, to: number, itemId?: number): void {
    this.send(ArtifactEquipRequest, { from, to, itemId })
  }

  sendGemUpgrade(itemId: number): void {
    this.send(GemUpgradeRequest, { itemId })
  }

  /** Hero 0 takes the gem off. */
  sendGemEquip(itemId: number, heroId: number): void {
    this.send(GemEquipRequest, { itemId, heroId })
  }

  private onArtifactUpgradeSuccess({ templateId }: { templateId: number }): void {
    dataHub.equipInfoList.onArtifaceUpgradeSuccess(templateId)
  }
}
