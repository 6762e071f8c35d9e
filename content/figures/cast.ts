import type { HeroLook } from './hero/look'
import { HEROES } from './heroes.table'
import { figureOfRole } from './paths'

/** What tables and texts need to know of somebody; the look is the sculptor's. */
export interface CastMember {
  /** Id in the table of roles. */
  role: number
  name: string
  /** 1 tank, 2 warrior, 3 mage, 4 support, 5 ranger, 6 assassin. */
  career: number
  quality: number
}

export interface HeroEntry extends CastMember {
  look: HeroLook
}

/** All models, by the makers that build them. */
export const castings = (): { maker: string; figure: number; look: object }[] =>
  HEROES.map(({ role, look }) => ({ maker: 'hero', figure: figureOfRole(role), look }))
