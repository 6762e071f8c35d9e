import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { HeadItem } from '#ui/widgets/headItem'
import { LaddersText } from '../../laddersText.table'
import type { IslandwarPlayerInfo } from '../islandwarPlayerInfo'
import * as W from './islandwarWidgets'

type View = typeof import('./islandwarFightPanel.view').default

class IslandwarFightItemView extends rowsIn<View>('islandwarFightPanel').itemView<IslandwarPlayerInfo> {
  override initUI(): void {
    const { ui, data: player } = this
    ui.nameLabel.setClippedString(player.nick)
    ui.scoreLabel.setString(`+${player.winScore}`)
    W.drawStandingIcon(ui.icon, 'score')
    ui.fighLabel.setString(powerText(player.fight))
    new HeadItem(ui.head).setHeadInfo(player.headId, player.headBgId, player.sex)
    ui.head.addTouchCallBack(() => W.lookAtPlayer(player))
    ui.btn.addTouchCallBack(W.fightHandler(() => player))
    this.listen(dataHub.islandwarInfo, E.Islandwar_Ticket_Update, this.resetView)
  }

  override resetView(): void {
    W.drawFightButton(this.ui.btn, 30, 30)
  }
}

/** The opponents of the match by score. The panel closes when the player changes to another kind of match. */
export class IslandwarFightPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    this.initFrame('panelBg', 'DTSKDtips01dagban')
    W.addTicketBar(ui.shuzi)
    ui.btn.addTouchCallBack(W.refreshHandler())
    ui.tipBtn.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { desc: text(LaddersText.islandFightRules) }))
  }

  override initEvent(): void {
    this.listen(dataHub.islandwarInfo, E.Islandwar_Enemy_Update, this.updateList)
    this.listen(dataHub.islandwarInfo, [E.Islandwar_Ticket_Update, E.Islandwar_My_Refresh_Update], this.drawCounts)
  }

  override setParams(): void {
    super.setParams()
    this.drawCounts()
    this.updateList()
  }

  private updateList(): void {
    const { islandwarInfo: war } = dataHub
    if (war.curDuanType !== war.ISLANDWAR_DUAN_LEVEL_MATCH_TYPE_1) this.closePanel()
    else this.ui.content.setRows(war.underRankEnemyList ?? [], IslandwarFightItemView)
  }

  private drawCounts(): void {
    W.drawFreeTickets(this.ui.freeTimesLabel)
    W.drawRefreshButton(this.ui.btn)
  }
}
