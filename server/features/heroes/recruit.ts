import { ItemCategory } from '#config/items/itemId.table'
import { TipKind } from '#features/gear/bag/messages'
import { configHub } from '#hubs'
import type { Player } from '../../game/player'
import { give, needs, type Obtained, redeemed } from '../gear/bag'
import { giveLook } from '../growth/looks'
import { announceHero } from '../home/news'
import { fillFreePlace } from './places'
import { followLeader, heroCard, heroesOf, heroOf, needsFragments, newHero, tellHeroes } from './roster'

export const universalFragment = (quality: number): number => configHub.conditionTemplateList.getUniversalFragment(quality) ?? 0

/**
 * Gives a hero with its avatar, and a free place in the line-ups. Further copies become fragments; universal ones
 * if the hero's own have no use.
 */
export function giveHero(player: Player, heroId: number, copies = 1): Obtained[] {
  const role = configHub.roleTemplateList.getInfo(heroId)
  if (!role?.isBagShow) return []
  const obtained: Obtained[] = []
  if (!heroOf(player, heroId)) {
    heroesOf(player)[heroId] = newHero()
    followLeader(player)
    tellHeroes(player, [heroId])
    fillFreePlace(player, heroId)
    const head = configHub.roleShapeTemplateList.getIdByItemTempInfoId(heroCard(heroId).itemId)
    if (head) giveLook(player, head)
    obtained.push({ kind: TipKind.hero, templateId: heroId })
    announceHero(player, role)
  }
  const itemId = needsFragments(player, heroId) ? role.itemId : universalFragment(role.quality)
  const fragments = give(player, [{ itemId, count: (copies - obtained.length) * role.composeNum }])
  return [...obtained, ...fragments.map(entry => ({ ...entry, kind: TipKind.converted }))]
}

/** Fragments come by many, so there are never too many of them before the last star. */
needs[ItemCategory.HERO_FRAGMENT] = (player, { id }) => {
  const { roleTemplateList: roles } = configHub
  const isOfUse = roles.getBagList().some(heroId => roles.getInfo(heroId)?.itemId === id && needsFragments(player, heroId))
  return isOfUse ? Number.POSITIVE_INFINITY : 0
}

redeemed[ItemCategory.HERO_CARD] = (player, card, count) => giveHero(player, card.scriptArr[0], count)
