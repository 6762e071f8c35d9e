import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { UIConst } from '#config/panels/uiConst'
import { MINUTE_SEC } from '#core/time/durations'
import { NewsTickerMessage } from '#net/messages'
import type { Feature } from '../../game/feature'
import type { Player } from '../../game/player'
import { profile } from '../profile/player'
import { neighboursOf } from '../social/neighbours'

/** Heroes of this quality and above are announced. */
const RARE = 5
const NEIGHBOUR_INTERVAL = 3 * MINUTE_SEC
const DEEDS = ['在许愿池中召唤到了传说英雄！', '在决斗场取得了十连胜！', '孵出了一件神话神器！', '刷新了地下迷宫的最高纪录！']

const tell = (player: Player, text: string) => player.send(NewsTickerMessage, { kind: 1, first: 0, text })

/** News are rich text, so characters that could start a tag are removed from the nick. */
const praise = (nick: string, deed: string) => `恭喜${UIConst.getColorString(nick.replaceAll('<', '&lt;'), '#ffe25e')}${deed}`

/** Announces a rare new hero to all players of the server. */
export function announceHero(player: Player, role: RoleTemplateInfo): void {
  if (role.quality < RARE || !player.link) return
  const text = praise(profile(player).nick, `获得了英雄「${role.name}」！`)
  for (const listener of player.server.online) if (listener.serverId === player.serverId) tell(listener, text)
}

function tellOfNeighbour(player: Player): void {
  const turn = Math.floor(player.server.clock.seconds / NEIGHBOUR_INTERVAL)
  const neighbours = neighboursOf(player)
  tell(player, praise(neighbours[turn % neighbours.length].nick, DEEDS[turn % DEEDS.length]))
}

/** Seconds since the last news about a neighbour. */
const quiet = new WeakMap<Player, number>()

export const news: Feature = {
  tick(player) {
    const seconds = ((quiet.get(player) ?? 0) + 1) % NEIGHBOUR_INTERVAL
    quiet.set(player, seconds)
    if (seconds === 0) tellOfNeighbour(player)
  },
  commands: {
    news: (player, { text }) => (text ? tell(player, String(text)) : tellOfNeighbour(player)),
  },
}
