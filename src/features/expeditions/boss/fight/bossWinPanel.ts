import type { VideoInfo } from '#battle/replay/videoInfo'
import { shortNumber } from '#core/text/sharedTexts'
import { createVerdict, dropRecord, playReplay, playVerdict, showStatistics, Verdict } from '#features/home/result/resultParts'
import { dataHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import type { BossFightResult } from '../bossInfo'

type View = typeof import('./bossWinPanel.view').default
type Params = PanelParams['bossWinPanel']

/** A new cell appears every `cellMs`, three frames; the list waits `restMs` after the last one. */
const REVEAL = { cellMs: 100, restMs: 1100, entryMs: 500 }
/** The list's delay between two cells. It ends with the first frame after it, so exactly three frames would become four. */
const DELAY_MS = REVEAL.cellMs - 10
/** With more rows the list scrolls. */
const MOST_ROWS = 2.5

/** The awards of a boss fight. */
export class BossWinPanel extends BasePanel<View, Params> {
  private record: VideoInfo | null = null
  private verdict!: SpineEffect
  private revealMs = 0
  /** Height of a row of awards: the view has room for one. */
  private rowHeight = 0

  override initUI(): void {
    const { ui } = this
    this.rowHeight = ui['dayWeekAward/content'].getSize().y
    this.verdict = createVerdict(this, Verdict.won)
    ui.statBtn.addTouchCallBack(() => this.record && showStatistics(this.record))
    ui.rePlayBtn.addTouchCallBack(() => this.record && playReplay(this.record))
    ui['dayWeekAward/sureBtn'].addTouchCallBack(this.closePanel, this)
    ui['dayWeekAward/band'].setTouchEnable(true)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const [clubAwards, record, result] = params
    this.record = record ?? null
    playVerdict(this.verdict, 'battleWin')
    ui.dayWeekAward.setVisible(!clubAwards)
    for (const node of [ui.clubAward, ui.rePlayBtn]) node.setVisible(!!clubAwards)
    ui.dayWeekNoAwardLabel.setVisible((clubAwards ?? result?.list ?? []).length === 0)
    if (clubAwards) {
      ui['clubAward/label1'].setVisible(!!dataHub.bossInfo.clubBossResultKill)
      ui['clubAward/title'].setVisible(!dataHub.bossInfo.clubBossResultKill)
      ui['clubAward/cellPos'].setItems(clubAwards, { align: 'center' })
    } else if (result) this.drawDamage(result)
  }

  private drawDamage({ hurt, nextHurt, boxCount, list }: BossFightResult): void {
    const { ui } = this
    ui['dayWeekAward/barLabel'].setString(`${shortNumber(hurt)}/${shortNumber(nextHurt)}`)
    ui['dayWeekAward/ZDJMjindutiao'].setPercent(nextHurt ? hurt / nextHurt : 1)
    ui['dayWeekAward/countLabel'].setString(boxCount)
    this.fitBand(list.length)
    this.reveal(list)
  }

  private get columns(): number {
    return this.ui['dayWeekAward/content'].component!.format!.cols
  }

  /** Lower edge of a row in the list. */
  private bottomOf(row: number): number {
    return row * (this.rowHeight + this.ui['dayWeekAward/content'].component!.format!.gap[1]) + this.rowHeight
  }

  private fitBand(count: number): void {
    const { ui } = this
    const list = ui['dayWeekAward/content']
    const rows = Math.min(Math.max(Math.ceil(count / this.columns), 1), MOST_ROWS)
    const extra = this.bottomOf(rows - 1) - list.getSize().y
    for (const node of [list, ui['dayWeekAward/band']]) node.setSize(null, node.getSize().y + extra)
    ui['dayWeekAward/sureBtn'].doMove(0, extra)
  }

  /** Shows the cells one by one. The list scrolls to the newest cell and takes no touches meanwhile. */
  private reveal(awards: readonly ItemInfo[]): void {
    const list = this.ui['dayWeekAward/content']
    list.setTouchEnable(false)
    list.setDelay(DELAY_MS)
    list.setItems(awards, {
      setup(cell) {
        cell.playAlphaAnim(0.8, 1, REVEAL.entryMs)
        cell.playScaleAnim(0.6, 0.8, REVEAL.entryMs)
      },
    })
    this.startTimer(awards.length * REVEAL.cellMs + REVEAL.restMs, this.endReveal)
    this.revealMs = 0
    this.startTick(this.slide)
  }

  /** Scrolls one pixel per millisecond, up to the row of the newest cell. */
  private slide(elapsed: number): void {
    const list = this.ui['dayWeekAward/content'].component!
    this.revealMs += elapsed
    const row = Math.floor(this.revealMs / REVEAL.cellMs / this.columns)
    const bottom = this.bottomOf(row) - list.height
    if (list.scrollY < bottom) list.scrollTo(0, Math.min(list.scrollY + elapsed, bottom))
  }

  private endReveal(): void {
    const list = this.ui['dayWeekAward/content']
    list.setDelay(0)
    this.stopTick(this.slide)
    list.setTouchEnable(true)
  }

  override dispose(): void {
    this.record = dropRecord(this.record)
    super.dispose()
  }
}
