import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PartOf } from '#view'
import { HeroesText } from '../heroesText.table'
import { LastingEffect } from '../widgets/lastingEffect'
import { HERO_BOOK, shownScore, trackOf } from './bookRules'

type Layer = PartOf<typeof import('./heroHandBookPanel.view').default, 'middle/scoreLayer'>

const ARRIVAL = 500033
const SWEEP = 500034
const FLIGHT_MS = 500
const FILL_MS = 500

/** The score bar and the award box of both handbooks. It uses the nodes of a `scoreLayer`. */
export class HandBookScoreBar {
  private readonly boxGlow = new LastingEffect(500020, 0, 0, 1.21, 1.27)
  private readonly fill = { share: 0 }
  /** The score on the label; null before the first drawing. */
  private savedScore: number | null = null
  private isFilling = false

  /** `finishedTextId`: text shown when the player taps the box of a finished track. */
  constructor(
    private readonly layer: TUINode<Layer>,
    private readonly finishedTextId: number,
  ) {
    const { ui } = this.layer
    ui.boxBtn.addTouchCallBack(this.openBox, this)
    for (const node of [ui.barBg, ui.scoreBtn])
      node.addTouchCallBack(() => managerHub.uiManager.showPanel(PanelId.heroHandBookScorePanel, HERO_BOOK))
  }

  /** An animated update can only fill the bar; a lower score is drawn by the next update without animation. */
  update(isAnimated = false): void {
    const { ui } = this.layer
    const { score, aim, isLast, isReady } = trackOf(HERO_BOOK)
    const [shown, total] = shownScore(score, aim)
    if (this.savedScore === null || !isAnimated || shown === this.savedScore) this.drawScore()
    else if (!this.isFilling && shown > this.savedScore) this.beginFill()
    ui.label3.setStringById(SharedText.claimable)
    ui.label3.setVisible(isReady)
    ui.boxBtn.setReddot(isReady)
    this.boxGlow.showOn(ui.boxGlow, isReady)
    // The last mark only ends the track and has no box.
    if (isLast) ui.leftLabel.setStringById(HeroesText.allBoxesClaimed)
    else if (shown === total) ui.leftLabel.setStringById(HeroesText.boxReady)
    else ui.leftLabel.setStringById(HeroesText.scoreToBox, Math.max(total - shown, 0))
  }

  /** Lets a score icon fly from `source`, the claim button of a cell, to the bar. */
  flyFrom(source: TUINode): void {
    const { layer } = this
    if (!source.component) return
    const { scoreBtn } = layer.ui
    const onStage = source.component.toStage(0, 0)
    const from = layer.component!.fromStage(onStage.x, onStage.y)
    const { x, y } = scoreBtn.getPosition()
    const size = scoreBtn.getSize()
    const icon = managerHub.tCreator.createImage()
    icon.setSkin(scoreBtn.getSkin())
    icon.setSize(size.x, size.y)
    layer.addNode(icon)
    icon.setPosition(from.x, from.y)
    const done = () => {
      layer.spawnEffect(ARRIVAL, x + size.x / 2, y + size.y / 2)
      icon.dispose()
    }
    icon.tween(icon.component!, { x, y }, FLIGHT_MS, { done })
  }

  private drawScore(): void {
    const [shown, total] = currentStep()
    this.layer.ui.barLabel.setString(`${shown}/${total}`)
    this.fill.share = shown / total
    this.layer.ui.bar.setPercent(this.fill.share)
    this.savedScore = shown
  }

  private beginFill(): void {
    const icon = this.layer.ui.JMXGNTBdi02
    const { x, y } = icon.getSize()
    this.isFilling = true
    icon.spawnEffect(ARRIVAL, x / 2, y / 2)?.setCompleteCallBack(this.fillBar, this)
  }

  private fillBar(): void {
    const { bar, barBg } = this.layer.ui
    const [shown, total] = currentStep()
    const done = () => {
      this.isFilling = false
    }
    bar.tween(this.fill, { share: shown / total }, FILL_MS, { step: () => bar.setPercent(this.fill.share), done })
    const { x, y } = barBg.getSize()
    const sweep = barBg.spawnEffect(SWEEP, x / 2, y / 2)
    sweep?.setScale(1.07, 1)
    sweep?.setCompleteCallBack(this.drawScore, this)
  }

  private openBox(): void {
    if (dataHub.handBookInfo.isGetMaxReward(HERO_BOOK)) managerHub.tipsManager.showFloatDesc(this.finishedTextId)
    else if (trackOf(HERO_BOOK).isReached) managerHub.handBookMessageSender.sendGetAward(HERO_BOOK)
    else managerHub.uiManager.showPanel(PanelId.heroHandBookAwardPanel, HERO_BOOK)
  }
}

function currentStep(): [score: number, aim: number] {
  const { score, aim } = trackOf(HERO_BOOK)
  return shownScore(score, aim)
}
