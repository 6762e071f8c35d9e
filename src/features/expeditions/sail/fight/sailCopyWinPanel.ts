import type { VideoInfo } from '#battle/replay/videoInfo'
import { PanelId } from '#config/panels/panelId.table'
import { text } from '#core/text/yuyanbaoManager'
import { createVerdict, dropRecord, playReplay, playVerdict, showStatistics, Verdict } from '#features/home/result/resultParts'
import { dataHub, managerHub } from '#hubs'
import { showItem } from '#ui/cells/showItem'
import type { SpineEffect } from '#ui/effects/spineEffect'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { PanelParams } from '#ui/panels/panelClasses'
import { ExpeditionsText } from '../../expeditionsText.table'
import { firstWinAward } from '../sailProgress'
import { piratesOf, sailSettings } from '../sailRules'
import { StarConditions } from './fightParts'

type View = typeof import('./sailCopyWinPanel.view').default
type Params = PanelParams['sailCopyWinPanel']

const STAMP = { from: 2, perFrame: 0.3 }

/** After a won fight: shows the stars one by one, then lets the ship sail on. */
export class SailCopyWinPanel extends BasePanel<View, Params> {
  private record: VideoInfo | null = null
  private verdict!: SpineEffect
  private conditions!: StarConditions
  private toStamp: TUINode[] = []
  /** The copy that this fight finished, 0 if pirates are left. */
  private passedCopyId = 0

  override initUI(): void {
    const { ui } = this
    this.verdict = createVerdict(this, Verdict.won)
    this.conditions = new StarConditions(this)
    ui.statBtn.addTouchCallBack(() => this.record && showStatistics(this.record))
    ui.rePlayBtn.addTouchCallBack(() => this.record && playReplay(this.record))
    ui.sureBtn.addTouchCallBack(this.closePanel, this)
    ui.nextBtn.addTouchCallBack(this.sailOn, this)
  }

  override setParams(params: Params): void {
    super.setParams(params)
    const { ui } = this
    const [result, record = null] = params
    this.record = record
    ui.statBtn.setVisible(!!record)
    ui.rePlayBtn.setVisible(!!record)
    playVerdict(this.verdict, 'battleWin')
    // A reconnect during the replay deletes the result.
    const { copyId, pirateIndex, met, isFirstWin } = result ?? { copyId: 0, pirateIndex: 0, met: [], isFirstWin: false }
    const pirates = piratesOf(copyId)
    const isLast = pirateIndex >= pirates.length
    this.passedCopyId = isLast ? copyId : 0
    this.toStamp = this.conditions.draw(pirates[pirateIndex - 1]?.check_star_list ?? [], met)
    for (const star of this.toStamp) {
      star.setAnchor(0.5, 0.5)
      star.setScale(STAMP.from, STAMP.from)
    }
    this.startTick(this.stamp)
    showItem(ui.cellPos, firstWinAward()).setSelect(!isFirstWin, true)
    ui.nextBtn.setVisible(!isLast)
    ui.sureBtn.setHue(isLast ? 'green' : 'blue')
    if (isLast) ui.sureBtn.setPosition((this.getSize().x - ui.sureBtn.getSize().x) / 2)
  }

  private stamp(): void {
    const star = this.toStamp[0]?.component
    if (!star) this.stopTick(this.stamp)
    else if (star.scale - STAMP.perFrame >= 1) star.scale -= STAMP.perFrame
    else this.toStamp.shift()!.setScale(1, 1)
  }

  private sailOn(): void {
    dataHub.sailInfo.goWay((this.params[0]?.pirateIndex ?? 0) + 1, true)
    this.closePanel()
  }

  override dispose(): void {
    if (this.passedCopyId) offerNextCopy(this.passedCopyId)
    this.record = dropRecord(this.record)
    super.dispose()
  }
}

function offerNextCopy(copyId: number): void {
  const { tipsManager, uiManager, sailCopyMessageSender: sender } = managerHub
  if (copyId >= sailSettings().copyCount || dataHub.sailInfo.totalInfoList.has(copyId + 1)) return
  tipsManager.showDialogTip(text(ExpeditionsText.nextSeaQuestion), () => {
    uiManager.closePanel(PanelId.sailCopyMainPanel)
    sender.sendEnterSail(copyId + 1)
    sender.sendGetAward(copyId)
  })
}
