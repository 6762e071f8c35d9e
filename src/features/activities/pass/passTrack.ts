import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import type { ItemGrid } from '#ui/cells/itemGrid'
import { showItem } from '#ui/cells/showItem'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { type RowClass, rowsIn } from '#ui/kit/listRow'
import type { TUIButton } from '#ui/kit/tuiButton'
import type { TUIList } from '#ui/kit/tuiList'
import type { TUINode } from '#ui/kit/tuiNode'
import { activityByType, isKind } from '../week/activityPages'
import { timerOf } from '../week/activityTempType'
import { passLevels } from './passLevels'
import { filledLength, levelProgress } from './passRules'
import type { ProgressRewardTemplateInfo as Level } from './progressRewardTemplateList'
import { drawTrackPart } from './trackPart'

// What all pass pages share: the list of levels along its track, the level bar and the main button.

type View = typeof import('./progressRewardsPanel.view').default
type LevelPath = `progress/${'levelLabel' | 'bar' | 'barLabel'}`

const rows = rowsIn<View>('progressRewardsPanel')
const ROW_GAP = 6
const CLAIMABLE_EFFECT = { id: 510004, x: 44, y: 53, scale: 1.1 }
/** Whether the experience is shown instead of the level. */
export function showsExp(type: number): boolean {
  const row = activityByType(type)
  return isKind(row, 'pass') && row.showsExp === true
}

interface Award {
  level: Level
  isFree: boolean
  item: ItemInfo
}

export class ProgressRewardsCell extends rows.cell<Award> {
  private grid!: ItemGrid
  private effect: EffectObj2D | null = null

  override initUI(): void {
    this.grid = showItem(this.ui.gridPos, this.data.item)
    this.grid.addTouchCallBack(this.onCellClick, this)
  }

  override resetView(): void {
    const { ui } = this
    const { level, isFree } = this.data
    const isClaimable = passLevels.canClaim(level, isFree)
    this.grid.setMask(passLevels.isClaimed(level, isFree))
    ui.gou.setVisible(passLevels.isClaimed(level, isFree))
    ui.lock.setVisible(!isFree && !dataHub.progressAwardInfo.isBuyAward(level.act_type))
    ui.dot.setVisible(isClaimable)
    const { id, x, y, scale } = CLAIMABLE_EFFECT
    if (isClaimable) this.effect ??= ui.effectPos.spawnEffect(id, x, y, scale)
    this.effect?.setVisible(isClaimable)
  }

  private onCellClick(): void {
    const { level, isFree } = this.data
    const type = timerOf(level.act_type)
    if (!dataHub.progressAwardInfo.isOpen(type)) return
    if (passLevels.canClaim(level, isFree)) managerHub.progressAwardMessageSender.sendGetReward(type)
    else this.grid.showTip()
  }
}

interface Step {
  level: Level
  /** All levels of the list. */
  levels: readonly Level[]
}

/** A level with its awards and its part of the track. */
export class ProgressRewardsItem extends rows.item<Step> {
  protected readonly cellClass: RowClass<ProgressRewardsCell, Award> = ProgressRewardsCell
  private freeCell: ProgressRewardsCell | null = null

  protected get caption(): string {
    const { act_type, total_exp, level } = this.data.level
    return String(showsExp(act_type) ? total_exp : level)
  }

  override initUI(): void {
    const { ui } = this
    const { level } = this.data
    const [free, paid] = [true, false].map(isFree => passLevels.awardsOf(level, isFree).map(item => ({ level, isFree, item })))
    ui.count.setString(this.caption)
    ui.start.setVisible(level.level === 0 && free.length + paid.length === 0)
    ui.itemList.setRows(paid, this.cellClass, { align: 'center' })
    if (free.length === 0) return
    this.freeCell = new this.cellClass(free[0], 0)
    ui.cell1.addNode(this.freeCell)
  }

  override resetView(): void {
    for (const cell of [this.freeCell, ...this.ui.itemList.getItems()]) cell?.setData(cell.data)
    this.drawTrack()
  }

  /** The track continues through the gap below the row; the last level has no dot. */
  private drawTrack(): void {
    const { ui } = this
    const { level, levels } = this.data
    const { height } = this.component!
    const isLast = this.index === levels.length - 1
    const step = height + ROW_GAP
    drawTrackPart(ui, isLast ? height : step, filledLength(levels, height, ROW_GAP) - this.index * step)
    ui.dot.setVisible(!isLast && !passLevels.isReached(level))
    ui.litDot.setVisible(!isLast && passLevels.isReached(level))
  }
}

/** The levels of one pass in a list. */
export class PassTrack {
  /** Undefined until a list is built. */
  variant: number | undefined
  private levels: readonly Level[] = []
  private isScrolled = false

  constructor(
    private readonly list: TUIList<ProgressRewardsItem>,
    private readonly rowClass: RowClass<ProgressRewardsItem, Step>,
  ) {}

  /** The list keeps its place unless the variant is a new one, or the page opens again: then it shows where the player is. */
  build(type: number, variant: number): void {
    const { isOfLastVisit } = this.list
    const levels = configHub.progressRewardTemplateList.getTempList(type, variant)
    const steps = levels.map(level => ({ level, levels }))
    this.list.setRows(steps, this.rowClass, { scrollTo: variant === this.variant ? 'same' : 0 })
    this.levels = levels
    this.variant = variant
    if (isOfLastVisit) this.scrollToPlayer()
  }

  /** Redraws the states. The first call scrolls to where the player is: `build` may not know that yet. */
  update(): void {
    for (const row of this.list.getItems()) row.setData(row.data)
    if (!this.isScrolled) this.scrollToPlayer()
    this.isScrolled = true
  }

  private scrollToPlayer(): void {
    this.list.jumpToPos(0, Math.max(this.list.getItemPosY(passLevels.rowToShow(this.levels)) - ROW_GAP, 0))
  }
}

export function drawLevel(ui: Pick<TUINode<View>['ui'], LevelPath>, type: number, variant: number | undefined): void {
  const progress = variant === undefined ? undefined : levelProgress(type, variant)
  const bar = progress ? progress.bar : [0, 0]
  ui['progress/levelLabel'].setString(`Lv.${progress?.level ?? 0}`)
  ui['progress/barLabel'].setString(bar ? bar.join('/') : text(SharedText.levelAtTop))
  ui['progress/bar'].setPercent(bar ? bar[0] / (bar[1] || 1) : 1)
}

/** The main button shows the price until the pass is bought, then it claims. */
export function drawPassButton(
  button: TUIButton,
  type: number,
  price: () => string,
  idleText: number = SharedText.boxClaimed,
): void {
  const { progressAwardInfo: passes } = dataHub
  const isBought = passes.isBuyAward(type)
  const isIdle = isBought && !passes.canGetReward(type)
  button.setString(isBought ? text(isIdle ? idleText : SharedText.claimAll) : price())
  button.setHue(isBought ? 'green' : 'yellow')
  button.setGray(isIdle)
}
