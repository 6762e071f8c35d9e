import { ItemId as I } from '#config/items/itemId.table'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { amounts, give } from '../gear/bag'
import { heroCard } from '../heroes/recruit'
import { setAllLineUps } from '../heroes/roster'
import { setUpShowcase } from './showcase/showcase'

/** The others of the first line-up join at the first gates. */
const FIRST_HERO = 101

const purse = amounts({
  [I.MONEY_ITEMID_GOLD]: 300,
  [I.MONEY_ITEMID_COOPER]: 500,
  [I.STAGE_STONE_TEMPLATE_ID]: 10,
  [I.SILVEREGG_TEMPLATE_ID]: 1,
})

function setUpNewcomer(player: Player): void {
  give(player, [...purse, heroCard(FIRST_HERO)])
  setAllLineUps(player, [FIRST_HERO])
}

/** What a role begins with. */
export const start: Feature = {
  create: player => (player.veteran ? setUpShowcase(player) : setUpNewcomer(player)),
}
