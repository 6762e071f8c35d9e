import { managerHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '../kit/tuiNode'
import type { HeroGrid } from './heroGrid'

export const FIVE = [0, 1, 2, 3, 4] as const
/** Smaller cells show the face alone: level and stars could not be read. */
const LEAST_READABLE = 0.5

/** A hero cell in each of the places. */
export const teamCells = (places: readonly TUINode[]): HeroGrid[] =>
  places.map(place => {
    const cell = managerHub.tCreator.createHeroGrid()
    cell.setParentContent(place)
    return cell
  })

/** Five hero cells side by side; by default the small ones of the reserves. A negative step runs to the left. */
export const cellsInRow = (place: TUINode, scale = 0.32, step = 50): HeroGrid[] =>
  FIVE.map(i => {
    const cell = managerHub.tCreator.createHeroGrid()
    if (scale < LEAST_READABLE) cell.showFaceOnly()
    cell.setScale(scale, scale)
    cell.setPosition(i * step, 0)
    place.addNode(cell)
    return cell
  })

/** Shows a line-up's heroes from the place `first` on; a place without one gets an empty cell. */
export function fillCells(cells: readonly HeroGrid[], heroes: ReadonlyMap<number, HeroItemInfo>, first: number): void {
  for (const [i, cell] of cells.entries()) cell.setHeroInfo(heroes.get(first + i) ?? null)
}
