import { type TemplateListName, templateListNames } from '#config/templates/templateLists.table'
import type { SampleTable } from '#content/tables/sample'
import { sampleTables, tableFile } from '#content/tables/write'
import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Infer, Message } from '#core/binary/layout'
import { seeded } from '#core/math/random'
import { ActivityTypeId } from '#features/activities/week/activityTypeId.table'
import { configHub } from '#hubs'
import { AccountLoginRequest } from '#net/messages'
import { noon } from '#testing/noon'
import type { Amount } from './features/gear/bag'
import type { GameServer } from './game/gameServer'
import type { Player } from './game/player'
import { cutFrames, type Frame, frameOf } from './game/wire'
import { publishTables } from './tables'
import { createWorld, type WorldOptions } from './world'

export { noon }

export type Tables = Partial<Record<TemplateListName, SampleTable>>

let written: Promise<Uint8Array> | undefined

/** All sample tables as the file that clients load, created once. */
export function sampleFile(): Promise<Uint8Array> {
  written ??= Promise.resolve(tableFile(sampleTables()))
  return written
}

/** A world with stopped time and repeatable random numbers. It uses the given tables, or all samples. */
export async function testWorld({ tables, ...options }: WorldOptions & { tables?: Tables } = {}) {
  const names = Object.entries(templateListNames)
  const given = new Map(names.flatMap(([id, name]) => (tables?.[name] ? [[Number(id), tables[name]]] : [])))
  publishTables(tables ? tableFile(given) : await sampleFile())
  const lines: string[] = []
  const world = createWorld({ now: () => noon, random: seeded(1), log: line => lines.push(line), ...options })
  return { ...world, lines }
}

export const loginFrame = (userName = 'tolve', serverId = 1, more: Partial<Infer<typeof AccountLoginRequest>> = {}) =>
  frameOf(AccountLoginRequest, {
    serverId,
    userName,
    time: 0,
    sign: '',
    agentId: 2,
    isImei: '',
    orderMD5Type: '',
    deviceId: '',
    empty: '',
    deviceType: '',
    inviteUser: 0,
    inviteServer: 0,
    ...more,
  })

/** A minimal client without game state: it sends requests and stores the answers. */
export class TestClient {
  readonly frames: Frame[] = []
  closed = false
  readonly link

  constructor(game: GameServer) {
    this.link = game.accept({
      send: data => this.frames.push(...cutFrames(data)!),
      close: () => {
        this.closed = true
      },
    })
  }

  logIn(...login: Parameters<typeof loginFrame>): this {
    this.link.receive(loginFrame(...login))
    return this
  }

  /** Sends a request. The messages received before are deleted. */
  ask<T>(message: Message<T>, value: T): this {
    this.frames.length = 0
    this.link.receive(frameOf(message, value))
    return this
  }

  heard<T>(message: Message<T>): T[] {
    return this.frames.filter(frame => frame.id === message.id).map(frame => message.read(new ByteBuffer(frame.payload)))
  }

  /** Ids of all received messages, in order. */
  get ids(): number[] {
    return this.frames.map(frame => frame.id)
  }
}

export interface Letter {
  title: string
  attachments: Amount[]
}

/** The mails with this title that a player has. */
export const letters = ({ parts }: Player, title: string): Letter[] =>
  ((parts.mail as { mails?: { letter: Letter }[] })?.mails ?? [])
    .map(({ letter }) => letter)
    .filter(letter => letter.title === title)

/** Has everything that is for sale, and has passed many gates. */
export function buyer(game: GameServer): Player {
  const player = game.role('buyer', 1)
  game.command(player, 'gate', { gate: 300 })
  const mostIndex = Math.max(...Object.values(ActivityTypeId))
  for (const product of configHub.rechargeTemplateList.getAll())
    for (let index = 0; index <= mostIndex; index++) for (const goods of game.forSale(player, product, index)) goods.give()
  return player
}

/** Time zones are those of the whole process. Each test file of the server has one of its own, so that others don't notice. */
export function moveTo(zone: string): void {
  process.env.TZ = zone
  if (new Intl.DateTimeFormat().resolvedOptions().timeZone !== zone) throw new Error(`this process can't move to ${zone}`)
}
