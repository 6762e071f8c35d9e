import { attempt } from '#core/errorHook'
import type { AreaData, RoleData, ServerData } from './serverData'
import { ServerItemInfo } from './serverItemInfo'

type Order = (a: ServerItemInfo, b: ServerItemInfo) => number

/** A named group of servers: an area, or one that the client puts together itself. */
export class ServerAreaInfo {
  state = 0
  isPay = false
  needSort = true
  list: ServerItemInfo[] = []
  /** Address pattern; servers bring whole addresses. */
  url = ''
  name = ''
  msg = ''
  /** The only server about to open that is shown. */
  willOpenServerItemInfo: ServerItemInfo | null = null

  readonly sortFunc: Order = (a, b) => a.id - b.id
  readonly sortFunc2: Order = (a, b) => b.id - a.id

  constructor(public id = 0) {}

  parse({ ai, sl }: AreaData): void {
    this.state = Number(ai.st ?? 0)
    this.url = `${ai.pre ?? ''}{0}${ai.suf ?? ''}`
    this.name = ai.name ?? ''
    this.msg = ai.msg ?? ''
    this.isPay = String(ai.p) === '1'
    for (const server of [sl ?? []].flat()) attempt(() => this.parseOne(server))
    this.list.sort(this.sortFunc)
    if (this.willOpenServerItemInfo) this.list.unshift(this.willOpenServerItemInfo)
  }

  parseOne(data: ServerData): void {
    const listed = this.getInfo(Number(data.sid))
    const server = listed ?? new ServerItemInfo(this)
    server.parse(data)
    if (!server.getIsWillOpen()) {
      if (!listed) this.list.push(server)
      return
    }
    const shown = this.willOpenServerItemInfo
    const sooner = (server.openTime ?? 0) - (shown?.openTime ?? 0) || server.id - (shown?.id ?? 0)
    if (!shown || sooner < 0) this.willOpenServerItemInfo = server
  }

  getInfo(serverId: number): ServerItemInfo | null {
    return (serverId && this.list.find(server => server.id === serverId)) || null
  }

  getNew(): ServerItemInfo | null {
    return this.list[0] ?? null
  }

  getRecommendList(): ServerItemInfo[] {
    return this.list.filter(server => server.isRecommend())
  }

  /** The server that opened last. */
  getNewOpenServerItem(): ServerItemInfo | null {
    return newest(this.list.filter(server => !server.getIsWillOpen()))
  }

  /** Adds a role of the account on a listed server. */
  parseHad(data: RoleData, listed: ServerItemInfo): ServerItemInfo {
    let role = this.getInfo(Number(data.sid))
    if (!role) {
      role = new ServerItemInfo(this)
      this.list.push(role)
    }
    role.parseHad(data, listed)
    return role
  }
}

/** The server that opened last; of several equal ones, the first. */
export const newest = (servers: readonly ServerItemInfo[]): ServerItemInfo | null =>
  servers.reduce<ServerItemInfo | null>(
    (last, server) => (last && (server.openTime ?? 0) <= (last.openTime ?? 0) ? last : server),
    null,
  )
