import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { Node2D, type Point } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import { TUIButton } from '#ui/kit/tuiButton'
import type { TUIImage } from '#ui/kit/tuiImage'
import { FarmQipao } from './farmQipao'
import { IconCountdown } from './iconCountdown'
import { iconCountdowns } from './iconCountdowns.table'
import { FOLD_TICKS } from './iconGroups.table'
import { IconId } from './iconId.table'
import type { IconItem } from './iconItem'

const EFFECTS: Readonly<Record<number, number>> = {
  [IconId.kaifuRank]: 510005,
  [IconId.riskHandbook]: 510005,
  [IconId.customTenDraw]: 510006,
  [IconId.adventureTrip]: 510006,
}
const FADE_PER_TICK = 0.12
/** Delay between loading the picture and adding the icon's effects and marks. */
const SETTLE_MS = 30

/** An icon button of the main screen. It exists while the icon is shown. Positions are those of its upper left corner. */
export class MenuIconView extends TUIButton {
  private item!: IconItem
  private picture!: TUIImage
  private orignPos: Point = { x: 0, y: 0 }
  private realPos: Point = { x: 0, y: 0 }
  /** Movement per tick from the fold button to the slot. */
  private speed: Point = { x: 0, y: 0 }
  /** True while the group is unfolded. */
  private _isFlod = true
  private countdown: IconCountdown | null = null
  private bubble: FarmQipao | null = null

  /** Called once for each view. */
  setInfo(item: IconItem): void {
    this.item = item
    const iconId = item.getIconId()
    this.setPrefab(new Node2D())
    this.setName(`icon${iconId}`)
    this.picture = managerHub.tCreator.createImage()
    this.addNode(this.picture)
    this.updateCdTime(item)
    this.picture.loadSheetPic(item.iconTemp!.path, String(iconId), () => this.startTimer(SETTLE_MS, this.dress), this, true)
    this.addTouchCallBack(this.doClick, this)
    managerHub.uiManager.expectPanels([item.link.action])
    const recount = () => this.updateCdTime(item)
    if (iconId === IconId.islandWarActivity) this.listen(dataHub.islandwarInfo, E.Islandwar_Open_Stage, recount)
    if (iconId === IconId.farm) {
      this.listen(dataHub.farmInfo, E.Farm_Open_Time, recount)
      this.listen(dataHub.farmInfo, E.Farm_Icon_Alert, this.updateBubble)
    }
  }

  private dress(): void {
    const cell = this.getSize()
    const size = this.picture.getSize()
    this.picture.setPosition((cell.x - size.x) / 2, (cell.y - size.y) / 2)
    this.countdown?.setTop(size.y || 85)
    const effect = EFFECTS[this.getIconId()]
    if (effect) this.spawnEffect(effect, cell.x / 2, cell.y / 2)
    this.registerRedDotIds(configHub.redDotId.getPopsByIconId(this.getIconId()), true, size.x - 30)
  }

  get sort(): number {
    return this.item.iconTemp!.sort
  }

  get isReversed(): boolean {
    return this.item.getIsReversed()
  }

  getGroupIndex(): number {
    return this.item.iconGroup
  }

  getIconId(): number {
    return this.item.getIconId()
  }

  updateCdTime(item: IconItem): void {
    const source = iconCountdowns[item.getIconId()]
    if (!source) return
    this.countdown ??= this.own(new IconCountdown(item, source, this.picture))
    this.countdown.restart()
  }

  private updateBubble(): void {
    if (dataHub.farmInfo.beAttackerFarmId === 0) {
      this.bubble?.dispose()
      this.bubble = null
      return
    }
    if (!this.bubble) {
      this.bubble = new FarmQipao()
      this.addNode(this.bubble)
      this.bubble.setTip()
    }
    this.setZTop()
  }

  /** Plays no sound, since the button does. */
  private doClick(): void {
    if (!this.getIsShow()) return
    if (this.getIconId() === IconId.club && !dataHub.clubInfo.hasClub()) managerHub.uiManager.showPanel(PanelId.clubListPanel)
    else this.item.doTrigger()
  }

  // ---- place and folding

  setOrignPos(position: Point): void {
    this.orignPos = position
  }

  setRealPos(position: Point): void {
    this.realPos = position
    const { x, y } = this.orignPos
    this.speed = { x: Math.ceil((position.x - x) / FOLD_TICKS), y: Math.ceil((position.y - y) / FOLD_TICKS) }
  }

  override getRealPos(): Point {
    return this.realPos
  }

  override show(): void {
    this.setVisible(this._isFlod && !this.item.isNewlyHide())
  }

  override setVisible(visible: boolean, force = false): void {
    super.setVisible(visible, force)
    this.setTouchEnable(visible)
  }

  setShow(): void {
    this._isFlod = true
    this.show()
    this.moveTo(this.realPos)
    this.setAlpha(1)
  }

  setHide(): void {
    this.moveTo(this.orignPos)
    this.setAlpha(0)
    this.hide()
  }

  /** One tick of the fold animation. Icons unfold towards smaller coordinates. */
  setFlod(isUnfolding: boolean, isHorizontal: boolean): void {
    const axis = isHorizontal ? 'x' : 'y'
    const sign = isUnfolding ? 1 : -1
    this._isFlod = isUnfolding
    this.doMove(sign * this.speed.x, sign * this.speed.y)
    this.setAlpha(this.getAplha() + sign * FADE_PER_TICK)
    const at = this.getPosition()[axis]
    if (isUnfolding) {
      this.show()
      if (at <= this.realPos[axis]) this.moveTo(this.realPos)
    } else if (at >= this.orignPos[axis]) this.setHide()
    else this.setTouchEnable(false)
  }

  private moveTo({ x, y }: Point): void {
    this.setPosition(x, y)
  }
}
