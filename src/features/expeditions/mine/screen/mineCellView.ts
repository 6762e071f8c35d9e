/*
 * Draws one mine record as a cell, a chest or dug ground, and plays its change. `setData` places
 * the view and picks its nodes, and `initUI` fills them. When the record reports an update,
 * `startPlayMotion` compares its state with the drawn one and chooses an effect by the running
 * tool. A changed award then floats up over several ticks, and `endFloat` may announce it so that
 * money flies to its counter.
 */
import { EventType } from '#config/eventType.table'
import { ItemId } from '#config/items/itemId.table'
import { platform } from '#core/platform'
import { shortNumber } from '#core/text/sharedTexts'
import { Image2D, Node2D } from '#engine'
import { configHub, dataHub } from '#hubs'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { Nodes } from '#ui/kit/components'
import { rowsIn } from '#ui/kit/listRow'
import type { TUIImage } from '#ui/kit/tuiImage'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'
import { raisedCount, YIELD_PROPERTIES } from '../mineBonus'
import type { MineItemInfo } from '../mineItemInfo'
import { ownPerks } from '../mineRules'
import { minePicture } from './minePicture'

type View = typeof import('./mineMainPanel.view').default
/**
 * The nodes of both templates in one type. A given view has only some of them, so `part` can
 * return null.
 */
type Part = Nodes<RowOf<View, 'boardItemView' | 'awardItemView'>>

const { boardItemView, awardItemView } = rowsIn<View>('mineMainPanel')
const Effect = { cut: 500069, mown: 500070, blast: 500071, blastRim: 500072 } as const
const BLAST_REACH = 2
/**
 * Times count from the start of the float, frames from the start of the rise.
 */
const FLOAT = { groundGoneMs: 100, riseMs: 200, frames: 10, risePerFrame: 5, shiftX: -10, shiftY: 10 }
const FRAMES = ['HYWBWPKZZ', 'HYWBWPKZZGg'] as const

/** One cell of the mine, or the chest that covers four. */
export class MineCellView extends TUINode {
  private record!: MineItemInfo
  private indexX = 0
  private _subMetres = 0
  /** The state that is drawn now. A cart may reach a cell again whose award was already shown. */
  private shownState = 0
  /**
   * Taken when the cell is drawn and kept, because the float still needs it after the record has
   * changed.
   */
  private award: { itemId: number; count: number } | null = null
  private floatStart = 0
  /**
   * -1 until the rise begins; frame 0 is the one that lifts the nodes out of the cell.
   */
  private floatFrame = -1
  private effect: EffectObj2D | null = null

  constructor(
    /** Parent of the floating award, outside the board's mask. */
    private readonly floatLayer: TUINode,
    private readonly onTap: (view: MineCellView) => void,
  ) {
    super()
  }

  /** `subMetres`: how many columns the board's content has scrolled since it was laid out. */
  setData(record: MineItemInfo, subMetres = 0): void {
    this.record = record
    this._subMetres = subMetres
    this.updateIndexX()
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    // The content keeps its old columns while it scrolls, so the columns advanced are added to the
    // screen column. After an advance from 0 to 3, a record at column 9 has `indexX` 5 and lies 8
    // widths from the left.
    this.setPosition((this.indexX + this._subMetres) * ITEM_WIDTH, this.getIndexY() * ITEM_HEIGH)
    this.setName(`cell${record.vecX}_${record.vecY}`)
    this.listen(record, EventType.Mine_Item_Update, this.itemUpdate)
    this.listen(record, EventType.Mine_Item_Light_Update, this.itemLightUpdate)
    // State 0 is dug ground and needs only a cover; type 1 is the chest.
    if (record.stateId === 0) this.setPrefab(dugCell(record))
    else this.setHierarchy((record.type === 1 ? awardItemView : boardItemView).prefab)
  }

