import { SharedText } from '#core/text/sharedText.table'
import { dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { CELL_SIZE } from '#ui/cells/cellSize'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { TUINode } from '#ui/kit/tuiNode'
import type { RowOf } from '#view'
import { gems } from './gemRules'

type Row = RowOf<typeof import('./heroGemTabView.view').default, 'gemItem'>

const SHEET = 'gemBg/gemBg'
const WEAR_EFFECT = 500043

/** A gem or soul stone in its socket, as large as its holder. It shows a fixed gem, or the present gem of a hero's place. */
export class HeroGemItem extends TUINode<Row> {
  private place: number | null = null
  private gem: ItemInfo | null = null
  private hero: HeroItemInfo | null = null
  /** The id of the gem last shown, 0 for none; null before the first drawing. */
  private _lastGem: number | null = null
  private selected = false
  private effect: EffectObj2D | null = null

  /** `prefab` is a row made with `gemCell`. */
  constructor(
    holder: TUINode,
    prefab = 'resources/ui/heroGemTabView/heroGemTabView_gemItem.lh',
    private readonly kind = gems,
  ) {
    super()
    const scale = holder.getSize().x / CELL_SIZE
    this.setScale(scale, scale)
    holder.addNode(this)
    this.setHierarchy(prefab)
  }

  setData(gem: ItemInfo | null, place: number | null = null): void {
    this.hero = null
    this.gem = gem
    this.place = gem ? (this.kind.rowOf(gem)?.place ?? null) : place
    this.resetView()
  }

  setHeroGem(heroId: number, place: number): void {
    this.hero = dataHub.heroInfoList.getHeroItemInfo(heroId)
    this.place = place
    this._lastGem = null
    this.onHeroGemUpdate()
  }

  onHeroGemUpdate(): void {
    if (!this.hero || this.place === null) return
    this.gem = this.hero.getGem(this.place)
    const id = this.gem?.id ?? 0
    if (id !== 0 && this._lastGem !== null && id !== this._lastGem) {
      this.effect?.dispose()
      this.effect = this.spawnEffect(WEAR_EFFECT, CELL_SIZE / 2, CELL_SIZE / 2)
    }
    this._lastGem = id
    this.resetView()
  }

  override resetView(): void {
    if (!this.component) return
    const { ui, gem, place } = this
    ui.selected.setVisible(this.selected)
    ui.bg1.loadSheetPic(SHEET, `q${gem?.getQuality() ?? 0}`)
    ui.bg2.setVisible(place !== null && !gem)
    ui.bg3.setVisible(place !== null)
    if (place !== null) {
      ui.bg2.loadSheetPic(SHEET, `BSJMjianying0${place}`)
      ui.bg3.loadSheetPic(SHEET, `qb${place}`)
    }
    ui.icon.setVisible(gem !== null)
    ui.levelLabel.setVisible(gem !== null)
    if (!gem?.template) return
    ui.icon.loadSheetPic(gem.template.sheet_pic, gem.template.pic)
    ui.levelLabel.setStringById(SharedText.level, this.kind.rowOf(gem)?.level ?? 0)
  }

  setSelected(flag: boolean): void {
    this.selected = flag
    if (this.component) this.ui.selected.setVisible(flag)
  }

  getIsSelected(): boolean {
    return this.selected
  }

  getPlace(): number | null {
    return this.place
  }

  showTips(): void {
    if (this.gem) this.kind.showTip(this.gem, this.hero !== null)
  }
}
