import { fromServer, int8, int16, int32, list, purchase, toServer } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

export const ClubCoinMessage = fromServer(M.Club_Skil_Money, { count: int32 })
/** Groups that the message does not list keep their level. */
export const ClubSkillsMessage = fromServer(M.Club_Skill_List, { skills: list(int8, { groupId: int16, level: int16 }) })
export const ClubSkillRaiseRequest = toServer(M.Club_Skill_UpLv, { groupId: int16 })
export const ClubSkillResetTimesMessage = fromServer(M.Club_Skill_Reset_Times, { times: int16 })
export const ClubSkillResetRequest = purchase(M.Club_Skill_Reset, { career: int8 })
export const ClubSkillResetMessage = fromServer(M.Club_Skill_Reset, { groupIds: list(int8, int16) })
