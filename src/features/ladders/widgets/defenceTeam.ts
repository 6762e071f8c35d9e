import { FIGHTING_PLACES } from '#state/heroInfoList'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { heroesByPlace, type ShownHero } from '#state/shownHero'
import type { HeroGrid } from '#ui/cells/heroGrid'
import { HeroNameGrid } from '#ui/cells/heroNameGrid'
import { cellsInRow, fillCells } from '#ui/cells/teamCells'
import type { TUINode } from '#ui/kit/tuiNode'
import type { defenceTeam, MadeBy } from '#view'

/** The place in the view for each entry of the list. */
const POINTS = [1, 3, 2, 4, 5] as const
const CELL_SCALE = 0.65
/** The height of a ground that holds just the fighters. */
const FIGHTERS_HEIGHT = 196

/** Shows an opponent's heroes on the nodes of `defenceTeam`. */
export class DefenceTeam {
  private fighters: HeroNameGrid[] = []
  private readonly reserves: HeroGrid[]
  /** The height at which the fighters stand above their reserves. */
  private readonly top: number

  constructor(private readonly node: TUINode<MadeBy<typeof defenceTeam>>) {
    this.top = this.placeOf(1).getPosition().y
    this.reserves = cellsInRow(node.ui['yubei/cellPos'])
    this.draw([])
  }

  private placeOf(place: (typeof POINTS)[number]): TUINode {
    return this.node.ui[`monsterPos${place}`]
  }

  /** An entry with template 0 is an empty place. */
  draw(entries: readonly (ShownHero & { place: number })[]): void {
    const placed = entries.map((entry, i) => ({ ...entry, place: POINTS[i] ?? entry.place }))
    this.show(heroesByPlace(placed.filter(entry => entry.templateId)))
  }

  /** Shows heroes by their place in the view, followed by the reserves. Returns the fighters' cells. */
  show(heroes: ReadonlyMap<number, HeroItemInfo>): readonly HeroNameGrid[] {
    for (const cell of this.fighters) cell.dispose()
    this.fighters = POINTS.filter(place => heroes.has(place)).map(place => {
      const cell = new HeroNameGrid()
      cell.setHeroInfo(heroes.get(place)!)
      cell.setScale(CELL_SCALE, CELL_SCALE)
      this.placeOf(place).addNode(cell)
      return cell
    })
    fillCells(this.reserves, heroes, FIGHTING_PLACES + 1)
    const hasReserves = heroes.size > this.fighters.length
    const spare = hasReserves ? 0 : this.node.ui.teamGround.getSize().y - FIGHTERS_HEIGHT
    for (const place of POINTS) this.placeOf(place).setPosition(null, this.top + spare / 2)
    this.node.ui.yubei.setVisible(hasReserves)
    return this.fighters
  }
}
