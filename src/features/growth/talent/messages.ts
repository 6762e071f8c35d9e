import { bool, fromServer, int16, int32, list, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const TalentInfoMessage = fromServer(M.Talent_Info_Update, {
  entries: list(int16, { heroId: int32, groupId: int32, level: int16, isLocked: bool }),
})

const node = { heroId: int32, groupId: int32 }
export const TalentUpgradeRequest = toServer(M.Talent_Upgrade, node)
export const TalentUnlockRequest = toServer(M.Talent_Unlock, node)
export const TalentResetRequest = toServer(M.Talent_Reset, { heroId: int32 })

/** The next step of a hero's break-through. */
export const TalentTuPoRequest = toServer(M.Talent_TuPo, { heroId: int32 })
export const TalentTuPoMessage = fromServer(M.Talent_TuPo, { entries: list(int16, { heroId: int32, stepId: int32 }) })
