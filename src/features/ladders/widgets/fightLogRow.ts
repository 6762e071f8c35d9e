import type { VideoInfo } from '#battle/replay/videoInfo'
import { powerText } from '#core/text/sharedTexts'
import { showStatistics } from '#features/home/result/resultParts'
import { dataHub, managerHub } from '#hubs'
import { FIGHTING_PLACES } from '#state/heroInfoList'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { cellsInRow, fillCells } from '#ui/cells/teamCells'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import type { Layout } from '#view'

type View = typeof import('../arena/screens/arenaLogsPanel.view').default

const FIGHTERS = { scale: 0.4, step: 58 }
const RESERVES = { scale: 0.24, step: 37 }

/** Base of the fight logs. When a log closes, the replays that it has loaded are removed. */
export class FightLogPanel<V extends Layout> extends BasePanel<V> {
  override dispose(): void {
    dataHub.videoList.clearAllData()
    super.dispose()
  }
}

/** One fight of a log: the attacker on the left, the defender on the right. */
export class FightLogRow<Log extends { videoId: number }> extends rowsIn<View>('arenaLogsPanel').itemView<Log> {
  override initUI(): void {
    this.ui.statBtn.addTouchCallBack(() => showStatistics(this.takeRecord()))
    this.ui.rePlayBtn.addTouchCallBack(() => managerHub.videoMessageSender.sendGetBattleVideoData(this.takeRecord()))
  }

  /** Draws one side and returns its avatar, which the caller fills. */
  protected drawSide(side: 1 | 2, nick: string, power: number, heroes: ReadonlyMap<number, HeroItemInfo>): HeadItem {
    const { ui } = this
    const reserves = ui[`reserves${side}`]
    fillCells(cellsInRow(ui[`team${side}`], FIGHTERS.scale, FIGHTERS.step), heroes, 1)
    fillCells(cellsInRow(reserves, RESERVES.scale, side === 1 ? RESERVES.step : -RESERVES.step), heroes, FIGHTING_PLACES + 1)
    reserves.setVisible([...heroes.keys()].some(place => place > FIGHTING_PLACES))
    ui[`nameLabel${side}`].setClippedString(nick)
    ui[`fightLabel${side}`].setString(powerText(power))
    return new HeadItem(ui[`head${side}`])
  }

  /** `isWin`: whether the player has won. */
  protected drawOutcome(isWin: boolean, isLeftWarm: boolean): void {
    const { ui } = this
    ui.scoreLabel.setColor(isWin ? '#377b06' : '#ff5b5b')
    ui.winMark.setVisible(isWin)
    ui.lossMark.setVisible(!isWin)
    ui.sides.setAnchor(0.5, 0.5)
    ui.sides.setScale(isLeftWarm ? 1 : -1, 1)
  }

  protected takeRecord(): VideoInfo {
    return dataHub.videoList.getVideo(this.data.videoId)
  }
}
