import type { VideoInfo } from '#battle/replay/videoInfo'
import { text } from '#core/text/yuyanbaoManager'
import { createVerdict, dropRecord, playReplay, playVerdict, showStatistics, Verdict } from '#features/home/result/resultParts'
import { configHub, dataHub, managerHub } from '#hubs'
import type { SpineEffect } from '#ui/effects/spineEffect'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { LaddersText } from '../../laddersText.table'
import { heldFarm } from '../farmRules'
import { drawFarmName, drawFarmPicture, drawOutput } from './farmWidgets'

type View = typeof import('./farmWinPanel.view').default
type Params = PanelParams['farmWinPanel']

/** Shown after a won fight; takes a place on the farm of the fight. */
export class FarmWinPanel extends BasePanel<View, Params> {
  /** Removed from the replay list when the screen closes. */
  private record: VideoInfo | null = null
  private verdict!: SpineEffect

  override initUI(): void {
    const { ui } = this
    this.verdict = createVerdict(this, Verdict.won)
    ui.band.setTouchEnable(true)
    ui.statBtn.addTouchCallBack(() => this.record && showStatistics(this.record))
    ui.rePlayBtn.addTouchCallBack(() => this.record && playReplay(this.record))
    ui.btn.addTouchCallBack(this.takeFarm, this)
  }

  override setParams(params?: Params): void {
    super.setParams(params)
    const { ui } = this
    const farm = configHub.farmTemplateList.getTempById(dataHub.farmInfo.recentlyFightFarmId)
    this.record = params?.[0] ?? null
    playVerdict(this.verdict, 'battleWin')
    if (!farm) return
    drawFarmPicture(ui.farmImg, farm.quality)
    drawFarmName(ui.farmLabel, farm.quality)
    drawOutput(ui, farm)
  }

  private takeFarm(): void {
    const occupy = () => managerHub.farmMessageSender.sendOccupy(dataHub.farmInfo.recentlyFightFarmId)
    if (heldFarm()) managerHub.tipsManager.showDialogTip(text(LaddersText.leaveFarmQuestion), occupy)
    else occupy()
    this.closePanel()
  }

  override dispose(): void {
    this.record = dropRecord(this.record)
    super.dispose()
  }
}
