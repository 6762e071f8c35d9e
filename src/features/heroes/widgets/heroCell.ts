import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { HeroGrid } from '#ui/cells/heroGrid'
import type { TUINode } from '#ui/kit/tuiNode'

const cells = new WeakMap<TUINode, HeroGrid>()

/** Shows a hero in a place of a view. The cell is created when first needed, as large as the place, and passed to `setup`. */
export function showHeroCell(place: TUINode, hero: HeroItemInfo | null, setup?: (cell: HeroGrid) => void): HeroGrid {
  let cell = cells.get(place)
  if (!cell?.isOwnedBy(place)) {
    cell = managerHub.tCreator.createHeroGrid()
    cell.setParentContent(place)
    cells.set(place, cell)
    setup?.(cell)
  }
  cell.setHeroInfo(hero)
  return cell
}
