import { dataHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import type { Layout } from '#view'
import { lightStar, THREE } from '../sailWidgets'

export const isReserveOpen = (place: number): boolean => dataHub.heroInfoList.reserveOpenPlaceList.includes(place)

type Three = (typeof THREE)[number]

/** A pirate's three conditions, each a star and a line. */
export class StarConditions {
  private readonly met: string
  private readonly unmet: string

  constructor(private readonly node: TUINode<Layout<`desLabel${Three}:label` | `star${Three}:img`>>) {
    this.met = this.line(0).getColor()!
    this.unmet = this.line(2).getColor()!
  }

  private line(index: Three) {
    return this.node.ui[`desLabel${index}`]
  }

  /** Returns the stars that are lit. */
  draw(conditionIds: readonly number[], metIds: readonly number[]): TUINode[] {
    return THREE.flatMap(i => {
      const star = this.node.ui[`star${i}`]
      const isMet = metIds.includes(conditionIds[i])
      this.line(i).setColor(isMet ? this.met : this.unmet)
      this.line(i).setString(dataHub.sailInfo.getRichLabelIconStr(conditionIds[i]))
      lightStar(star, isMet)
      return isMet ? [star] : []
    })
  }
}
