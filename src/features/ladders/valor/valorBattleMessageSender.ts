import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { configHub, dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { displayHero } from '#state/shownHero'
import { LaddersText } from '../laddersText.table'
import * as M from './messages'
import type { ValorBattleKingInfo } from './valorBattleInfo'

export class ValorBattleMessageSender extends MessageSender {
  constructor() {
    super()
    const { valorBattleInfo: valor } = dataHub
    this.receive(M.ValorBattleTimeMessage, times => valor.updateTime(times))
    this.receive(M.ValorBattleInfoMessage, standing => valor.updateRank(standing))
    this.receive(M.ValorBattleTicketMessage, tickets => valor.updateTicket(tickets))
    this.receive(M.ValorBattleListMessage, ({ players }) => valor.updatePlayerList(players))
    this.receive(M.ValorBattleLogMessage, ({ logs }) => valor.updateLogList(logs))
    this.receive(M.ValorBattleRankMessage, ({ ranks }) => valor.event(EventType.ValorBattle_TotalRankList, [ranks]))
    this.receive(M.ValorBattleKingMessage, ({ kings }) => valor.event(EventType.ValorBattle_KingRankList, [kings.map(statueOf)]))
    this.receive(M.ValorBattleTeamMessage, team => {
      valor.infoDataList = team
      valor.event(EventType.ValorBattle_OnDefense, { dataList: team })
    })
    this.receive(M.ValorBattleFightMessage, result => {
      valor.fightResultsInfo = result
    })
    this.receive(M.ValorBattleRankChangeMessage, () => {
      managerHub.tipsManager.showFloatDesc(LaddersText.rivalRankChanged)
      managerHub.uiManager.closePanel(PanelId.personPvpInfoPanel)
    })
  }

  sendBuy(count: number): void {
    this.send(M.ValorBattleBuyRequest, { count })
  }

  requestList(): void {
    this.send(M.ValorBattleListRequest)
  }

  requestTeam(userId: number, rank: number): void {
    this.send(M.ValorBattleTeamRequest, { userId, rank })
  }

  sendFight(userId: number, rank: number): void {
    this.startFight(M.ValorBattleFightRequest, { userId, rank })
  }

  requestRank(): void {
    this.send(M.ValorBattleRankRequest)
  }

  requestLog(): void {
    this.send(M.ValorBattleLogRequest)
  }

  requestKing(): void {
    this.send(M.ValorBattleKingRequest)
  }
}

function statueOf(king: Infer<typeof M.ValorBattleKingMessage>['kings'][number]): ValorBattleKingInfo {
  const figureOf = (lookId: number) => configHub.roleShapeTemplateList.getTemp(lookId)?.getShowFigureId(king.sex) ?? 0
  return { ...king, styleId: figureOf(king.styleId), wingId: figureOf(king.wingId), heroes: king.heroes.map(displayHero) }
}
