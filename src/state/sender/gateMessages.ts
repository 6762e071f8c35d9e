import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import type { Receive } from '#net/messageSender'
import * as M from '#net/messages'

type Award = { itemId: number; count: number }
const pairs = (awards: Award[]) => awards.map(({ itemId, count }) => [itemId, count])

export function receiveGates(receive: Receive): void {
  receive(M.GatePassMessage, ({ gateId }) => {
    dataHub.selfPlayerInfo.updateGate(gateId)
    if (dataHub.isLogin) managerHub.moduleControllers.startController.onLoginComplete()
    dataHub.isLogin = false
  })
  // The awards come to the bag by themselves.
  receive(M.GatePassResMessage, ({ result }) => {
    dataHub.isSendBattleResult = false
    dataHub.selfPlayerInfo.gatePassRes(result)
  })
  receive(M.GateOutlinePassMessage, ({ gateId, seconds, awards }) => {
    const report: typeof dataHub.gateOutlineData = [gateId, seconds, pairs(awards)]
    const wait = managerHub.shaderCompileManager.isInParseShader
    dataHub.gateOutlineData = wait ? report : null
    if (!wait) managerHub.uiManager.addLoginOpenPanel(PanelId.gateOutlinePanel, report)
  })
  receive(M.GateSkipMessage, ({ gateBefore, gateAfter, awards }) => {
    dataHub.selfPlayerInfo.updateGate(gateAfter)
    managerHub.moduleControllers.gateSceneController?.gateController.doNextGate()
    managerHub.uiManager.closePanel(PanelId.skipGatePanel)
    managerHub.uiManager.showPanel(PanelId.skipResultPanel, [gateBefore, gateAfter, pairs(awards)])
  })
}