  override initUI(): void {
    this.addTouchCallBack(() => this.onTap(this))
    const { temp, stateId } = this.record
    this.shownState = stateId
    if (stateId === 0) this.allHide()
    else {
      const [sheet, picture] = temp?.icon_path ?? []
      if (picture) this.icon?.loadSheetPic(sheet, picture)
      this.drawGround()
      this.award = temp?.getAward() ?? null
      if (this.award) this.part('countLabel')?.setOutLine('#88450f')
      else this.hideAward()
    }
    this.itemLightUpdate()
  }

  /** A board cell, a chest and dug ground have different nodes. */
  private part<Name extends keyof Part>(name: Name): Part[Name] | null {
    return this.findChild(name) as Part[Name] | null
  }

  private get icon(): TUIImage | null {
    return this.part('awardImg') ?? this.part('HYWBJMbaoxiangTB')
  }

  private get ground(): TUIImage | null {
    return this.part('dikuai') ?? this.part('HYWBSIliange')
  }

  private hideNodes(...names: (keyof Part)[]): void {
    for (const name of names) this.part(name)?.hide()
  }

  private hideAward(): void {
    this.icon?.hide()
    this.hideNodes(...FRAMES, 'countLabel')
  }

  allHide(): void {
    this.hideAward()
    this.ground?.hide()
    this.hideNodes('zhezhao', 'barBg', 'bar')
  }

  private drawGround(): void {
    const { temp } = this.record
    if (!temp) this.ground?.hide()
    else if (temp.path) this.part('dikuai')?.setSkin(minePicture(temp.path))
    // The bar holds what is left and the total: [1, 4] shows a quarter. A missing or zero total
    // hides it, which also avoids dividing by zero.
    const [left, total] = temp?.bar ?? []
    if (total) this.part('bar')?.setPercent(left / total)
    else this.hideNodes('barBg', 'bar')
  }

  itemUpdate(): void {
    // Without nodes there is nothing to redraw.
    if (!this.component) return
    this.drawGround()
    this.startPlayMotion()
  }

  itemLightUpdate(): void {
    this.part('zhezhao')?.setVisible(!this.record.isLight)
  }

  startPlayMotion(): void {
    const { currentPlayMotionType: motion, AUTO_Type, DAO_Type, CAR_Type, CAR_TEAM_Type } = dataHub.mineInfo
    const { lastTemp, stateId } = this.record
    // Compared before `shownState` is overwritten. A second cart that reaches the cell finds equal
    // states and starts no second float.
    const hasChanged = stateId !== this.shownState
    this.shownState = stateId
    // Auto dig hides the award at once, without a float.
    if (lastTemp && motion === AUTO_Type) this.hideAward()
    else if (lastTemp?.award && hasChanged) this.startFloat()
    if (motion === DAO_Type || motion === AUTO_Type) this.playEffect(Effect.cut)
    else this.playEffect(lastTemp && (motion === CAR_Type || motion === CAR_TEAM_Type) ? Effect.mown : null)
  }

  playBoonEffect(): void {
    const { currentPlayMotionX: x, currentPlayMotionY: y } = dataHub.mineInfo
    // Steps are counted along rows and columns, not diagonally. A cell one column and one row away
    // is 2 steps off and gets the rim effect; two columns and one row make 3, so it gets none.
    const steps = Math.abs(this.record.vecX - (x ?? 0)) + Math.abs(this.record.vecY - (y ?? 0))
    if (steps <= BLAST_REACH) this.playEffect(steps === 0 ? Effect.blast : Effect.blastRim)
  }

  private playEffect(figureId: number | null): void {
    const { ITEM_WIDTH, ITEM_HEIGH } = dataHub.mineInfo
    // A cell has one effect at a time; passing null only removes the present one.
    this.effect?.dispose()
    this.effect = figureId ? this.spawnEffect(figureId, ITEM_WIDTH * 0.5, ITEM_HEIGH * 0.5) : null
  }

  // ---- the floating award

