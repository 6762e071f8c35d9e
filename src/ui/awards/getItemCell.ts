import { managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import type { RowOf } from '#view'
import type { HeroGrid } from '../cells/heroGrid'
import type { ItemGrid } from '../cells/itemGrid'
import type { EffectObj2D } from '../effects/effectObj2D'
import { TUINode } from '../kit/tuiNode'

type Row = RowOf<typeof import('./getItemPanel.view').default, 'getItem'>

/** What the player may get. */
export type Obtained = ItemInfo | HeroItemInfo

const GLOW = 500009
const BADGES = [1, 2, 3, 4] as const
/** Effects around items of high quality, by quality. */
const qualityEffects: Readonly<Record<number, number>> = { 5: 500032, 6: 500086, 7: 500087, 8: 500090 }
const SHOW = { from: 0.8, time: 500 }

/** An obtained item or hero with its name. */
export class GetItemCell extends TUINode<Row> {
  private grid: ItemGrid | HeroGrid | null = null
  private glow: EffectObj2D | null = null
  private qualityEffect: EffectObj2D | null = null

  constructor(
    private _itemInfo: Obtained | null = null,
    /** Its index in a list. */
    public index = -1,
  ) {
    super()
    this.setAnchor(0.5, 0.5)
    this.setHierarchy('resources/ui/getItemPanel/getItemPanel_getItem.lh')
  }

  override initUI(): void {
    this.updateView()
  }

  setItemInfo(info: Obtained | null): void {
    this._itemInfo = info
    this.updateView()
  }

  getItemInfo(): Obtained | null {
    return this._itemInfo
  }

  private updateView(): void {
    if (!this.component) return
    const info = this._itemInfo
    this.grid?.dispose()
    this.grid = info && (info instanceof HeroItemInfo ? this.createHero(info) : this.createItem(info))
    if (this.grid) this.ui.cell.addNode(this.grid)
    this.ui.name.setVisible(info !== null)
    this.ui.nameBg.setVisible(info !== null)
    if (info) this.dress(info)
    this.glow = this.replaceEffect(GLOW, this.glow)
  }

  private createItem(item: ItemInfo): ItemGrid {
    const grid = managerHub.tCreator.createItemGrid()
    grid.setItemInfo(item)
    grid.addTouchTip()
    grid.setTouchPropagation(false)
    return grid
  }

  private createHero(hero: HeroItemInfo): HeroGrid {
    const grid = managerHub.tCreator.createHeroGrid()
    grid.setShowLv(true)
    grid.setHeroInfo(hero)
    return grid
  }

  private dress(info: Obtained): void {
    const isHero = info instanceof HeroItemInfo
    const quality = info.getQuality()
    const name = this.ui.name
    name.setString(isHero ? info.getName() : info.getItemName())
    name.setQuaityColor(quality, false, true)
    this.ui.xinjiaobiao.setVisible(isHero)
    this.ui.yizhuanhuajiaobiao.setVisible(!isHero && info.isZhuanHuan)
    for (const badge of BADGES) this.ui[`beilv/${badge}bei`].setVisible(!isHero && info.beilv === badge + 1)
    this.qualityEffect = this.replaceEffect(qualityEffects[quality], this.qualityEffect)
  }

  private replaceEffect(figureId: number | undefined, before: EffectObj2D | null): EffectObj2D | null {
    before?.dispose()
    const { x, y } = this.ui.cell.getPosition()
    const { x: width, y: height } = this.ui.cell.getSize()
    return figureId ? this.spawnEffect(figureId, x + width / 2, y + height / 2) : null
  }

  /** Fades in while it grows. */
  playShowAnim(): void {
    this.playAlphaAnim(SHOW.from, 1, SHOW.time)
    this.playScaleAnim(SHOW.from, 1, SHOW.time)
  }
}
