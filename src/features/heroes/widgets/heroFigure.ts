import { dataHub } from '#hubs'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { figureOf } from '../growth/heroRules'

/** At full size, spread wings would not fit on the screen. */
const WING_SCALE = 0.74

/** The leader's figure without an outfit, which depends on the player's sex. */
export const plainLeaderFigure = (): number => 3000 + dataHub.selfPlayerInfo.userSex

/** Shows a hero in its skin, or the leader in its outfit and wing. */
export class HeroFigure extends FigureSlot {
  /** Keeps the present model if it has the same figure. */
  showHero(container: TUINode, hero: HeroItemInfo, changes?: FigurePose): void {
    const figureId = figureOf(hero)
    if (figureId !== this.figureId) this.show(container, figureId, changes)
  }

  showLeader(container: TUINode, changes?: FigurePose): void {
    const { roleShapeFigureId, roleWingFigureId } = dataHub.selfPlayerInfo
    this.show(container, roleShapeFigureId || plainLeaderFigure(), { wing: roleWingFigureId, wingScale: WING_SCALE, ...changes })
  }
}
