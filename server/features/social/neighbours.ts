import { oneOf, seeded } from '#core/math/random'
import { DAY_SEC } from '#core/time/durations'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { configHub } from '#hubs'
import { AWAKENING_LEVEL } from '#state/heroInfoList'
import { firstIdOf, type Player } from '../../game/player'
import type { Realm } from '../../realm'
import { stageFor } from '../heroes/roster'

/** A simulated player, who appears in rankings, chats and defends. `neighbourTeam` returns the heroes. */
export interface Neighbour {
  id: number
  /** Clients recognise a robot by its low id and open no profile for it. */
  isRobot: boolean
  serverId: number
  nick: string
  sex: number
  headId: number
  headKuang: number
  level: number
  stage: number
  fight: number
  vipLevel: number
  titleLv: number
  /** The worn honorific title, 0 for none. */
  chenghaoId: number
  gate: number
  // Floors of the tower and the secret realm.
  tower: number
  realm: number
  shapeId: number
  wingId: number
  mountId: number
  /** 1 for the strongest neighbour, near 0 for the weakest. */
  strength: number
  /** Between 0 and 1: how active the neighbour is, which decides the progress in everything except power. */
  zeal: number
}

/** Number of normal neighbours, which is enough for the longest ladder, and of robots, which are the weakest. */
const [PLAYERS, ROBOTS] = [104, 6]
/** The power of the weakest robots. They stay beginners, so that there is somebody whom a new player can beat. */
const BEGINNERS = [5900, 5100, 4400, 3700, 3000, 2400]
/** Offset of the neighbours' ids from the first id of a server. Ids of real accounts are lower. */
const ID_OFFSET = 90_001
const FIRST = ['云', '星', '夜', '风', '雪', '月', '晨', '霜', '青', '赤', '墨', '琉', '南山', '半夏', '橘子味的', '爱睡觉的']
const SECOND = ['影', '歌', '语', '行者', '之翼', '小鹿', '猎手', '旅人', '骑士', '喵喵', '糖果', '舞者', '团子', '法师']
/** Neighbours with at least this strength wear such a look. */
const WORN_FROM = { wing: 0.25, mount: 0.1, honorific: 0.3 }

/** The first three of a server, or of all, are shown side by side in rankings, so each wears different looks. */
const PODIUM = 3

/** Part of its gate by which each neighbour gets on in a day. */
const PROGRESS = 0.02

type Gathering = { day: number; all: readonly Neighbour[] }
/** The neighbours of the last two days, by server. At midnight each player needs those of both days. */
const gatherings = new WeakMap<Realm, Map<number, Gathering[]>>()

/**
 * All neighbours on a server, by default the player's own, the strongest first. They get on from day to day; at the end of a
 * day, a player is still ranked among those of that day.
 */
export function neighboursOf(player: Player, serverId = player.serverId): readonly Neighbour[] {
  const { day } = player
  const { realm } = player.server
  const servers = gatherings.get(realm) ?? new Map<number, Gathering[]>()
  gatherings.set(realm, servers)
  const last = servers.get(serverId) ?? []
  const sameDay = last.find(gathering => gathering.day === day)
  if (sameDay) return sameDay.all
  const neighbours = makeAll(serverId, day - realm.firstDay)
  servers.set(serverId, [{ day, all: neighbours }, ...last.slice(0, 1)])
  return neighbours
}

function makeAll(serverId: number, age: number): Neighbour[] {
  const random = seeded(serverId)
  const nicks = new Set<string>()
  function newNick(): string {
    const nick = oneOf(random, FIRST) + oneOf(random, SECOND)
    if (nicks.has(nick)) return newNick()
    nicks.add(nick)
    return nick
  }
  const names = Array.from({ length: PLAYERS + ROBOTS }, newNick)
  const neighbours = names.map((nick, i) => neighbour(serverId, i, nick, age, random))
  const beginner = (fight: number, i: number) => ({ ...neighbour(serverId, names.length + i, newNick(), 0, random), fight })
  return [...neighbours, ...BEGINNERS.map(beginner)]
}

/** Neighbours who chat, make friends and join clubs: all except the robots. */
export const sociableOf = (player: Player, serverId?: number): readonly Neighbour[] =>
  neighboursOf(player, serverId).slice(0, PLAYERS)

export const neighbourOf = (player: Player, id: number): Neighbour | undefined =>
  neighboursOf(player).find(person => person.id === id)

/** When a neighbour was last online, in seconds; 0 = online now. */
export const lastSeen = ({ zeal }: Pick<Neighbour, 'zeal'>, seconds: number): number =>
  zeal > 0.7 ? 0 : seconds - Math.round((1 - zeal) * 3 * DAY_SEC)

/** The entry at a position between 0 and 1 of a list that is sorted from the worst to the best. */
export const atShare = <T>(list: readonly T[], share: number): T | undefined =>
  list[Math.min(Math.floor(share * list.length), list.length - 1)]

function neighbour(serverId: number, i: number, nick: string, age: number, random: () => number): Neighbour {
  const { roleShapeTemplateList: looks, titleTemplateList: titles, chenghaoTemplateList: honorifics } = configHub
  const isRobot = i >= PLAYERS
  const strength = Math.max(1 - i / (PLAYERS + ROBOTS), 0)
  const gate = Math.min(Math.round((25 + 355 * strength) * (1 + PROGRESS * age)), configHub.mainBattleTemplateList.MaxGateId)
  const level = Math.min(Math.ceil((gate / 3) ** 2), AWAKENING_LEVEL)
  const zeal = random()
  const tower = Math.round(gate * (0.2 + zeal * 0.6))
  const earned = (rows: readonly { id: number }[]) => {
    const drawn = atShare(rows, strength * (0.4 + 0.6 * random()))
    return (i < PODIUM ? (rows.at(-1 - ((i + serverId - 1) % PODIUM)) ?? drawn) : drawn)?.id ?? 0
  }
  return {
    id: (isRobot ? 0 : firstIdOf(serverId)) + ID_OFFSET + i,
    isRobot,
    serverId,
    nick,
    sex: 1 + Math.floor(random() * 2),
    headId:
      oneOf(
        random,
        looks.getAll().filter(look => look.type === ShapeType.head),
      )?.id ?? 0,
    headKuang: earned(looks.getAllByTypeList(ShapeType.headKuang)),
    shapeId: earned(looks.getAllByTypeList(ShapeType.shape)),
    wingId: strength > WORN_FROM.wing ? earned(looks.getAllByTypeList(ShapeType.wing)) : 0,
    mountId: strength > WORN_FROM.mount ? earned(looks.getAllByTypeList(ShapeType.mount)) : 0,
    level,
    stage: stageFor(level),
    fight: Math.round(configHub.monsterTemplateList.getFight(gate) * (1 + zeal / 100)),
    vipLevel: Math.floor(strength * (3 + zeal * 7)),
    titleLv: isRobot ? 0 : (titles.getAll().findLast(row => row.needTower <= tower)?.level ?? 0),
    chenghaoId: strength > WORN_FROM.honorific && zeal > 0.2 ? earned(honorifics.getAll()) : 0,
    gate,
    tower,
    realm: Math.round(gate * (0.1 + zeal * 0.5)),
    strength,
    zeal,
  }
}
