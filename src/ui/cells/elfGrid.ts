/*
 * Draws an elf through the config row of an item: the record gives the level and the item's id,
 * and the row gives picture and quality. Setters store their values and then redraw the whole
 * cell.
 */
import type { ItemTemplateInfo } from '#config/items/itemTemplateList'
import type { ElfItemInfo } from '#features/leader/elf/elfItemInfo'
import { configHub } from '#hubs'
import { LevelGrid } from './levelGrid'

/** The cell of one elf, which looks like the item that activates it. */
export class ElfGrid extends LevelGrid {
  private template: ItemTemplateInfo | null = null

  override initPool(): void {
    this._sign = 'ElfGrid'
  }

  setElfItemInfo(elf: ElfItemInfo | null): void {
    // Must come before setHeroTemplate, which redraws at once and reads the level.
    this.level = elf?.level ?? null
    this.setHeroTemplate(elf?.template ? configHub.itemtemplateList.getTemp(elf.template.oneItemId) : null)
  }

  setHeroTemplate(template: ItemTemplateInfo | null): void {
    this.template = template
    this.updateView()
  }

  override updateView(): void {
    const template = this.template
    if (!template) {
      this.setDefault()
      return
    }
    this.setLevel(this.level)
    this.setIcon(template.sheet_pic, template.pic)
    this.setMask(false)
    this.setQuality(template.quality)
  }

  override dispose(): void {
    // Drops the row, so that a later redraw falls back to the default look.
    this.template = null
    super.dispose()
  }
}
