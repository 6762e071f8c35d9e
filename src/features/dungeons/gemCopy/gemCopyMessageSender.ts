import type { Infer } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { ItemInfo } from '#state/itemInfo'
import * as M from './messages'

export class GemCopyMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.GemCopyHpMessage, receiveGemCopyInfo)
    this.receive(M.GemCopyDataMessage, receiveGemCopyData)
    this.receive(M.GemCopyScoreMessage, receiveGemCopyScore)
    this.receive(M.GemCopyOpenDotMessage, receiveGemCopyOpenDot)
    this.receive(M.GemCopyFightMessage, receiveGemCopyFight)
  }

  sendNext(): void {
    this.send(M.GemCopyDataRequest, {})
  }

  sendGetScoreAward(): void {
    this.send(M.GemCopyScoreRequest, {})
  }

  sendOpenDot(mode: number, cellId = 0): void {
    this.send(M.GemCopyOpenDotRequest, { mode, cellId })
  }

  sendFight(action: number): void {
    if (action === M.BossAction.challenge) this.startFight(M.GemCopyFightRequest, { action })
    else this.send(M.GemCopyFightRequest, { action })
  }
}

function receiveGemCopyInfo({ left, total }: Infer<typeof M.GemCopyHpMessage>): void {
  dataHub.gemCopyInfo.updateHp(left, total)
}

function receiveGemCopyData({ bossTeamId, state, endTime }: Infer<typeof M.GemCopyDataMessage>): void {
  dataHub.gemCopyInfo.updateInfo(bossTeamId, state, endTime)
}

function receiveGemCopyScore({ score }: Infer<typeof M.GemCopyScoreMessage>): void {
  dataHub.gemCopyInfo.updateSocre(score)
}

function receiveGemCopyOpenDot({ mode, cells }: Infer<typeof M.GemCopyOpenDotMessage>): void {
  const info = dataHub.gemCopyInfo
  const isWhole = mode === M.GridMode.whole
  if (isWhole) info.curDotList = []
  for (const { cellId, state, num } of cells) info.setDataById(cellId, state, num)
  info.updateViewInfo(
    cells.map(cell => cell.cellId),
    isWhole,
  )
}

function receiveGemCopyFight({ awards }: Infer<typeof M.GemCopyFightMessage>): void {
  dataHub.gemCopyInfo.awardList = awards.map(({ itemId, count }) => ItemInfo.of(itemId, count))
}
