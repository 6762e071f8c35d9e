import { oneOf, seeded } from '#core/math/random'
import { DAY_SEC } from '#core/time/durations'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub } from '#hubs'
import { AWAKENING_LEVEL } from '#state/heroInfoList'
import type { Player } from '../../game/player'

/** Somebody else on a server, who never plays but ranks, chats and stands in line-ups. */
export interface Neighbour {
  id: number
  serverId: number
  nick: string
  sex: number
  headId: number
  headKuang: number
  level: number
  fight: number
  gate: number
  // Floors of the tower and the secret realm.
  tower: number
  realm: number
  shapeId: number
  wingId: number
  mountId: number
  /** Between 0 and 1: how far ahead of the others in everything else. */
  zeal: number
}

const COUNT = 60
/** Their ids begin here on each server; those of players lie below. */
const FIRST_ID = 90_001
const FIRST = ['云', '星', '夜', '风', '雪', '月', '晨', '霜', '青', '赤', '墨', '琉']
const SECOND = ['影', '歌', '语', '行者', '之翼', '小鹿', '猎手', '旅人', '骑士', '喵喵', '糖果', '舞者']

const known = new Map<number, Neighbour[]>()

/** The strongest first. */
export function neighboursOf(serverId: number): readonly Neighbour[] {
  let people = known.get(serverId)
  if (!people) {
    const random = seeded(serverId)
    people = Array.from({ length: COUNT }, (_, i) => neighbour(serverId, i, random))
    known.set(serverId, people)
  }
  return people
}

export const neighbourOf = (player: Player, id: number): Neighbour | undefined =>
  neighboursOf(player.serverId).find(one => one.id === id)

/** When somebody was there last, in seconds; 0 = is there now. */
export const lastSeen = ({ zeal }: Pick<Neighbour, 'zeal'>, seconds: number): number =>
  zeal > 0.7 ? 0 : seconds - Math.round((1 - zeal) * 3 * DAY_SEC)

function neighbour(serverId: number, i: number, random: () => number): Neighbour {
  const look = (type: number) =>
    Number(
      oneOf(
        random,
        configHub.roleShapeTemplateList.getAllByTypeList(type).map(row => row.id),
      ) ?? 0,
    )
  const strength = 1 - i / COUNT
  const gate = Math.round(25 + 355 * strength)
  const zeal = random()
  return {
    id: serverId * 100_000 + FIRST_ID + i,
    serverId,
    nick: `${oneOf(random, FIRST)}${oneOf(random, SECOND)}`,
    sex: 1 + Math.floor(random() * 2),
    headId: look(ShapeType.head),
    headKuang: look(ShapeType.headKuang),
    shapeId: look(ShapeType.shape),
    wingId: look(ShapeType.wing),
    mountId: look(ShapeType.mount),
    level: Math.min(Math.ceil((gate / 3) ** 2), AWAKENING_LEVEL),
    fight: Math.round(configHub.monsterTemplateList.getFight(gate) * (1 + zeal / 100)),
    gate,
    zeal,
    tower: Math.round(gate * (0.2 + zeal * 0.6)),
    realm: Math.round(gate * (0.1 + zeal * 0.5)),
  }
}
