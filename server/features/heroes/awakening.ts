import { PayType } from '#config/items/itemId.table'
import { configHub } from '#hubs'
import { PlayerAwakenMessage, PlayerAwakenRequest } from '#net/messages'
import { AWAKENING_HEROES, AWAKENING_LEVEL } from '#state/heroInfoList'
import { type Feature, on, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { pay } from '../gear/bag'
import { profile } from '../profile/player'
import { heroesOf, tellGrowth } from './roster'

const AWAKENING = 4

const state = playerState('awakening', () => ({ count: 0 }))

const rowOf = (count: number) => configHub.stageTemplateList.getTemp(AWAKENING, count)

/** The first awakening asks for grown heroes, each later one for a leader at the cap of the one before. */
function isReady(player: Player): boolean {
  const { count } = state(player)
  if (count > 0) return profile(player).level >= (rowOf(count)?.maxLevel ?? Number.POSITIVE_INFINITY)
  return Object.values(heroesOf(player)).filter(hero => hero.level >= AWAKENING_LEVEL).length >= AWAKENING_HEROES
}

function awaken(player: Player, count: number): void {
  state(player).count = count
  player.send(PlayerAwakenMessage, { count })
  tellGrowth(player)
}

export const awakening: Feature = {
  login: { lineUp: player => player.send(PlayerAwakenMessage, { count: state(player).count }) },
  requests: [
    on(PlayerAwakenRequest, player => {
      const { count } = state(player)
      const price = rowOf(count)?.needStageStone
      if (price !== undefined && rowOf(count + 1) && isReady(player) && pay(player, PayType.StageStone, price))
        awaken(player, count + 1)
    }),
  ],
  teamPropertys: player => (state(player).count ? (rowOf(state(player).count)?.getAddRolePropertys() ?? []) : []),
  commands: { awaken: (player, { count }) => awaken(player, Number(count)) },
}
