import { setFields } from '#core/record'
import type { ServerAreaInfo } from './serverAreaInfo'
import type { RoleData, ServerData } from './serverData'

const ServerState = { recommended: 3, maintenance: 5, willOpen: 6 } as const

/** A game server as the account sees it, with its role there if it has one. */
export class ServerItemInfo {
  id = 0
  title = ''
  state = 0
  /** Purchases are refused where this is off. */
  isPay = false
  canLogin = true
  /** Chosen by default, not by the player. */
  isLastServer = false
  msg = ''
  /** Seconds; nothing when the server was listed without it. */
  openTime?: number
  ip?: string
  port?: number

  isHadPlayer = false
  level = 0
  fight = 0
  nick = ''
  headId = 0
  headType = 0

  constructor(public area: ServerAreaInfo) {}

  parse(data: ServerData): void {
    const { area } = this
    this.id = Number(data.sid)
    this.title = data.tt
    this.msg = data.msg || area.msg
    if (data.open_ut) this.openTime = Number(data.open_ut)
    if (!this.openTime)
      console.error('!!!ERROR!!!开服时间格式错误,需要使用时间戳 = ', this.id, this.title, data.open_time, data.open_ut)
    this.state = Number(data.st ?? 0) || area.state
    this.isPay = data.p == null ? area.isPay : String(data.p) === '1'
    const address = data.ip?.split(':') ?? []
    if (address.length === 2) {
      this.ip = address[0]
      this.port = Number.parseInt(address[1], 10)
    }
    this.canLogin = Number(data.lt ?? 1) === 1
  }

  /** Makes this the record of a role on a listed server, which learns of the role, too. */
  parseHad(data: RoleData, listed: ServerItemInfo): void {
    const role = {
      isHadPlayer: true,
      id: Number(data.sid),
      level: Number(data.lv),
      fight: Number(data.combat),
      nick: data.nick_name,
      headId: Number(data.photo_id),
      headType: Number(data.photo_type),
    }
    setFields(this as ServerItemInfo, role)
    setFields(listed, role)
    const { title, state, ip, port, openTime, msg, isPay } = listed
    setFields(this as ServerItemInfo, { title, state, ip, port, openTime, msg, isPay })
  }

  get name(): string {
    return this.title
  }

  /** A server may be closed to new players only. */
  isCanLogin = () => this.canLogin || this.isHadPlayer
  isCanEnter = () => !this.isMaintenance() && !this.getIsWillOpen()
  isMaintenance = () => this.state === ServerState.maintenance
  getIsWillOpen = () => this.state === ServerState.willOpen
  isRecommend = () => this.state === ServerState.recommended
  getOpenTime = () => this.openTime
}
