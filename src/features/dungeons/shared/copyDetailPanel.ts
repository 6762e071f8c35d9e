import { PanelId } from '#config/panels/panelId.table'
import { powerText } from '#core/text/sharedTexts'
import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'
import { CELL_SIZE } from '#ui/cells/cellSize'
import { HeroNameGrid } from '#ui/cells/heroNameGrid'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import { centreRow } from '#ui/widgets/centreRow'
import { isGuideAt, showAwards } from './copyParts'

type View = typeof import('./advancePrisonInfoPanel.view').default

/** What a mode shows about one floor or difficulty. */
export interface CopyDetail {
  title: string
  power: number
  awards: readonly ItemInfo[]
  firstPassAwards?: readonly ItemInfo[]
  /** Template ids; 0 leaves a place empty. */
  monsters: readonly number[]
  /** Level and stage of the monster in a slot. Without this function no level is shown; without `stage` the table's is used. */
  growth?(slot: number): { level: number; stage?: number }
  /** False hides the fight and line-up buttons and makes the window shorter. */
  canFight: boolean
}

/** The place on the screen for each slot of the monster list. */
const PLACES = [1, 3, 2, 4, 5] as const
const HEIGHT = { withButtons: 917, without: 807 }
const MIDDLE = 360

/** Fills the five places with the cells of a monster team, each as wide as its place, and returns the cells. */
export function showMonsters(
  placeOf: (place: (typeof PLACES)[number]) => TUINode,
  team: Pick<CopyDetail, 'monsters' | 'growth'>,
): HeroNameGrid[] {
  return PLACES.flatMap((number, slot) => {
    const monster = team.monsters[slot] > 0 ? configHub.monsterTemplateList.getInfo(team.monsters[slot]) : null
    if (!monster) return []
    const growth = team.growth?.(slot)
    const hero = new HeroItemInfo(monster.roleId)
    hero.setStarCount(monster.star)
    hero.stage = growth?.stage ?? monster.stage
    hero.level = growth?.level ?? 1
    const place = placeOf(number)
    const cell = new HeroNameGrid()
    cell.setShowLv(growth !== undefined)
    cell.setHeroInfo(hero)
    const scale = place.getSize().x / CELL_SIZE
    cell.setScale(scale, scale)
    place.addNode(cell)
    return [cell]
  })
}

/** The window before a dungeon fight: power, monsters and awards. A mode describes its parameters and starts the fight. */
export abstract class CopyDetailPanel<Params> extends BasePanel<View, Params> {
  /** The guide's step that points at the fight button. */
  protected readonly guideStep: number | null = null
  /** The picture behind the monsters. */
  protected abstract readonly hall: 'tower' | 'ruins' | 'rift' | 'ring'
  private monsterCells: HeroNameGrid[] = []

  protected abstract describe(params: Params): CopyDetail

  /** The fight button. */
  protected fight(): void {}

  override initUI(): void {
    this.initFrame('panelBg', 'closeBtn')
    this.ui.hall.loadOutPic(`resources/ui/advancePrisonInfoPanel/advancePrisonInfoPanel-${this.hall}.jpg`)
    this.ui.bianduianniu.addTouchCallBack(() => this.showPanel(PanelId.heroBattleSelectPanel))
    this.ui.battleBtn.addTouchCallBack(this.fight, this)
  }

  override setParams(params?: Params | null): void {
    super.setParams(params)
    if (this.params !== undefined) this.updateView()
  }

  updateView(): void {
    const { ui } = this
    const detail = this.describe(this.params)
    ui.titleLabel.setString(detail.title)
    ui.fightLabel.setString(powerText(detail.power))
    centreRow(MIDDLE, ui.fightHeading, ui.fightLabel)
    ui.battleBtn.setVisible(detail.canFight)
    ui.bianduianniu.setVisible(detail.canFight)
    ui.panelBg.setSize(null, detail.canFight ? HEIGHT.withButtons : HEIGHT.without)
    showAwards(ui['tongguanjiangli/awardPos'], detail.awards, detail.firstPassAwards, 'center')
    for (const cell of this.monsterCells) cell.dispose()
    this.monsterCells = showMonsters(place => ui[`monsterPos${place}`], detail)
  }

  override getGuideNode(): TUINode | null {
    return this.guideStep !== null && isGuideAt(this.guideStep) ? this.ui.battleBtn : null
  }
}
