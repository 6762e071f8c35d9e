import { dataHub } from '#hubs'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { TUINode } from '#ui/kit/tuiNode'
import { figureOf } from '../growth/heroRules'

/** At full size spread wings leave the screen. */
const WING_SCALE = 0.74

/** The leader without an outfit, by the player's sex. */
export const plainLeaderFigure = (): number => 3000 + dataHub.selfPlayerInfo.userSex

/** The place of a hero in its skin, or of the leader in its outfit and wing. */
export class HeroFigure extends FigureSlot {
  /** A model of the same figure is kept. */
  showHero(container: TUINode, hero: HeroItemInfo, changes?: FigurePose): void {
    const figureId = figureOf(hero)
    if (figureId !== this.figureId) this.show(container, figureId, changes)
  }

  showLeader(container: TUINode, changes?: FigurePose): void {
    const { roleShapeFigureId, roleWingFigureId } = dataHub.selfPlayerInfo
    this.show(container, roleShapeFigureId || plainLeaderFigure(), { wing: roleWingFigureId, wingScale: WING_SCALE, ...changes })
  }
}
