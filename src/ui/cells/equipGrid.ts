/*
 * Shows the equipment that the config gives for a place and a level. Setting both looks up the row
 * and redraws from it, and a tap can open a tip with the same place, level and hero.
 */
import type { EquipLevelInfo } from '#features/gear/equip/equipTemplateList'
import { configHub, managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { LevelGrid } from './levelGrid'

/** The cell of an equipment place at a level. */
export class EquipGrid extends LevelGrid {
  private _place: number | null = null
  private _heroInfo: HeroItemInfo | null = null
  private levelInfo: EquipLevelInfo | null = null

  override initPool(): void {
    this._sign = 'EquipGrid'
  }

  setItemInfo(place: number, level: number, hero: HeroItemInfo | null = null): void {
    // Stored before the early return: another hero changes only the tip, not the picture.
    this._heroInfo = hero
    if (place === this._place && level === this.level) return
    this._place = place
    this.level = level
    this.levelInfo = configHub.equipTemplateList.getLevelInfo(place, level)
    if (this.levelInfo) this.updateView()
    else managerHub.log('装备模板表不存在：', place, level)
  }

  override updateView(): void {
    const row = this.levelInfo
    if (!row) {
      this.setDefault()
      return
    }
    this.setLevel(row.level)
    this.setIcon(row.sheet, row.icon)
    this.setMask(false)
    this.setQuality(row.quality)
  }

  getPlace(): number | null {
    return this._place
  }

  /** A tap opens the tip of the equipment. */
  addTouchTip(): void {
    this.addTouchCallBack(this.showTips, this)
  }

  showTips(): void {
    // Compares with null because a place of 0 would be falsy.
    if (this._place !== null) managerHub.tipsManager.showEquipTip(this._place, this.level, this._heroInfo)
  }

  override dispose(): void {
    // With the place forgotten, the next setItemInfo can't take its values for unchanged and skip
    // the drawing.
    this._place = this._heroInfo = this.levelInfo = null
    super.dispose()
  }
}
