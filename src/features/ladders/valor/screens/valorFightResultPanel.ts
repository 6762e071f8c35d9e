import { EventType } from '#config/eventType.table'
import { dataHub } from '#hubs'
import { DuelResultPanel } from '../../widgets/duelResultPanel'
import type { ValorBattleFightResultsInfo } from '../valorBattleInfo'

type View = typeof import('./valorWinFailPanel.view').default

const rankLine = (before: number, after: number, arrow: string) =>
  `排名：${after}${after === before ? '' : `(${arrow}${Math.abs(after - before)})`}`

function describe(result: ValorBattleFightResultsInfo | null): string {
  if (!result?.isVictory) return '挑战失败,排名不变'
  return result.mineCurRank === result.minePreRank ? '挑战胜利，对方排名较低，排名不变' : '挑战胜利，对方排名较高，与对方排名互换'
}

/** The ranks of both players after a fight on the valor ladder. */
export class ValorFightResultPanel extends DuelResultPanel<View, undefined> {
  private result: ValorBattleFightResultsInfo | null = null

  override setParams(): void {
    super.setParams()
    const result = dataHub.valorBattleInfo.fightResultsInfo
    this.result = result
    this.ui.descLabel.setString(describe(result))
    this.showOutcome(!!result?.isVictory)
    if (!result) return
    const { isVictory, minePreRank, mineCurRank, otherPreRank, otherCurRank } = result
    const [ownArrow, otherArrow] = isVictory ? '↑↓' : '↓↑'
    this.record = dataHub.videoList.getVideo(result.videoId)
    this.showOwnSide()
    this.showSide(2, result)
    this.showChange(1, rankLine(minePreRank, mineCurRank, ownArrow), isVictory)
    this.showChange(2, rankLine(otherPreRank, otherCurRank, otherArrow), !isVictory)
  }

  override dispose(): void {
    const { result } = this
    const { valorBattleInfo: valor } = dataHub
    valor.fightResultsInfo = null
    super.dispose()
    if (result && result.minePreRank === result.otherCurRank)
      valor.event(EventType.ValorBattle_SendResultPreRank, [[result.minePreRank, result.otherPreRank]])
  }
}
