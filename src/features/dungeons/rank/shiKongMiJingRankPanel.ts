import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { RankItemInfo } from '#features/social/rank/rankItemInfo'
import { dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { OWN_INDEX, PodiumPlace, RankRowPlayer } from '#ui/rank/rankPlaces'
import { DungeonsText } from '../dungeonsText.table'
import { realmStage } from '../secretRealm/realmRules'

type View = typeof import('./shiKongMiJingRankPanel.view').default

/** The differences between the rankings of the tower and of the secret realm. */
interface RankMode {
  /** Text ids. Without `title` or `podiumCaption` the texts of the view stay. */
  title?: number
  header: number
  podiumCaption?: string
  /** The picture behind the podium, if it is not the rift. */
  scene?: string
  hasFirstPass: boolean
  /** Text before the value in a row. */
  rowPrefix: string
  format(value: number): string
  ownValue(): number
}

const TOWER: RankMode = {
  title: DungeonsText.towerRanking,
  header: SharedText.floors,
  podiumCaption: '层数：',
  scene: 'resources/ui/shiKongMiJingRankPanel/shiKongMiJingRankPanel-tower.jpg',
  hasFirstPass: false,
  rowPrefix: '层数',
  format: String,
  ownValue: () => Math.max(dataHub.advancePrisonInfo.towerId, 0),
}
const REALM: RankMode = {
  header: DungeonsText.progress,
  hasFirstPass: true,
  rowPrefix: '',
  format: floor => realmStage(floor).join('-'),
  ownValue: () => dataHub.shiKongMiJingInfo.getCurFloorId(),
}

const PLACES = [1, 2, 3] as const
const VACANT = '未上榜'

const powerOf = ({ fight }: RankItemInfo) => shortNumber(fight)

class ShiKongMiJingRankItem extends rowsIn<View>('shiKongMiJingRankPanel').rankItem<{ line: RankItemInfo; mode: RankMode }> {
  private player!: RankRowPlayer

  override initUI(): void {
    this.player = new RankRowPlayer(this, this.index === OWN_INDEX)
  }

  override resetView(): void {
    const { line, mode } = this.data
    this.player.show(line)
    this.ui.fightLabel.setString(powerOf(line))
    this.ui.countLabel.setString(mode.rowPrefix + mode.format(line.value ?? mode.ownValue()))
  }
}

/** The ranking of the tower or of the secret realm: a podium, the other places, and the player's own row. */
export class ShiKongMiJingRankPanel extends BasePanel<View, number> {
  private podium!: PodiumPlace[]
  private ownRow: ShiKongMiJingRankItem | null = null

  private get mode(): RankMode {
    return this.params === dataHub.advancePrisonInfo.rankType ? TOWER : REALM
  }

  override initUI(): void {
    const { ui } = this
    this.podium = PLACES.map(place => new PodiumPlace(ui[`ding/renList/ren${place}`], place))
    ui['leftBottomLayer/closeBtn'].addTouchCallBack(this.closePanel, this)
    ui['ding/shoutongjianglianniu'].addTouchCallBack(() => this.showPanel(PanelId.shiKongMiJingFristPassPanel))
    ui['ding/shoutongjianglianniu'].registerRedDotIds([RedDot.shiKongMiJingTodayAward], true)
  }

  override initEvent(): void {
    this.listen(dataHub.rankInfo, EventType.Rank_Info_Update, this.onRankUpdate)
  }

  override setParams(rankType?: number | null): void {
    super.setParams(rankType)
    const { ui, mode } = this
    if (mode.title) ui['ding/titleLabel'].setStringById(mode.title)
    if (mode.scene) {
      // The view shows the scene of the other ranking, so it is hidden until the right one has loaded.
      const scene = ui['ding/shangdi']
      scene.hide()
      scene.loadOutPic(mode.scene, scene.show, scene)
    }
    ui['centerLayer/topLabelList/topLabel4'].setStringById(mode.header)
    ui['ding/shoutongjianglianniu'].setVisible(mode.hasFirstPass)
    for (const place of PLACES) this.drawPlace(place, null)
    this.drawOwnRow(null)
    this.ask()
  }

  override renew(): void {
    this.ask()
  }

  private ask(): void {
    if (this.params !== undefined) managerHub.rankMessageSender.sendUpdateRankInfo(this.params)
  }

  private onRankUpdate(rankType?: number): void {
    if (rankType === undefined || rankType !== this.params) return
    const { mode } = this
    const lines = dataHub.rankInfo.getRankTypeList(rankType)
    for (const place of PLACES) if (lines[place - 1]) this.drawPlace(place, lines[place - 1])
    const rows = lines.slice(PLACES.length).map(line => ({ line, mode }))
    this.ui['centerLayer/rankList'].setRows(rows, ShiKongMiJingRankItem)
    this.drawOwnRow(dataHub.rankInfo.getSelfRankInfo(rankType))
  }

  private drawPlace(place: (typeof PLACES)[number], line: RankItemInfo | null): void {
    const { ui, mode } = this
    const at = `ding/renList/ren${place}` as const
    this.podium[place - 1].show(line, VACANT)
    for (const part of ['countText', 'fightIcon', 'fightLabel'] as const) ui[`${at}/${part}`].setVisible(line !== null)
    if (mode.podiumCaption) ui[`${at}/countText`].setString(mode.podiumCaption)
    ui[`${at}/countLabel`].setString(line ? mode.format(line.value ?? 0) : '')
    if (line) ui[`${at}/fightLabel`].setString(powerOf(line))
  }

  /** A player without a rank is shown with the present values. */
  private drawOwnRow(known: RankItemInfo | null): void {
    const line = known?.rank ? known : new RankItemInfo()
    if (line !== known) line.updateBySelf()
    const data = { line, mode: this.mode }
    if (this.ownRow) this.ownRow.setData(data)
    else {
      this.ownRow = new ShiKongMiJingRankItem(data, OWN_INDEX)
      this.ui['centerLayer/selfPos'].addNode(this.ownRow)
    }
  }

  override dispose(): void {
    managerHub.rankMessageSender.sendCloseRankPanel()
    super.dispose()
  }
}
