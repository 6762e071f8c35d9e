/*
 * Connects the server's sailing messages with the stored data and the panels. The handlers
 * registered in the constructor write what arrives into `dataHub.sailInfo`, and two of them also
 * open or close panels; the send methods build the requests. The handlers share the current copy's
 * number, which entering a copy sets and which decides whether a list of pirates is accepted.
 */
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { setFields } from '#core/record'
import { dataHub, managerHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import * as M from './messages'
import { SailPassLogInfo } from './sailPassLogInfo'
import { copyRow } from './sailRules'

/** Beating this pirate finishes the copy. */
const LAST_PIRATE = 10

export class SailCopyMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.SailTotalMessage, this.onReciveSailTotalInfo)
    this.receive(M.SailEnterMessage, this.onReciveSailCopyInfo)
    this.receive(M.SailPiratesMessage, this.onReciveSailPirates)
    this.receive(M.SailFightMessage, this.onReciveSailFightResult)
    this.receive(M.SailAwardMessage, this.onReciveSailGetAward)
    this.receive(M.SailPassLogMessage, this.onReciveSailPassLog)
    this.receive(M.SailMainMessage, this.onReciveSailMainInfo)
  }

  private onReciveSailTotalInfo({ passTimes, copies }: Infer<typeof M.SailTotalMessage>): void {
    const { sailInfo } = dataHub
    // The message brings the full list, so records from before must not survive it.
    sailInfo.totalInfoList.clear()
    for (const copy of copies) sailInfo.totalInfoList.set(copy.copyId, copy)
    sailInfo.checkCanGetAward()
    sailInfo.setTotalInfo(passTimes)
  }

  /**
   * A position without a route in the copy's table row makes the whole message void: nothing is
   * stored and no panel opens.
   */
  private onReciveSailCopyInfo({ copyId, position, stars, claimedStars }: Infer<typeof M.SailEnterMessage>): void {
    // The tables of this client know no such place.
    if (!copyRow(copyId)?.getPath()[position]) return
    const { sailInfo } = dataHub
    // The message does not say whether the copy is passed, so the earlier record decides, and
    // without one it counts as not passed.
    const isPassed = sailInfo.totalInfoList.get(copyId)?.isPassed ?? false
    sailInfo.totalInfoList.set(copyId, { copyId, stars, claimedStars, isPassed })
    // Has to be set before the copy's pirates arrive, as their handler drops a list for any other
    // copy.
    sailInfo.currentId = copyId
    sailInfo.currentPosIndex = position
    const map = managerHub.uiManager.getPanel(PanelId.sailCopyMainPanel)
    // A reconnect enters the copy again; the map must stay below what lies on it.
    if (map) map.setParams([copyId, position])
    else managerHub.uiManager.showPanel(PanelId.sailCopyMainPanel, [copyId, position])
    // The main progress moves forward here and never back. Position 0, the start, counts as gate
    // 1, and the number of passes stays the same.
    if (copyId > sailInfo.mainChapterId) sailInfo.updateMainInfo(copyId, position || 1, copyId, sailInfo.currentPassTimes)
  }

  private onReciveSailPirates({ copyId, pirates }: Infer<typeof M.SailPiratesMessage>): void {
    const { sailInfo } = dataHub
    if (copyId === sailInfo.currentId) sailInfo.setCurrentInfo(pirates)
    else console.error('当前进入副本id有误 ', sailInfo.currentId, copyId)
  }

  private onReciveSailFightResult({ stars, showNow, ...result }: Infer<typeof M.SailFightMessage>): void {
    const { copyId, pirateIndex, met } = result
    const { sailInfo } = dataHub
    // A result can arrive while no list of pirates is stored.
    sailInfo.currentShipList ??= new Map()
    sailInfo.currentShipList.set(pirateIndex, { pirateIndex, met })
    // Kept even when no panel opens now, so that the result remains available after this handler
    // ends.
    sailInfo.currentResult = result
    // Pirate 10 finishes the copy if at least one condition was met; with an empty `met` the copy
    // does not count as passed by this fight.
    sailInfo.setCurrentTotalStar(copyId, stars, pirateIndex >= LAST_PIRATE && met.length > 0)
    if (!showNow) return
    managerHub.uiManager.closePanel(PanelId.sailCopyFightInfoPanel)
    managerHub.uiManager.showPanel(PanelId.sailCopyWinPanel, [result])
  }

  private onReciveSailGetAward({ copyId, claimedStars }: Infer<typeof M.SailAwardMessage>): void {
    dataHub.sailInfo.setGetAwardInfo(copyId, claimedStars)
  }

  private onReciveSailPassLog({ copyId, pirateIndex, entries }: Infer<typeof M.SailPassLogMessage>): void {
    // The rank is the place in the message, counted from 1. Empty hero places are skipped without
    // moving the later ones, and the assertions hold because star, stage and level are present
    // whenever the template id is not 0.
    const log = entries.map(({ heroes, ...player }, i) => {
      const entry = setFields(new SailPassLogInfo(), { ...player, rank: i + 1 })
      for (const [place, { templateId, star, stage, level }] of heroes.entries())
        if (templateId) entry.setHero(place, templateId, star!, stage!, level!)
      return entry
    })
    dataHub.sailInfo.setPassLog(copyId, pirateIndex, log)
  }

  private onReciveSailMainInfo({ chapterId, gateId, insideId, passTimes }: Infer<typeof M.SailMainMessage>): void {
    dataHub.sailInfo.updateMainInfo(chapterId, gateId, insideId, passTimes)
  }

  /** `isOpen`: 1 when the sailing screens open, 0 when they close. */
  sendGetTotalInfo(isOpen: number): void {
    this.send(M.SailTotalRequest, { isOpen })
  }

  sendEnterSail(copyId: number): void {
    this.send(M.SailEnterRequest, { copyId })
  }

  sendFight(copyId: number, pirateIndex: number): void {
    this.send(M.SailFightRequest, { copyId, pirateIndex })
  }

  /** Claims all boxes that are open. */
  sendGetAward(copyId: number): void {
    this.send(M.SailAwardRequest, { copyId })
  }

  sendSelfPos(copyId: number, position: number): void {
    // Stored at once, without waiting for the server, so the local position already matches what
    // is sent.
    dataHub.sailInfo.currentPosIndex = position
    this.send(M.SailPositionRequest, { copyId, position })
  }

  sendGetPassLog(copyId: number, pirateIndex: number): void {
    managerHub.log('获取通关日志：', copyId, pirateIndex)
    this.send(M.SailPassLogRequest, { copyId, pirateIndex })
  }
}
