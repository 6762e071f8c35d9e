import type { VideoInfo } from '#battle/replay/videoInfo'
import { createVerdict, playReplay, playVerdict, showStatistics, Verdict } from '#features/home/result/resultParts'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import type { BossFightResult } from '../bossInfo'
import { short } from '../lists/bossRows'

type View = typeof import('./bossWinPanel.view').default
type Params = PanelParams['bossWinPanel']

/** A cell comes every three frames of thirty a second, and the list rests a little after the last. */
const REVEAL = { cellMs: 100, restMs: 1100, entryMs: 500 }

/** What a boss fight has earned. */
export class BossWinPanel extends BasePanel<View, Params> {
  private record: VideoInfo | null = null
  private verdict!: SpineEffect

  override initUI(): void {
    const { ui } = this
    this.verdict = createVerdict(this, Verdict.won)
    ui.statBtn.addTouchCallBack(() => this.record && showStatistics(this.record))
    ui.rePlayBtn.addTouchCallBack(() => this.record && playReplay(this.record))
    ui['dayWeekAward/sureBtn'].addTouchCallBack(this.closePanel, this)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const [clubAwards, record, result] = params
    this.record = record ?? null
    playVerdict(this.verdict)
    ui.dayWeekAward.setVisible(!clubAwards)
    for (const node of [ui.clubAward, ui.rePlayBtn]) node.setVisible(!!clubAwards)
    ui.dayWeekNoAwardLabel.setVisible((clubAwards ?? result?.list ?? []).length === 0)
    if (clubAwards) {
      ui['clubAward/label1'].setVisible(!!dataHub.bossInfo.clubBossResultKill)
      ui['clubAward/cellPos'].setItems(clubAwards, { align: 'center' })
    } else if (result) this.drawDamage(result)
  }

  private drawDamage({ hurt, nextHurt, boxCount, list }: BossFightResult): void {
    const { ui } = this
    ui['dayWeekAward/barLabel'].setString(`${short(hurt)}/${short(nextHurt)}`)
    ui['dayWeekAward/ZDJMjindutiao'].setPercent(nextHurt ? hurt / nextHurt : 1)
    ui['dayWeekAward/countLabel'].setString(boxCount)
    this.reveal(list)
  }

  /** The list follows its newest cell, and takes no touches meanwhile. */
  private reveal(awards: readonly ItemInfo[]): void {
    const list = this.ui['dayWeekAward/content']
    list.setTouchEnable(false)
    list.setDelay(REVEAL.cellMs)
    list.setAutoToBottom(true)
    list.setItems(awards, {
      setup(cell) {
        cell.playAlphaAnim(0.8, 1, REVEAL.entryMs)
        cell.playScaleAnim(0.6, 0.8, REVEAL.entryMs)
      },
    })
    this.startTimer(awards.length * REVEAL.cellMs + REVEAL.restMs, this.endReveal)
  }

  private endReveal(): void {
    const list = this.ui['dayWeekAward/content']
    list.setDelay(0)
    list.setAutoToBottom(false)
    list.setTouchEnable(true)
  }

  override dispose(): void {
    if (this.record) dataHub.videoList.clearVideo(this.record.videoId)
    super.dispose()
  }
}
