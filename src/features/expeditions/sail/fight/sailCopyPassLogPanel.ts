import { EventType } from '#config/eventType.table'
import { powerText } from '#core/text/sharedTexts'
import { RESERVE_PLACES } from '#features/heroes/lineUp/lineUpRules'
import { dataHub, managerHub } from '#hubs'
import { FIGHTING_PLACES } from '#state/heroInfoList'
import { displayHero } from '#state/shownHero'
import { cellsInRow, FIVE, teamCells } from '#ui/cells/teamCells'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { HeadItem } from '#ui/widgets/headItem'
import { lookAtRival } from '#ui/widgets/lookAtRival'
import type { SailPassLogInfo } from '../sailPassLogInfo'
import { isReserveOpen } from './fightParts'

type View = typeof import('./sailCopyPassLogPanel.view').default
type Params = PanelParams['sailCopyPassLogPanel']

const DROP_WITHOUT_RESERVES = 30

class SailCopyPassLogItemView extends rowsIn<View>('sailCopyPassLogPanel').itemView<SailPassLogInfo> {
  override initUI(): void {
    const { ui, data: entry } = this
    const reserves = cellsInRow(this.ui['yubei/cellPos'])
    const hasReserves = entry.heroList.length > FIGHTING_PLACES
    ui.rankLabel.setString(entry.rank)
    ui.nameLabel.setClippedString(entry.nick)
    ui.fightLabel.setString(powerText(entry.fight))
    new HeadItem(ui.head).setHeadInfo(entry.headId, entry.headBgId, entry.sex)
    ui.head.addTouchCallBack(() => lookAtRival(entry))
    for (const [slot, cell] of [...teamCells(FIVE.map(i => ui[`allCell/cell${i}`])), ...reserves].entries())
      cell.setHeroInfo(entry.heroList[slot] ? displayHero(entry.heroList[slot]) : null)
    for (const [i, place] of RESERVE_PLACES.entries()) reserves[i].setShowSuo(!isReserveOpen(place))
    ui.yubei.setVisible(hasReserves)
    if (!hasReserves) ui.allCell.doMove(0, DROP_WITHOUT_RESERVES)
  }
}

/** Other players who have beaten a pirate, with their teams. */
export class SailCopyPassLogPanel extends BasePanel<View, Params> {
  override initUI(): void {
    this.initFrame('bg', 'closeBtn')
  }

  override initEvent(): void {
    this.listen(dataHub.sailInfo, EventType.Sail_Pass_Log_Update, this.updateView)
    // Closes together with the fight info below it.
    this.listen(managerHub.gameDispatcher, EventType.Login_Bin_Finish, this.closePanel)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    this.updateView()
    this.ask()
  }

  override renew(): void {
    this.ask()
  }

  private ask(): void {
    const [copyId, pirate] = this.params
    managerHub.sailCopyMessageSender.sendGetPassLog(copyId, pirate.pirate_index)
  }

  private updateView(): void {
    const { passLogId, passLogIndex, passLogList } = dataHub.sailInfo
    const [copyId, pirate] = this.params
    if (!passLogList || passLogId !== copyId || passLogIndex !== pirate.pirate_index) return
    this.ui.content.setRows(passLogList, SailCopyPassLogItemView)
    this.ui.cat.setVisible(passLogList.length === 0)
  }
}
