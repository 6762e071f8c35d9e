import { EventType } from '#config/eventType.table'
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId } from '#config/panels/panelId.table'
import { easeIn, easeOut } from '#core/math/geometry'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { ARTIFACT_BOOK } from '#features/heroes/handBook/bookRules'
import { starsIn } from '#features/heroes/widgets/fiveStars'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { rowsIn } from '#ui/kit/listRow'
import type { TUIImage } from '#ui/kit/tuiImage'
import { ArtifactTipType } from '../artifact/artifactRules'
import { GearText } from '../gearText.table'
import { progressOf, starSkins } from './artifactBookRules'

type View = typeof import('./artifactHandBookPanel.view').default

const PICTURES = 'resources/ui/artifactHandBookPanel/artifactHandBookPanel'
const LAST_LEVEL = 20
const CLAIM_EFFECT = 500048
/** Time in which the blinking star fades out, and the same to fade in again. */
const FADE_MS = 1000

/** The card of one artifact in the book, with the button that claims its next score. */
export class ArtifactHandBookItem extends rowsIn<View>('artifactHandBookPanel').listItem<ItemTemplateInfo> {
  private blinking: TUIImage | null = null
  private blinkTime = 0

  override initUI(): void {
    this.ui.icon.addTouchCallBack(this.showPreview, this)
    this.ui.getBtn.addTouchCallBack(this.claim, this)
    this.listen(dataHub.handBookInfo, EventType.HandBookInfo_Get, this.resetView)
  }

  override resetView(): void {
    const { ui, data } = this
    const { reached, claimed, canClaim } = progressOf(data.id)
    const isComplete = claimed >= LAST_LEVEL
    ui.qualityBg.setSkin(`${PICTURES}/qb${data.quality}.png`)
    ui.icon.loadSheetPic(data.sheet_pic, data.pic)
    ui.nameLabel.setString(data.name)
    ui.lock1.setVisible(claimed === 0 && reached <= 0)
    ui.lock2.setVisible(claimed === 0 && reached > 0)
    this.drawStars(claimed, canClaim)
    ui.getBtn.setGray(!canClaim)
    ui.getBtn.setReddot(canClaim)
    ui['getBtn/scoreIcon'].setVisible(!isComplete)
    ui['getBtn/scoreLabel'].setString(
      isComplete ? '' : `+${configHub.conditionTemplateList.getArtifactHandBookScore(data.quality) ?? 0}`,
    )
    ui['getBtn/label'].setString(isComplete ? text(SharedText.atTop) : '')
  }

  private drawStars(claimed: number, canClaim: boolean): void {
    const { ui } = this
    const stars = starsIn(ui.stars)
    for (const [i, skin] of starSkins(canClaim ? claimed + 1 : claimed).entries()) stars[i].setCommonSkin(skin)
    this.blinking?.setAlpha(1)
    this.blinking = canClaim ? stars[claimed % stars.length] : null
    this.blinkTime = 0
    ui.blinkGround.setVisible(canClaim)
    this.stopTick(this.blink)
    if (!this.blinking) return
    ui.blinkGround.setPosition(ui.stars.getPosition().x + this.blinking.getPosition().x)
    this.startTick(this.blink)
  }

  private blink(elapsed: number): void {
    const time = (this.blinkTime + elapsed) % (2 * FADE_MS)
    this.blinkTime = time
    this.blinking?.setAlpha(time < FADE_MS ? easeOut(1, 0, time, FADE_MS) : easeIn(0, 1, time - FADE_MS, FADE_MS))
  }

  private showPreview(): void {
    const itemInfo = ItemInfo.of(this.data.id)
    managerHub.uiManager.showPanel(PanelId.artifectEquipTipMax, { type: ArtifactTipType.display, itemInfo, isPreview: true })
  }

  private claim(): void {
    const { reached, canClaim } = progressOf(this.data.id)
    if (!canClaim) {
      managerHub.tipsManager.showFloatDesc(reached > 0 ? GearText.artifactScoreClaimed : GearText.artifactNotOwned)
      return
    }
    const { x, y } = this.ui.qualityBg.getSize()
    this.spawnEffect(CLAIM_EFFECT, x / 2, y / 2)
    managerHub.handBookMessageSender.sendGetItem(ARTIFACT_BOOK, this.data.id)
    managerHub.gameDispatcher.event(EventType.ArtifactAwardGet_Play, this.ui.getBtn)
  }
}
