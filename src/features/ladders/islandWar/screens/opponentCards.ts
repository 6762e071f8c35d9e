import { Sex } from '#config/heroes/sex'
import { SharedText } from '#core/text/sharedText.table'
import { powerText } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { dataHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import { rowsIn } from '#ui/kit/listRow'
import type { TUINode } from '#ui/kit/tuiNode'
import { plainFigure } from '#ui/rank/rankPlaces'
import { HeadItem } from '#ui/widgets/headItem'
import type { RowOf } from '#view'
import type { IslandwarPlayerInfo } from '../islandwarPlayerInfo'
import { isInChallengeRange } from '../islandwarRules'
import { drawFightButton, drawStandingIcon, fightHandler, lookAtPlayer } from './islandwarWidgets'

type View = typeof import('./islandwarMainPanel.view').default
type Card = TUINode<RowOf<View, 'twoStageItem'>> | TUINode<RowOf<View, 'fourStageItem'>>

export const MAIN_SHEET = 'resources/ui/islandwarMainPanel/islandwarMainPanel'
const rows = rowsIn<View>('islandwarMainPanel')
const TOP_COLOURS = ['#ffef38', '#e6e6e6', '#ffcea8']

function drawPlayer({ ui }: Card, rank: number, player: IslandwarPlayerInfo | undefined): void {
  ui.rankLabel.setString(rank)
  ui.nameLabel.setClippedString(player?.nick ?? text(SharedText.vacant))
  ui.selfTag.setVisible(player?.userId === dataHub.selfPlayerInfo.userId)
  ui.fightLabel.setVisible(!!player)
  ui.fightLabel.setString(powerText(player?.fight ?? 0))
  drawFightButton(ui.btn, 35, 32)
}

function enableFight({ ui }: Card, isEnabled: boolean): void {
  ui.btn.setGray(!isEnabled)
  ui.btn.setTouchEnable(isEnabled)
}

/** An opponent as a figure: one of three to choose from, or one of the first three. Hidden if there is no player. */
export class IslandwarTwoStageItem extends rows.twoStageItem<{ isTop: boolean; player?: IslandwarPlayerInfo }> {
  private readonly figure = new FigureSlot({ scale: 0.55, offset: [60, 55] })

  override initUI(): void {
    this.ui.moxing.addTouchCallBack(() => this.data.player && lookAtPlayer(this.data.player))
    this.ui.btn.addTouchCallBack(fightHandler(() => this.data.player))
  }

  override resetView(): void {
    const { ui } = this
    const { isTop, player } = this.data
    this.setVisible(!!player)
    if (!player) {
      this.figure.dispose()
      return
    }
    const { rank, fashionId = 0, wingId, sex } = player
    drawPlayer(this, rank, player)
    this.figure.show(ui.moxing, fashionId > 0 ? fashionId : plainFigure(sex), { wing: wingId })
    if (isTop) {
      ui.rankImg.setSkin(`${MAIN_SHEET}/rank${rank}.png`)
      ui.rankLabel.setColor(TOP_COLOURS[rank - 1])
      this.updateBtn()
    } else drawStandingIcon(ui.rankImg, 'rank')
  }

  updateBtn(): void {
    enableFight(this, !!this.data.player && isInChallengeRange(this.data.player.rank))
  }
}

/** One rank of the map; its data is the rank. */
export class IslandwarFourStageItem extends rows.fourStageItem<number> {
  private head!: HeadItem

  private get player(): IslandwarPlayerInfo | undefined {
    return dataHub.islandwarInfo.kingEnemyList.get(this.data)
  }

  override initUI(): void {
    const { ui } = this
    this.head = new HeadItem(ui.head)
    drawStandingIcon(ui.rankImg, 'rank')
    ui.head.addTouchCallBack(() => this.player && lookAtPlayer(this.player))
    ui.btn.addTouchCallBack(fightHandler(() => this.player))
  }

  override resetView(): void {
    const { player } = this
    drawPlayer(this, this.data, player)
    this.head.setHeadInfo(player?.headId ?? 0, player?.headBgId ?? null, player?.sex ?? Sex.male)
    this.updateBtn()
  }

  updateBtn(): void {
    enableFight(this, !!this.player && isInChallengeRange(this.data))
  }
}
