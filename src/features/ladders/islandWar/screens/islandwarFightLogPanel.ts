import { VideoConst } from '#battle/replay/videoConst.table'
import { EventType as E } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { showStatistics } from '#features/home/result/resultParts'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { setPacedRows } from '#ui/kit/pacedRows'
import { LaddersText } from '../../laddersText.table'
import { FightLogPanel } from '../../widgets/fightLogRow'
import { drawLogHead, fitLog } from '../../widgets/ladderWidgets'
import type { IslandwarPlayerInfo } from '../islandwarPlayerInfo'
import { drawStandingIcon, lookAtPlayer } from './islandwarWidgets'

type View = typeof import('./islandwarFightLogPanel.view').default

const [RANKED_DUAN, TOP_DUAN] = [11, 12]
const [GREEN_QUALITY, RED_QUALITY] = [1, 5]
const ROW_PAUSE_MS = 10
const STATISTICS_GUARD_MS = 1000

class IslandwarFightLogItemView extends rowsIn<View>('islandwarFightLogPanel').itemView<IslandwarPlayerInfo> {
  override initUI(): void {
    const { ui, data: entry } = this
    const { isWin = false, changeDuan, changeRank = 0, changeScore = 0 } = entry
    const isByRank = changeRank !== 0 || changeDuan === TOP_DUAN || (changeDuan === RANKED_DUAN && !isWin)
    ui.nameLabel.setClippedString(entry.nick)
    ui.label1.setStringById(isByRank ? SharedText.ownRank : LaddersText.ownScore)
    drawStandingIcon(ui.icon, isByRank ? 'rank' : 'score')
    ui.scoreLabel.setQuaityColor(isWin ? GREEN_QUALITY : RED_QUALITY)
    ui.scoreLabel.setString(`${isWin ? '+' : '-'}${Math.abs(isByRank ? changeRank : changeScore)}`)
    drawLogHead(ui, isWin).setHeadInfo(entry.headId, entry.headBgId, entry.sex)
    ui.head.addTouchCallBack(() => lookAtPlayer(entry))
    ui.shujutubiao.setTouchCD(STATISTICS_GUARD_MS)
    ui.shujutubiao.addTouchCallBack(this.showStatistics, this)
  }

  private showStatistics(): void {
    const record = dataHub.videoList.getVideo(this.data.videoId!)
    record.type = VideoConst.Video_Type12
    showStatistics(record)
  }
}

export class IslandwarFightLogPanel extends FightLogPanel<View> {
  override initUI(): void {
    this.initFrame('panelBg', 'DTSKDtips01dagban')
  }

  override initEvent(): void {
    this.listen(dataHub.islandwarInfo, E.Islandwar_Fight_Log_Update, this.updateList)
  }

  override askServer(): void {
    managerHub.islandwarMessageSender.sendFightLog()
  }

  private updateList(entries: readonly IslandwarPlayerInfo[]): void {
    const { panelBg, content, emptyLayer } = this.ui
    setPacedRows(content, entries, IslandwarFightLogItemView, ROW_PAUSE_MS)
    fitLog({ bg: panelBg, listView: content, emptyLayer }, entries.length)
  }
}
