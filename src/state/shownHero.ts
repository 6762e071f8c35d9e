import { HeroItemInfo } from './heroItemInfo'

/** What a row of a list shows of another player's hero. */
export interface ShownHero {
  templateId: number
  star: number
  stage: number
  level: number
}

/** Base of records that show a team. */
export class ShownTeam {
  /** By place. */
  readonly heroList: ShownHero[] = []

  setHero(place: number, templateId: number, star: number, stage: number, level: number): void {
    this.heroList[place] = { templateId, star, stage, level }
  }
}

/** A hero for a cell of a screen. */
export function displayHero({ templateId, star, stage, level }: ShownHero): HeroItemInfo {
  const hero = new HeroItemInfo(templateId)
  hero.setStarCount(star)
  hero.stage = stage
  hero.level = level
  return hero
}

/** A team as messages list it. */
export const heroesByPlace = (heroes: readonly (ShownHero & { place: number })[]): Map<number, HeroItemInfo> =>
  new Map(heroes.map(hero => [hero.place, displayHero(hero)]))