  private startFloat(): void {
    if (this.award) {
      // The count is worked out anew here, so it includes the perks that the player has at this
      // moment.
      const count = raisedCount(this.award.itemId, this.award.count, ownPerks)
      this.part('countLabel')?.setString(shortNumber(count))
    }
    this.floatStart = platform.frame.now
    this.floatFrame = -1
    this.startTick(this.tick)
  }

  tick(): void {
    const elapsed = platform.frame.now - this.floatStart
    // The ground goes only if the record has no `temp` left; otherwise the cell still has
    // something to show.
    if (elapsed >= FLOAT.groundGoneMs && !this.record.temp) this.ground?.hide()
    if (elapsed < FLOAT.riseMs) return
    // The rise runs from frame 0 to frame 10. Alpha falls from 1 to 0, being 0.6 at frame 4, and
    // the ten steps after frame 0 add up to 50 pixels.
    if (++this.floatFrame === 0) this.liftAward()
    this.rise(this.icon?.component)
    this.rise(this.part('countLabel')?.component)
    if (this.floatFrame >= FLOAT.frames) this.endFloat()
  }

  private liftAward(): void {
    this.hideNodes(...FRAMES)
    const item = this.award?.itemId === ItemId.RESEARCH_ITEM_ID && configHub.itemtemplateList.getTemp(this.award.itemId)
    if (item) this.icon?.loadSheetPic(item.sheet_pic, item.pic)
    const layer = this.floatLayer.component!
    for (const part of [this.icon, this.part('countLabel')]) {
      if (!part?.component) continue
      // The place must be read before `addChild`, since it depends on the old parent. The new
      // layer lies outside the board's mask, so the award is not cut off at its edge.
      const { x, y } = part.component.placeIn(layer)
      layer.addChild(part.component).setPosition(x + FLOAT.shiftX, y + FLOAT.shiftY)
      part.setVisible(true, true)
    }
  }

  private rise(node: Node2D | null | undefined): void {
    if (!node) return
    node.alpha = 1 - this.floatFrame / FLOAT.frames
    if (this.floatFrame > 0) node.y -= FLOAT.risePerFrame
  }

  private endFloat(): void {
    this.stopTick(this.tick)
    const itemId = this.award?.itemId ?? 0
    const cell = this.component
    // Only items listed in `YIELD_PROPERTIES` fly on to a counter. The cell's node goes along as
    // the starting point, and without a node nothing is sent.
    if (cell && itemId in YIELD_PROPERTIES) dataHub.mineInfo.event(EventType.Mine_Play_Icon_Motion, [cell, itemId])
    this.hideAward()
  }

  // ---- its place

  /** Column on the screen, from 0; -1 for a chest whose left half has scrolled past. */
  getIndexX(): number {
    return this.indexX
  }

  getIndexY(): number {
    return this.record.vecY - 1
  }

  getVecX(): number {
    return this.record.vecX
  }

  /**
   * The index is stored, so it must be renewed after an advance. With `currentMetres` at 3, column
   * 4 becomes 0 and a chest that starts in column 3 becomes -1.
   */
  updateIndexX(): void {
    this.indexX = this.record.vecX - dataHub.mineInfo.currentMetres - 1
  }
}

/** A dug cell shows the lawn behind it, so its view is only a dark cover. */
function dugCell(record: MineItemInfo): Node2D {
  const { mineInfo } = dataHub
  // An opened chest keeps one record for its four cells.
  const span = mineInfo.recordAt(record.vecX + 1, record.vecY) === record ? 2 : 1
  const cell = new Node2D()
  cell.setSize(span * mineInfo.ITEM_WIDTH, span * mineInfo.ITEM_HEIGH)
  const mask = cell.addChild(new Image2D())
  mask.name = 'zhezhao'
  mask.skin = minePicture('HYWBDKzhezhao03')
  mask.sizeGrid = '7,7,7,7,0'
  mask.setSize(cell.width, cell.height)
  return cell
}
