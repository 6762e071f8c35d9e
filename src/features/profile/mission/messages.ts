import { fromServer, int16, int32, list, moment, notice, toServer, uint8 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** Changed tasks of one type; state 1 = the award was claimed. */
export const MissionMessage = fromServer(M.Mission_Update, {
  type: int16,
  tasks: list(int16, { id: int32, state: uint8, count: int32 }),
})
export const MissionSubmitRequest = toServer(M.Mission_Submit, { type: int16, id: int32 })
/** Reports progress that only the client can count. */
export const MissionFinishRequest = notice(M.Mission_Client_Finish, { condition: int16, value: int16 })
export const LeaderHurtRequest = notice(M.Mission_Leader_Hurt, { damage: int32 })
export const SpecTasksRequest = notice(M.Mission_Spec_Tasks, { type: int16, ids: list(int16, int32) })
export const OneKeyAwardsRequest = toServer(M.Mission_OneKey_Awards, { type: int16, ids: list(uint8, int32) })
/** The activity score of a type. All boxes up to the score `claimed` were claimed. */
export const MissionActiveMessage = fromServer(M.Mission_Active, { type: int16, score: int32, claimed: int32, time: moment })
export const MissionActiveAwardRequest = toServer(M.Mission_Active_Award, { type: int16 })
const shownTask = { id: int32 }
export const ShowMainTaskRequest = notice(M.Mission_ShowMain_TaskId, shownTask)
export const ShowMainTaskMessage = fromServer(M.Mission_ShowMain_TaskId, shownTask)
