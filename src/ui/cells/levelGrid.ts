/*
 * Handles the level badge for cells built on the `equipGrid` row. A subclass supplies
 * `updateView`, which runs once the base has set up the parts, and `setDefault` takes badge and
 * mask away again, also on disposal.
 */
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { RowOf } from '#view'
import { BaseGrid } from './baseGrid'

type View = typeof import('./item.view').default

/** Base of the cells that show a picture, its quality and a level: equipment and elves. */
export abstract class LevelGrid extends BaseGrid<RowOf<View, 'equipGrid'>> {
  override readonly __poolCount = 30
  protected level: number | null = null

  override initUI(): void {
    super.initUI()
    this.updateView()
  }

  abstract updateView(): void

  override setDefault(): void {
    if (!this.component) return
    this.setLevel()
    super.setDefault()
    this.setMask(false)
  }

  /**
   * Only draws: the `level` field that `getLevel` returns stays as it was. Level 0 is shown; null
   * or undefined hides the badge.
   */
  setLevel(level?: number | null): void {
    if (!this.component) return
    const known = level != null
    this.showPart('levelBg', known)
    this.showPart('levelLabel', known)
    if (known) this.ui.levelLabel.setString(text(SharedText.level, level))
  }

  getLevel(): number | null {
    return this.level
  }

  override dispose(): void {
    this.setDefault()
    this.level = null
    super.dispose()
  }
}
