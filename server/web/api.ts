import description from '../../package.json' with { type: 'json' }
import { profile } from '../features/profile/player'
import type { Realm } from '../realm'
import { type Handler, hostOf, markBrowser, readBody, sendJson } from './http'
import { type Cashier, payReports } from './payReports'
import { ageNotice, agreement, notice, privacy } from './texts'

export interface Api extends Cashier {
  realm: Realm
  /** The game server's address for players, where another server stands before this one and encrypts: `game.example.com:8443`. */
  publicAddress?: string
}

/** For entries that operators can switch on and off, the list has their id as key. */
const entry = (type: number, info: string) => ({ type: String(type), is_on: '1', info })

/** The servers on which the account has roles, the last one entered first. */
const rolesOf = ({ game, realm }: Api, account: string) =>
  game.players
    .filter(player => player.account === account)
    .map(player => ({ serverId: player.serverId, ...profile(player) }))
    .sort((a, b) => b.lastLogin - a.lastLogin)
    .map(role => ({
      aid: realm.areaOf(role.serverId)?.id,
      sid: role.serverId,
      lv: role.level,
      combat: role.fight,
      nick_name: role.nick,
      photo_id: role.headId,
      photo_type: role.headKuang,
    }))

/** All areas with their servers. */
function serverList(api: Api, account: string, host: string) {
  const { realm } = api
  const address = api.publicAddress ?? (/:\d+$/.test(host) ? host : `${host}:80`)
  const areas = realm.areas.map(area => [
    area.id,
    {
      ai: { st: '1', pre: '', suf: '', name: area.name, msg: '', p: '1' },
      sl: area.servers.map(server => ({
        sid: server.id,
        tt: server.name,
        msg: '',
        open_ut: String(realm.openTime(server.id)),
        st: String(server.state),
        p: '1',
        ip: address,
        lt: 1,
      })),
    },
  ])
  return { asl: Object.fromEntries(areas), st: realm.clock.seconds, ls: rolesOf(api, account) }
}

export function apiRoutes(api: Api): Record<string, Handler> {
  const { game, realm, publicAddress } = api
  return {
    'GET /api/check_ver.php'(request, response) {
      const base = publicAddress ? `https://${publicAddress.replace(/:\d+$/, '')}` : `http://${hostOf(request)}`
      markBrowser(request, response)
      sendJson(response, { isShenhe: '0', configUrl: base, adminUrl: base, cdn: `${base}/` })
    },
    'GET /game/api/get_agent_info.php'(_, response, query) {
      const agent = query.get('agent_id')
      const data =
        agent === null
          ? { 1: `版本 ${description.version}`, 102: entry(102, ageNotice), 101: entry(101, '') }
          : { [agent]: { 2: agreement, 3: privacy }, 0: { 116: entry(116, '服务器正在维护，请稍后再来。') } }
      sendJson(response, { rs: 1, data })
    },
    'GET /game/login.php'(request, response, query) {
      const account = query.get('uid') ?? ''
      if (!/^[\w.-]{1,40}$/.test(account)) {
        sendJson(response, { rs: 0 })
        return
      }
      const { userName, time, sign } = realm.logIn(account)
      const data = { time, sign, un: userName, aid: 100, im: '1', md: 0, ostr: '', invite_user: 0, invite_server: 0 }
      sendJson(response, { rs: 1, data: { ...data, ...serverList(api, userName, hostOf(request)) } })
    },
    'GET /game/api/get_server.php'(request, response, query) {
      sendJson(response, { rs: 1, data: serverList(api, query.get('user_name') ?? '', hostOf(request)) })
    },
    'GET /game/api/get_notice.php'(_, response) {
      sendJson(response, { notice: [notice], last_login: 1 })
    },
    'GET /game/api/last_login_server.php'(_, response) {
      response.end('ok') // The game server knows its own roles, so this report is ignored.
    },
    'POST /game/api/pay.php': payReports(api),
    async 'POST /api/client_error_api.php'(request, response) {
      const body = await readBody(request)
      const report = new URLSearchParams(body ?? '')
      game.log(
        body === null
          ? 'a client error too long to read'
          : `client error of player ${report.get('id')}: ${report.get('content')}`,
      )
      response.writeHead(body === null ? 413 : 200).end()
    },
    async 'POST /api/tl_client.php'(request, response) {
      // Nothing of the log is kept, since anybody can send one.
      await readBody(request)
      game.log('a client has sent its log')
      response.end()
    },
  }
}
