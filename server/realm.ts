import { randomBytes } from 'node:crypto'
import type { Clock } from './game/clock'
import { isSigned, signature } from './signature'

interface ServerEntry {
  id: number
  name: string
  /** Days between the opening of the game server and the first start that knows it. */
  age: number
  /** 3 = recommended, 5 = maintenance, 6 = opens soon, others = open. */
  state: number
}

export interface Area {
  id: number
  name: string
  servers: ServerEntry[]
}

const areas: Area[] = [
  {
    id: 1,
    name: '晨曦大陆',
    servers: [
      { id: 1, name: '初阳原野', age: 30, state: 1 },
      { id: 2, name: '风语峡谷', age: 16, state: 1 },
      { id: 3, name: '落星湖', age: 9, state: 5 },
    ],
  },
  {
    id: 2,
    name: '霜月群岛',
    servers: [
      { id: 11, name: '银霜港', age: 0, state: 1 },
      { id: 12, name: '极光岬', age: 0, state: 3 },
      { id: 13, name: '暮雪城', age: -2, state: 6 },
    ],
  },
]

interface Credentials {
  userName: string
  time: number
  sign: string
}

/** Prefix of names created by the account log-in. The game server accepts them only with their signature. */
const SIGNED = 'live_'
const LONGEST_NAME = 100

const servers = new Map(areas.flatMap(area => area.servers).map(server => [server.id, server]))

/** By server id, see `Clock.day`. */
export type OpeningDays = Readonly<Record<number, number>>
/** The hour at which they open. */
const OPENS_AT = 10

/** Returns the opening days for a first start on this day. */
const openingDays = (firstDay: number): OpeningDays =>
  Object.fromEntries(Array.from(servers.values(), ({ id, age }) => [id, firstDay - age]))

/** Data shared by the web servers and the game server: the list of game servers, and the logged-in accounts. */
export class Realm {
  readonly areas = areas

  /** The opening day of each server. It is saved: a server keeps its age in another time zone and after a change above. */
  readonly openedOn: OpeningDays

  constructor(
    readonly clock: Clock,
    /** Time of the first start in milliseconds. */
    readonly started = clock.now,
    private readonly secret = randomBytes(32).toString('hex'),
    openedOn: OpeningDays = {},
  ) {
    this.openedOn = { ...openingDays(clock.day), ...openedOn }
  }

  /** What is saved. */
  toJSON() {
    const { started, secret, openedOn } = this
    return { started, secret, openedOn }
  }

  server(id: number): ServerEntry | undefined {
    return servers.get(id)
  }

  areaOf(serverId: number): Area | undefined {
    return areas.find(area => area.servers.some(server => server.id === serverId))
  }

  /** In seconds. */
  openTime(serverId: number): number {
    return this.clock.at(OPENS_AT, this.openedOn[serverId] - this.clock.day)
  }

  /** The day of the first start, see `Clock.day`. */
  get firstDay(): number {
    return this.clock.dayOf(this.started)
  }

  /** Today's number if the day of a time in seconds is day 1. */
  dayOf(seconds: number): number {
    return this.clock.day - this.clock.dayOf(seconds * 1000) + 1
  }

  canEnter(server: ServerEntry): boolean {
    return server.state !== 5 && server.state !== 6
  }

  /** The name under which an account of the platform plays. */
  userNameOf(account: string): string {
    return SIGNED + account
  }

  logIn(account: string): Credentials {
    const userName = this.userNameOf(account)
    const time = this.clock.seconds
    return { userName, time, sign: signature(this.secret, signedText(userName, time)) }
  }

  /** Whether the credentials are valid. Accounts of test builds have none and are always accepted. */
  knows({ userName, time, sign }: Credentials): boolean {
    if (userName === '' || userName.length > LONGEST_NAME) return false
    return !userName.startsWith(SIGNED) || isSigned(this.secret, signedText(userName, time), sign)
  }
}

const signedText = (userName: string, time: number) => `${userName}\n${time}`
