import type { LookPlayerMessage } from '#features/profile/playerInfo/messages'
import type { Player } from '../../game/player'
import { itemById } from '../gear/bag'
import { starOf } from '../gear/starPatterns'
import { treeOf } from '../growth/talents'
import { grownOf, told } from './roster'

export type ShownHero = Parameters<typeof LookPlayerMessage.write>[1]['heroes'][number]

/** A hero as other players see it. Gear is sent by template id, since other clients do not know the items. */
export function shownHero(player: Player, heroId: number, team = player.server.teamPropertys(player)): ShownHero {
  const hero = told(player, heroId, team)
  const { level, stage, starCount } = grownOf(player, heroId)
  const { levels, step } = treeOf(player, heroId)
  const item = (id: number) => itemById(player, id)
  return {
    ...hero,
    level,
    stage,
    starCount,
    templateId: heroId,
    gems: hero.gems.flatMap(id => item(id)?.tempId ?? []),
    starPatterns: hero.starPatterns.map(worn => ({ ...worn, star: starOf(player, worn.type) })),
    rings: hero.rings.map(id => ({ templateId: item(id)?.tempId ?? 0, propertys: item(id)?.ringPropertyList ?? [] })),
    talents: Object.entries(levels).map(([groupId, level]) => ({ groupId: Number(groupId), level })),
    talentTuPoId: step,
  }
}
