/*
 * Links the mission messages to the client's state. Incoming ones go into
 * `dataHub.missionInfoList`, while the send methods leave that list untouched, so a claim shows up
 * only once the server has sent an update.
 */
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

const INT32_MAX = 2 ** 31 - 1

export class MissionMessageSender extends MessageSender {
  constructor() {
    super()
    // The list is looked up when a message arrives, not while this sender is being constructed.
    this.receive(M.MissionMessage, message => dataHub.missionInfoList.missionInfoUpdate(message))
    this.receive(M.MissionActiveMessage, message => dataHub.missionInfoList.activeAwardUpdate(message))
    this.receive(M.ShowMainTaskMessage, ({ id }) => dataHub.missionInfoList.showMainTaskIdUpdate(id))
  }

  sendMissionSubmit(type: number, id: number): void {
    this.send(M.MissionSubmitRequest, { type, id })
  }

  sendClientFinish(condition: number, value: number): void {
    this.send(M.MissionFinishRequest, { condition, value })
  }

  sendLeaderHurt(damage: number): void {
    // The field is an int32, so damage above 2147483647 is sent as that value.
    this.send(M.LeaderHurtRequest, { damage: Math.min(damage, INT32_MAX) })
  }

  sendSpecTasks(type: number, ids: number[]): void {
    this.send(M.SpecTasksRequest, { type, ids })
  }

  sendOneKeyAwards(type: number, ids: number[]): void {
    this.send(M.OneKeyAwardsRequest, { type, ids })
  }

  sendActiveAward(type: number): void {
    this.send(M.MissionActiveAwardRequest, { type })
  }

  sendShowMainTaskId(id: number): void {
    this.send(M.ShowMainTaskRequest, { id })
  }
}
