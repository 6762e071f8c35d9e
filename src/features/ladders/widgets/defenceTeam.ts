import { FIGHTING_PLACES } from '#state/heroInfoList'
import { displayHero, type ShownHero } from '#state/shownHero'
import type { HeroGrid } from '#ui/cells/heroGrid'
import { HeroNameGrid } from '#ui/cells/heroNameGrid'
import { cellsInRow } from '#ui/cells/teamCells'
import type { TUINode } from '#ui/kit/tuiNode'

/** The places of the view, by position in the list. */
const POINTS = [1, 3, 2, 4, 5]
const CELL_SCALE = 0.65

/** An opponent's heroes on the nodes of `defenceTeam`. */
export class DefenceTeam {
  private fighters: HeroNameGrid[] = []
  private readonly reserves: HeroGrid[]

  constructor(private readonly node: TUINode) {
    this.reserves = cellsInRow(node.getChildByName('yubei/cellPos'))
    this.draw([])
  }

  /** An entry with template 0 is an empty place. */
  draw(entries: readonly (ShownHero & { place: number })[]): void {
    for (const cell of this.fighters) cell.dispose()
    this.fighters = entries.slice(0, FIGHTING_PLACES).flatMap((entry, i) => {
      if (!entry.templateId) return []
      const cell = new HeroNameGrid()
      cell.setHeroInfo(displayHero(entry))
      cell.setScale(CELL_SCALE, CELL_SCALE)
      this.node.getChildByName(`monsterPos${POINTS[i]}`).addNode(cell)
      return cell
    })
    const waiting = entries.slice(FIGHTING_PLACES).filter(entry => entry.templateId)
    for (const [i, cell] of this.reserves.entries()) {
      const entry = waiting.find(({ place }) => place === FIGHTING_PLACES + i + 1)
      cell.setHeroInfo(entry ? displayHero(entry) : null)
    }
    this.node.getChildByName('yubei').setVisible(waiting.length > 0)
  }
}
