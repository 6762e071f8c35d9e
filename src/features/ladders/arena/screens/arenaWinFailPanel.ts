import { VideoConst } from '#battle/replay/videoConst.table'
import type { VideoInfo } from '#battle/replay/videoInfo'
import { UIConst } from '#config/panels/uiConst'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { addItem } from '#ui/cells/showItem'
import { centreRow } from '#ui/widgets/centreRow'
import type { IslandwarResultInfo } from '../../islandWar/islandwarInfo'
import { IslandAwardType, OpenMode } from '../../islandWar/islandwarRules'
import { LaddersText } from '../../laddersText.table'
import { DuelResultPanel } from '../../widgets/duelResultPanel'

type View = typeof import('./arenaWinFailPanel.view').default

const [RANK_TEXT, SCORE_TEXT] = [LaddersText.rankGained, LaddersText.scoreGained]
const AWARD = { scale: 0.8, step: 120, size: 117 }
const SCORE_POP = { from: 2, ms: 700 }
/** Only the first fifty are ranked; all others count as rank 51. */
const UNRANKED = 51
/** The x of the middles of both sides. */
const MIDDLES = { 1: 164, 2: 556 }

/** The result of an arena fight, of a fight in the island war, or of a friendly duel. */
export class ArenaWinFailPanel extends DuelResultPanel<View, VideoInfo> {
  private awardCells: ItemGrid[] = []

  override initUI(): void {
    super.initUI()
    this.ui.changeLabel1.setAnchor(0.5, 0.5)
  }

  override setParams(record: VideoInfo): void {
    super.setParams(record)
    const { ui } = this
    const { Video_Type12, Video_Type99 } = VideoConst
    this.record = record
    for (const node of [ui.scoreIcon1, ui.scoreIcon2, ui.awardLayer]) node.hide()
    for (const label of [ui.changeLabel1, ui.changeLabel2, ui.keptLabel, ui.noticeLabel]) label.setString('')
    // A new log-in during the replay deletes a mode's result. Then the values of the replay are shown.
    const island = record.type === Video_Type12 && dataHub.islandwarInfo.curResultInfo
    if (island) this.drawIslandWar(island)
    else if (record.type !== Video_Type99 && dataHub.arenaInfo.fightResultsInfo) this.drawArena()
    else this.drawDuel(record)
  }

  private drawDuel(record: VideoInfo): void {
    for (const n of [1, 2] as const)
      this.showSide(n, {
        nick: record[`playerNick${n}`],
        headId: record[`playerHead${n}`],
        headFrame: record[`playerHeadFrame${n}`],
        sex: record[`playerSex${n}`],
      })
    this.ui.band.setSize(null, 230)
    this.showOutcome(record.isWin)
  }

  private drawArena(): void {
    const { ui } = this
    const { isWin, actorScore, targetScore, targetNick, targetHeadId, targetSex, awardList } = dataHub.arenaInfo.fightResultsInfo!
    this.showOwnSide()
    this.showSide(2, { nick: targetNick, headId: targetHeadId, headFrame: null, sex: targetSex })
    this.showChange(1, text(SCORE_TEXT, actorScore), isWin)
    this.showChange(2, text(SCORE_TEXT, targetScore), !isWin)
    this.showIcon(1)
    this.showIcon(2)
    if (actorScore >= 0) ui.changeLabel1.playScaleAnim(SCORE_POP.from, 1, SCORE_POP.ms)
    this.drawAwards(awardList.map(id => configHub.awardTemplateList.getProp(id)))
    this.showOutcome(isWin)
  }

  private drawIslandWar(result: IslandwarResultInfo): void {
    const { ui } = this
    const [daily] = configHub.islandWarAwardTemplateList.getListByType(IslandAwardType.day)
    this.showOwnSide()
    this.showSide(2, {
      nick: result.enemyNick,
      headId: result.enemyHeadId,
      headFrame: result.enemyHeadBgId,
      sex: result.enemySex,
    })
    this.drawIslandChange(result)
    if (daily && result.dayAwardTimes <= daily.conditions[0]) {
      ui['awardLayer/titleLabel'].setStringById(LaddersText.dailyFightAwards)
      this.drawAwards(configHub.awardTemplateList.getPropsByStr(daily.awardListStr))
    } else ui.noticeLabel.setStringById(LaddersText.dailyFightAwardsDone)
    this.showOutcome(result.isWin)
    managerHub.islandwarMessageSender.sendOpenInfo(OpenMode.look)
  }

  private drawIslandChange({
    isWin,
    myRank_old,
    myRank_new,
    myScore_old,
    myScore_new,
    myDuanLevel_new,
  }: IslandwarResultInfo): void {
    const show = (textId: number, change: number, picture: string) => {
      this.showChange(1, text(textId, `${isWin ? '+' : '-'}${Math.abs(change)}`), change >= 0)
      this.ui.scoreIcon1.loadSheetPic(UIConst.MoneyIconSheet, picture)
      this.showIcon(1)
    }
    if (myRank_new !== myRank_old) show(RANK_TEXT, (myRank_old || UNRANKED) - (myRank_new || UNRANKED), 'islandwarrank')
    else if (myScore_new !== myScore_old || (myDuanLevel_new === 1 && myScore_new === 0))
      show(SCORE_TEXT, myScore_new - myScore_old, 'islandwarclow')
    else if (!isWin) this.ui.keptLabel.setStringById(LaddersText.scoreProtected)
  }

  private showIcon(side: 1 | 2): void {
    const icon = this.ui[`scoreIcon${side}`]
    centreRow(MIDDLES[side], icon, this.ui[`changeLabel${side}`])
    icon.show()
  }

  private drawAwards(awards: readonly (ItemInfo | null)[]): void {
    for (const cell of this.awardCells) cell.dispose()
    const left = ((1 - awards.length) * AWARD.step - AWARD.size) / 2
    this.awardCells = awards.map((award, i) => addItem(this.ui['awardLayer/cellPos'], award, AWARD.scale, left + i * AWARD.step))
    this.ui.awardLayer.show()
  }

  override dispose(): void {
    if (this.record?.type === VideoConst.Video_Type12) managerHub.uiManager.showIslandwarPassView()
    dataHub.arenaInfo.fightResultsInfo = null
    super.dispose()
  }
}
