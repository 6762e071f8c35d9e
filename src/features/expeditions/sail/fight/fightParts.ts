import { dataHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { lightStar, THREE } from '../sailWidgets'

export const isReserveOpen = (place: number): boolean => dataHub.heroInfoList.reserveOpenPlaceList.includes(place)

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

  /** Returns the stars that are lit. */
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
