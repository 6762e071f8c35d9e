/*
 * Shows how many stars a copy has earned and lets the player claim or look into its three boxes.
 * `draw` combines the stored record with the table row, gives the boxes their states and keeps the
 * copy's number. Taps and previews rely on that number and those states, so `draw` has to come
 * before them.
 */
import { dataHub, managerHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { PartOf } from '#view'
import { ExpeditionsText } from '../../expeditionsText.table'
import { copyRow, starBarHeight } from '../sailRules'
import { BoxPreview, THREE } from '../sailWidgets'

type View = typeof import('./sailCopyMainPanel.view').default

const GLOW = 500020

/**
 * Neither flag is set while the stars do not suffice; `draw` never sets both.
 */
class SailCopyBox {
  isOpen = false
  canGet = false
  private glow: EffectObj2D | null = null

  constructor(readonly node: TUINode<PartOf<View, 'downLayer/box0'>>) {}

  setOpen(isOpen: boolean, canGet: boolean): void {
    this.isOpen = isOpen
    this.canGet = canGet
    this.node.ui.hezi1.setVisible(!isOpen)
    this.node.ui.hezi2.setVisible(isOpen)
    if (!canGet) this.glow?.dispose()
    const { x, y } = this.node.getSize()
    // A glow that already runs is kept, so repeated drawing does not stack effects. Once disposed
    // of, it is forgotten here, and the next claimable state spawns a new one.
    this.glow = canGet ? (this.glow ?? this.node.spawnEffect(GLOW, x / 2, y / 2)) : null
  }
}

/** The stars of a copy: a bar that rises past three boxes. */
export class StarTrack {
  readonly preview: BoxPreview
  private readonly boxes: SailCopyBox[]
  private readonly fullHeight: number
  private copyId = 0

  constructor(private readonly ui: TUINode<View>['ui']) {
    const bar = ui['downLayer/jinduImage']
    this.preview = new BoxPreview(ui['downLayer/jiangli'], 0.6, 95)
    // Must be read before `draw` changes the height of the bar.
    this.fullHeight = bar.getSize().y
    bar.setAnchor(0, 1)
    this.boxes = THREE.map(i => new SailCopyBox(ui[`downLayer/box${i}`]))
    for (const [i, box] of this.boxes.entries()) box.node.addTouchCallBack(() => this.tapBox(i))
  }

  get hasClaimable(): boolean {
    return this.boxes.some(box => box.canGet)
  }

  draw(copyId: number): void {
    const { ui } = this
    const row = copyRow(copyId)
    const record = dataHub.sailInfo.totalInfoList.get(copyId)
    const { stars = 0, claimedStars = 0 } = record ?? {}
    const tiers = row.getBoxes().map(([needed]) => needed)
    this.copyId = copyId
    for (const i of THREE) {
      // With tiers 10, 20 and 30, 20 stars and 10 claimed, box 0 is open, box 1 can be claimed and
      // box 2 is still out of reach.
      const isReached = stars >= tiers[i]
      ui[`downLayer/scoreLabel${i}`].setString(tiers[i])
      this.boxes[i].setOpen(isReached && claimedStars >= tiers[i], isReached && claimedStars < tiers[i])
    }
    // Without a record the bar is empty; when `starBarHeight` yields no value, it is full.
    ui['downLayer/jinduImage'].component!.height = record ? (starBarHeight(stars, tiers) ?? this.fullHeight) : 0
    ui['downLayer/jifenLabel'].setString(`${stars}/${row.total_star}`)
  }

  /** Shows the content of the last box while it is not open yet. */
  previewLastBox(): void {
    const last = this.boxes.length - 1
    if (!this.boxes[last].isOpen) this.showBox(last)
  }

  private showBox(index: number): void {
    this.preview.show(this.copyId, [index])
    this.preview.layer.setPosition(null, this.boxes[index].node.getPosition().y - 100)
  }

  private tapBox(index: number): void {
    const { canGet, isOpen } = this.boxes[index]
    this.preview.hide()
    // The request names the copy and not the tapped box.
    if (canGet) managerHub.sailCopyMessageSender.sendGetAward(this.copyId)
    else if (isOpen) managerHub.tipsManager.showFloatDesc(ExpeditionsText.boxClaimed)
    else this.showBox(index)
  }
}
