import { fromServer, int32, int64, list, toServer, uint8, uint16, uint32, when } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** The target level of each place. */
export const EquipUpgradeRequest = toServer(M.HeroEquip_Upgrade, {
  heroId: uint32,
  places: list(uint8, { place: uint8, level: uint16 }),
})
export const EquipResetRequest = toServer(M.HeroEquip_Reset, { heroId: uint32 })

export const ArtifactUpgradeRequest = toServer(M.Artifact_Upgrade, { itemId: int64 })
/** The item template of the upgraded artifact. */
export const ArtifactUpgradeMessage = fromServer(M.Artifact_Upgrade, { templateId: int32 })
/** Moves an artifact between heroes. `from` 0 is the bag, which also needs the item; `to` 0 takes it off. */
export const ArtifactEquipRequest = toServer(M.Artifact_Equip, {
  from: int32,
  to: int32,
  itemId: when(artifact => artifact.from === 0, int64),
})
export const ArtifactResetRequest = toServer(M.Artifact_Reset, { itemId: int64 })

export const GemUpgradeRequest = toServer(M.Gem_Upgrade, { itemId: int64 })
/** Hero 0 takes the gem off. */
export const GemEquipRequest = toServer(M.Gem_Equip, { itemId: int64, heroId: int32 })
