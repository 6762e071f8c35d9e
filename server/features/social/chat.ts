import * as M from '#features/social/chat/messages'
import { type Feature, on, playerState } from '../../game/feature'
import type { GameServer } from '../../game/gameServer'
import type { Player } from '../../game/player'
import { profile } from '../profile/player'
import { clubIdOf, rankedClubs } from './clubs'
import { neighboursOf } from './neighbours'

const [WORLD, CLUB] = [1, 2]
const CHANNELS = [WORLD, CLUB]
const [COMMON, RECRUIT] = [1, 3]
/** What a club writes that looks for members: its level, how many they are, and its id. */
const RECRUIT_TEXT = 10000649
const PAGE = 20
const KEPT = 200
const LONGEST = 200
const MOST_UNREAD = 99

type Line = Parameters<typeof M.ChatLinesMessage.write>[1]['lines'][number]

/** What was said since the server started, by room, the newest last. */
const rooms = new WeakMap<GameServer, Map<string, Line[]>>()

const SMALL_TALK = [
  '大家好呀！',
  '今天孵到一个神话神器，开心~',
  '有人一起打公会首领吗？',
  '求推荐一套新手阵容',
  '竞技场好激烈，差一点就赢了。',
  '逗猫真的会上瘾……',
]

const state = playerState('chat', () => ({
  /** The channel whose list is open. */
  open: 0,
  unread: {} as Record<number, number>,
}))

/** All players of a server share the world; only members share a club. */
const roomOf = (player: Player, channel: number): string =>
  channel === WORLD ? `world ${player.serverId}` : `club ${clubIdOf(player)}`

function linesOf(player: Player, channel: number): Line[] {
  const known = rooms.get(player.server) ?? new Map<string, Line[]>()
  rooms.set(player.server, known)
  const room = roomOf(player, channel)
  const lines = known.get(room) ?? (channel === WORLD ? smallTalk(player) : [])
  known.set(room, lines)
  return lines
}

function smallTalk(player: Player): Line[] {
  const { serverId, server } = player
  const lines = SMALL_TALK.map((messageContent, i) => {
    const one = neighboursOf(serverId)[i * 7]
    return {
      type: COMMON,
      serverId,
      senderId: one.id,
      name: one.nick,
      senderLv: one.level,
      senderSex: one.sex,
      senderHead: one.headId,
      senderFrame: one.headKuang,
      chenghaoId: 0,
      messageContent,
      sendTime: server.clock.now - (SMALL_TALK.length - i) * 240_000,
    }
  })
  const [{ id, lv, memCount, iconBiaoZi, iconBg }] = rankedClubs(player)
  const recruit = {
    type: RECRUIT,
    senderHead: iconBiaoZi,
    senderFrame: iconBg,
    sendTime: server.clock.now - 60_000,
    messageContent: [RECRUIT_TEXT, lv, memCount, id].join('|'),
  }
  return [...lines, { ...lines[0], ...recruit }]
}

function say(player: Player, channel: number, text: string): void {
  const { nick, level, sex, headId, headKuang } = profile(player)
  const line: Line = {
    type: COMMON,
    serverId: player.serverId,
    senderId: player.id,
    name: nick,
    senderLv: level,
    senderSex: sex,
    senderHead: headId,
    senderFrame: headKuang,
    chenghaoId: 0,
    messageContent: text,
    sendTime: player.server.clock.now,
  }
  const lines = linesOf(player, channel)
  lines.push(line)
  lines.splice(0, lines.length - KEPT)
  const room = roomOf(player, channel)
  for (const other of player.server.online) if (roomOf(other, channel) === room) hear(other, channel, line)
}

function hear(player: Player, channel: number, line: Line): void {
  const { open, unread } = state(player)
  player.send(M.ChatLinesMessage, { channel, lines: [line] })
  if (open === channel) return
  unread[channel] = Math.min((unread[channel] ?? 0) + 1, MOST_UNREAD)
  tellUnread(player)
}

const tellUnread = (player: Player) =>
  player.send(M.ChatUnreadMessage, {
    counts: CHANNELS.map(channel => ({ channel, count: state(player).unread[channel] ?? 0 })),
  })

const tellPage = (player: Player, channel: number, before: number) =>
  player.send(M.ChatLinesMessage, {
    channel,
    lines: linesOf(player, channel)
      .filter(line => !before || line.sendTime < before)
      .slice(-PAGE),
  })

export const chat: Feature = {
  login: {
    social(player) {
      state(player).open = 0
      for (const channel of CHANNELS) tellPage(player, channel, 0)
      tellUnread(player)
    },
  },
  requests: [
    on(M.ChatPageRequest, (player, { channel, isOpen, time }) => {
      if (!CHANNELS.includes(channel)) return
      const own = state(player)
      own.open = isOpen ? channel : 0
      if (!isOpen) return
      own.unread[channel] = 0
      tellUnread(player)
      tellPage(player, channel, time)
    }),
    on(M.ChatSendRequest, (player, { channel, type, text }) => {
      if (!CHANNELS.includes(channel) || type !== COMMON || !text || [...text].length > LONGEST) return
      if (channel === WORLD || clubIdOf(player)) say(player, channel, text)
    }),
  ],
}
