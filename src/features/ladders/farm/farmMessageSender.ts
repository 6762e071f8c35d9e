import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'

export class FarmMessageSender extends MessageSender {
  constructor() {
    super()
    const { farmInfo: info } = dataHub
    this.receive(M.FarmTimeMessage, ({ endTime }) => info.updateOpenTime(endTime))
    this.receive(M.FarmMainMessage, value => info.updateMainInfo(value))
    this.receive(M.FarmClubsMessage, value => info.updateClubInfo(value))
    this.receive(M.FarmPlayersMessage, value => info.updatePlayerInfo(value))
    this.receive(M.FarmTeamMessage, value => info.updateTargetTeam(value))
    this.receive(M.FarmLogMessage, value => info.updateFightLog(value))
    this.receive(M.FarmEnergyMessage, value => info.updateFarmEnegy(value))
    this.receive(M.FarmAlertMessage, ({ name, farmId }) => info.beAttackUpdate(name, farmId))
    this.receive(M.FarmOccupiedMessage, ({ farmId }) => info.updateSelfOccupyId(farmId))
  }

  /** `state` is a `FarmPanelState`. */
  sendFarmPanelState(state: number): void {
    this.send(M.FarmPanelRequest, { state })
  }

  sendTargetTeam(userId: number): void {
    this.send(M.FarmTeamRequest, { userId })
  }

  sendOccupy(farmId: number): void {
    this.send(M.FarmOccupyRequest, { farmId })
  }

  sendGetAward(): void {
    this.send(M.FarmAwardRequest)
  }

  sendGetLog(): void {
    this.send(M.FarmLogRequest)
  }

  sendBuyEnegy(): void {
    this.send(M.FarmEnergyRequest)
  }

  sendStartFight(farmId: number): void {
    this.startFight(M.FarmFightRequest, { farmId })
  }
}
