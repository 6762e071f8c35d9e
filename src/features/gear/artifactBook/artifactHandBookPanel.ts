import { EventType as E } from '#config/eventType.table'
import { SharedText } from '#core/text/sharedText.table'
import { ARTIFACT_BOOK } from '#features/heroes/handBook/bookRules'
import { HandBookScoreBar } from '#features/heroes/handBook/handBookScoreBar'
import { claimWholeBook, mayClaimWholeBook } from '#features/heroes/handBook/oneKeyClaim'
import { oneKeyGlow } from '#features/heroes/widgets/lastingEffect'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { ALL_QUALITIES, bookArtifacts, progressOf } from './artifactBookRules'
import { ArtifactHandBookItem } from './artifactHandBookItem'

type View = typeof import('./artifactHandBookPanel.view').default

const QUALITIES = [2, 3, 4, 5, 6, 7] as const

/** The book of artifacts, one card each. Their levels earn score on the track that they share with the heroes. */
export class ArtifactHandBookPanel extends BasePanel<View> {
  private _selectedQuality = ALL_QUALITIES
  /** The list is built when the server's entries have arrived. */
  private isListBuilt = false
  private scoreBar!: HandBookScoreBar
  private readonly glow = oneKeyGlow()

  override initUI(): void {
    const { ui } = this
    this.scoreBar = new HandBookScoreBar(ui['middle/scoreLayer'], SharedText.noMailAwards)
    ui.middle.doAdaptPosition(false, true)
    ui['middle/itemList'].doAdaptSize()
    ui['middle/itemList'].setPadding(8, 0, 8, 0)
    ui['middle/cover'].doAdaptPosition()
    ui['middle/cover/onekeyBtn'].addTouchCallBack(() => claimWholeBook(ARTIFACT_BOOK, this.hasClaims()))
    ui['middle/allBtn'].addTouchCallBack(button => this.select(ALL_QUALITIES, button))
    for (const quality of QUALITIES) {
      ui[`middle/q${quality}/label`].setString(configHub.itemtemplateList.getQualityName(quality))
      ui[`middle/q${quality}`].addTouchCallBack(button => this.select(quality, button))
    }
  }

  override initEvent(): void {
    const { handBookInfo } = dataHub
    this.listen(handBookInfo, E.HandBookInfo_Update, this.updateList)
    this.listen(handBookInfo, [E.HandBookInfo_Update, E.HandBookAwardGet_Update], this.updateScore)
    this.listen(handBookInfo, [E.HandBookInfo_Update, E.HandBookInfo_Get], this.resetView)
    this.listen(managerHub.gameDispatcher, E.ArtifactAwardGet_Play, button => this.scoreBar.flyFrom(button))
    managerHub.handBookMessageSender.sendGetAwardInfo(ARTIFACT_BOOK)
  }

  override setParams(): void {
    super.setParams()
    if (this.isListBuilt) this.updateList()
  }

  override resetView(): void {
    this.glow.showOn(this.ui['middle/cover/onekeyBtn'], mayClaimWholeBook(this.hasClaims()))
  }

  private hasClaims(): boolean {
    return bookArtifacts(this._selectedQuality).some(({ id }) => progressOf(id).canClaim)
  }

  private updateList(): void {
    this.isListBuilt = true
    this.ui['middle/itemList'].setRows(bookArtifacts(this._selectedQuality), ArtifactHandBookItem)
  }

  /** The bar is animated after a claim on a card, and jumps back after a box was paid out. */
  private updateScore(_isResorted?: boolean, isAnimated = false): void {
    this.scoreBar.update(isAnimated)
  }

  private select(quality: number, button: TUINode): void {
    this.ui['middle/marker'].setPosition(button.getPosition().x)
    if (quality === this._selectedQuality) return
    this._selectedQuality = quality
    this.updateList()
    this.resetView()
  }
}
