import { runFight } from '#battle/fight/fight'
import type { FightResult, FightSetup, MemberResult } from '#battle/fight/fightSetup'
import { type Recording, recordFight } from '#battle/replay/fightRecorder'
import * as M from '#battle/replay/messages'
import { VideoConst } from '#battle/replay/videoConst.table'
import { playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import type { Owner, Side } from './sides'

export interface FightOrder {
  /** A replay type of `VideoConst`. */
  readonly type: number
  /** The floor, copy or boss that is fought for. */
  readonly gateId?: number
  readonly own: Side
  readonly enemy: Side
  /** Random if left out. */
  readonly seed?: number
  /** The player does not watch the replay, so it is only stored. */
  readonly isSkipped?: boolean
  /** The client is told that the fight was won, whatever the result. */
  readonly countsAsWon?: boolean
}

interface Fought extends FightResult {
  readonly videoId: number
}

interface ReplayHead {
  readonly videoId: number
  readonly type: number
  readonly gateId: number
  readonly isWin: boolean
}

interface ReplaySetup extends FightSetup {
  readonly own: Side
  readonly enemy: Side
}

export interface Replay extends ReplayHead, ReplaySetup {}

/** Replays kept for each player, and how many of them may be of fights that no log lists. */
const KEPT = { all: 80, unlisted: 30 }
/** The kinds that a player's logs list. He may watch them a day later, after many other fights. */
const LISTED: readonly number[] = [
  VideoConst.Video_Type2,
  VideoConst.Video_Type8,
  VideoConst.Video_Type11,
  VideoConst.Video_Type12,
]
/** A replay id is the player's id times this number, plus a counter. */
const IDS_A_PLAYER = 1_000_000
/** Power ratios that are tried in turn until the fight has the result that a developer command has set. */
const HANDICAPS = [1.1, 1.3, 2, 10, 1e3, 1e6, 1e9]

const state = playerState('fights', () => ({
  count: 0,
  replays: [] as ReplayHead[],
  /** The next `times` fights end with the result `isWin`. */
  rigged: { times: 0, isWin: false },
}))

/**
 * The set-ups of the replays, as texts by video id. The same set-up always gives the same fight, so the replay is recorded again
 * on request. They are most of what the server saves, and lists of all players' replays don't need them.
 */
const setupsOf = playerState('replays', () => ({}) as Record<number, string>)

export const replaysOf = (player: Player): readonly ReplayHead[] => state(player).replays

/** Players may watch all replays, since logs and chat messages refer to those of other players. */
export function findReplay({ server }: Player, videoId: number): Replay | undefined {
  const fighter = server.byId(Math.floor(videoId / IDS_A_PLAYER))
  const head = fighter && replaysOf(fighter).find(replay => replay.videoId === videoId)
  return head && { ...head, ...(JSON.parse(setupsOf(fighter)[videoId]) as ReplaySetup) }
}

function keptOf(replays: readonly ReplayHead[]): ReplayHead[] {
  let unlisted = 0
  return replays.filter(({ type }) => LISTED.includes(type) || ++unlisted <= KEPT.unlisted).slice(0, KEPT.all)
}

/**
 * Runs the fight of any mode and sends statistics and replay. The mode sends its own result afterwards, since the client chooses
 * the map by the progress before the fight. Powers are only compared if both sides have one.
 */
export function fightAndRecord(
  player: Player,
  { type, gateId = 0, own, enemy, seed, isSkipped, countsAsWon }: FightOrder,
): Fought {
  const fights = state(player)
  const drawn = { own, enemy, seed: seed ?? Math.floor(player.server.random() * 2 ** 31) }
  const fair = own.power && enemy.power ? drawn : withPowers(drawn, 1, 1)
  const setup = fights.rigged.times > 0 ? rigged(fair, fights.rigged.isWin) : fair
  fights.rigged.times = Math.max(fights.rigged.times - 1, 0)

  const recording = recordFight(setup)
  const videoId = player.id * IDS_A_PLAYER + (++fights.count % IDS_A_PLAYER)
  const head = { videoId, type, gateId, isWin: countsAsWon || recording.result.isWin }
  fights.replays = keptOf([head, ...fights.replays])
  const setups = setupsOf(player)
  setups[videoId] = JSON.stringify(setup)
  for (const id of Object.keys(setups).map(Number)) if (!fights.replays.some(replay => replay.videoId === id)) delete setups[id]
  if (!isSkipped) sendReplay(player, { ...head, ...setup }, true, recording)
  return { ...recording.result, videoId }
}

// Fights with a preset result

const withPowers = (setup: ReplaySetup, ownPower: number, enemyPower: number): ReplaySetup => ({
  ...setup,
  own: { ...setup.own, power: ownPower },
  enemy: { ...setup.enemy, power: enemyPower },
})

/** A set-up with the wanted result. It is still a real fight, in which the winner gets just enough more power. */
function rigged(fair: ReplaySetup, isWin: boolean): ReplaySetup {
  const setups = [fair, ...HANDICAPS.map(ratio => (isWin ? withPowers(fair, ratio, 1) : withPowers(fair, 1, ratio)))]
  return setups.find(setup => runFight(setup).isWin === isWin) ?? fair
}

export function rigFights(player: Player, isWin: boolean, times = 1): void {
  state(player).rigged = { isWin, times }
}

// Messages to the client

const shownPlayers = (first: Owner, second: Owner) => ({
  playerNick1: first.nick,
  playerHead1: first.headId,
  playerSex1: first.sex,
  playerHeadFrame1: first.headKuang,
  playerNick2: second.nick,
  playerHead2: second.headId,
  playerSex2: second.sex,
  playerHeadFrame2: second.headKuang,
})

const statisticsOf = (team: readonly MemberResult[]) =>
  team.map(({ member, hurtValue, cureValue, behitValue, isAlive }) => ({
    templateId: member.skinId || member.templateId,
    starCount: member.star,
    stage: member.stage,
    // Monsters have none, and their cells then show none.
    level: member.level ?? 0,
    place: member.place,
    hurtValue: Math.round(hurtValue),
    cureValue: Math.round(cureValue),
    behitValue: Math.round(behitValue),
    isAlive,
  }))

export const detailOf = ({ videoId, own, enemy, isWin }: Replay, result: FightResult, battleIndex = 1) => ({
  battleIndex,
  videoId,
  canPlay: true,
  isWin,
  passTime: Math.ceil(result.time / 1000),
  ...shownPlayers(own.owner, enemy.owner),
  elfIDList1: [...(own.elves ?? [])],
  elfIDList2: [...(enemy.elves ?? [])],
  playerList1: statisticsOf(result.own),
  playerList2: statisticsOf(result.enemy),
})

/**
 * Whether a stored fight has another winner when it is fought again, since the tables have changed. A boss's fight counts as
 * won however it ends.
 */
export const hasExpired = ({ type, isWin }: ReplayHead, result: FightResult): boolean =>
  result.isWin !== isWin && !VideoConst.showVideoBoss(type) && type !== VideoConst.Video_Type7

/** The statistics are sent first, since only they contain the winner. */
export function sendReplay(player: Player, replay: Replay, isFresh: boolean, recording: Recording): void {
  const { type, gateId, videoId, own, enemy } = replay
  const { result, frames, fightList1, fightList2 } = recording
  player.send(M.BattleResultDetailMessage, { type, gateId, fights: [detailOf(replay, result)] })
  player.send(M.BattleVideoStartMessage, { type, gateId, videoId, isFresh, ...shownPlayers(own.owner, enemy.owner) })
  const size = VideoConst.Package_Frame_Count
  for (let from = 0; from === 0 || from < frames.length; from += size) {
    const teams = from === 0 ? { hasTeams: 1, fightList1, fightList2 } : { hasTeams: 0 }
    const isLast = from + size >= frames.length
    player.send(M.BattleVideoDataMessage, { videoId, ...teams, isLast, frames: frames.slice(from, from + size) })
  }
}
