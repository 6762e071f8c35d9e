import { PayType } from '#config/items/itemId.table'
import type { BossTemplateInfo } from '#features/expeditions/boss/bossTemplateList'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { fightAndRecord } from '../fights/fights'
import { bossSide, playerSide } from '../fights/sides'
import { pay } from '../gear/bag'
import type { Neighbour } from '../social/neighbours'
import { personOf } from '../social/people'

/** A boss attacks like a fighter with this share of the team's power. */
const MIGHT = 0.4
/** Approximate damage of a team in one fight for each point of its power. */
export const DAMAGE_BY_POWER = 40

/** Takes the price in gold, and returns the damage. The replay always counts as won, since only the damage matters. */
export function fightBoss(
  player: Player,
  type: number,
  price: number,
  boss: BossTemplateInfo,
  totalHp: number,
  hp = totalHp,
): number {
  const own = playerSide(player)
  const enemy = bossSide(boss, (own.power ?? 1) * MIGHT, totalHp, hp)
  if (!pay(player, PayType.Gold, price)) refuse(Reason.tooPoor)
  const fought = fightAndRecord(player, { type, gateId: boss.id, own, enemy, countsAsWon: true })
  return Math.max(Math.round(hp - fought.enemy[0].hp), 0)
}

export const damageOf = ({ fight, zeal }: Neighbour): number => Math.round(fight * DAMAGE_BY_POWER * (0.5 + zeal))

/** A ranking by damage. `damages` has user ids as keys, including the player's own. */
export const rankingOf = (player: Player, damages: Readonly<Record<number, number>>) =>
  Object.entries(damages)
    .filter(([, hurt]) => hurt > 0)
    .sort(([, a], [, b]) => b - a)
    .map(([id, hurt], i) => {
      const person = personOf(player, Number(id))
      const { nick, headId, sex, headKuang: headBgId, fight, chenghaoId } = person
      return { userId: Number(id), nick, headId, sex, headBgId, fight, chenghaoId, hurt, rank: i + 1 }
    })

export const rankIn = (player: Player, ranking: ReturnType<typeof rankingOf>): number =>
  ranking.find(row => row.userId === player.id)?.rank ?? 0
