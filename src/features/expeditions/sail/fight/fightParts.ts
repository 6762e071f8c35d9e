import { RESERVE_PLACES } from '#features/heroes/lineUp/lineUpRules'
import { dataHub, managerHub } from '#hubs'
import type { HeroGrid } from '#ui/cells/heroGrid'
import type { TUINode } from '#ui/kit/tuiNode'
import { lightStar, THREE } from '../sailWidgets'

const RESERVE = { scale: 0.32, step: 50 }

/** Hero cells in the places of a name with 0 to 4 at its end. */
export const teamCells = (node: TUINode, name: string): HeroGrid[] =>
  [0, 1, 2, 3, 4].map(i => {
    const cell = managerHub.tCreator.createHeroGrid()
    cell.setParentContent(node.getChildByName(`${name}${i}`))
    return cell
  })

export const isReserveOpen = (place: number): boolean => dataHub.heroInfoList.reserveOpenPlaceList.includes(place)

export const reserveCells = (node: TUINode): HeroGrid[] =>
  RESERVE_PLACES.map((_, i) => {
    const cell = managerHub.tCreator.createHeroGrid()
    cell.setScale(RESERVE.scale, RESERVE.scale)
    cell.setPosition(i * RESERVE.step, 0)
    node.getChildByName('yubei/cellPos').addNode(cell)
    return cell
  })

/** A pirate's three conditions, each a star and a line. */
export class StarConditions {
  private readonly met: string
  private readonly unmet: string

  constructor(private readonly node: TUINode) {
    this.met = this.line(0).getColor()!
    this.unmet = this.line(2).getColor()!
  }

  private line(index: number) {
    return this.node.getChildByName(`desLabel${index}`, 'Label')
  }

  /** Answers the stars that are lit. */
  draw(conditionIds: readonly number[], metIds: readonly number[]): TUINode[] {
    return THREE.flatMap(i => {
      const star = this.node.getChildByName(`star${i}`, 'Image')
      const isMet = metIds.includes(conditionIds[i])
      this.line(i).setColor(isMet ? this.met : this.unmet)
      this.line(i).setString(dataHub.sailInfo.getRichLabelIconStr(conditionIds[i]))
      lightStar(star, isMet)
      return isMet ? [star] : []
    })
  }
}
