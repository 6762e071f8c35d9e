import type { PropertyItem } from '#config/properties/propertyItem'
import type { ByteBuffer } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'
import type { RechargeTemplateInfo } from '#features/shops/recharge/rechargeTemplateList'
import type { Player } from './player'

/**
 * The log-in burst, sent after every log-in in this order because later data leans on earlier: the clock before
 * everything timed, the bag before the heroes who wear its gems, the heroes before the line-up that marks them.
 * `gate` opens the game; offers that decide on arrival whether to greet the player come behind it.
 */
export const loginSteps = [
  'clock',
  'player',
  'bag',
  'heroes',
  'lineUp',
  'gear',
  'idle',
  'social',
  'modes',
  'shops',
  'activities',
  'gate',
  'offers',
  'end',
] as const

type LoginStep = (typeof loginSteps)[number]

export interface RequestHandler {
  id: number
  /** It may stay without an answer. */
  isNotice?: boolean
  handle(player: Player, payload: ByteBuffer): void
}

/** Something that a neighbour does to or near a player; nothing, when the player's state doesn't allow it. */
export type Act = (player: Player, random: () => number) => void

/**
 * What one feature answers. Requests are the server's whole input from outside: a handler checks every value before it
 * acts, and answers what the client can go on with or calls `refuse`. Where it says nothing, a general refusal floats.
 */
export interface Feature {
  login?: { [Step in LoginStep]?: (player: Player) => void }
  requests?: RequestHandler[]
  /** Once in the life of a role, before its first log-in's burst. */
  create?(player: Player): void
  /** Before any `newDay`, while the state is still that of `day`, the last one of the player. Rank awards are paid here. */
  endDay?(player: Player, day: number): void
  /** The first moment of a new day: at midnight for those who play, else before the next log-in's burst. */
  newDay?(player: Player): void
  /** What the feature adds to a hero; percentages count on what the hero has by itself. */
  heroPropertys?(player: Player, heroId: number): readonly PropertyItem[]
  /** What it adds to every hero. */
  teamPropertys?(player: Player): readonly PropertyItem[]
  /** What it adds to every hero through the leader, whose screens show the sum. */
  leaderPropertys?(player: Player): readonly PropertyItem[]
  /** What waits for the player and the client does not know by itself, as pairs of `RedDotPair`. Changes are sent. */
  redDots?(player: Player): readonly (readonly [type: number, value: number])[]
  /** What a payment brings, by the family of its product; see `completePayment`. */
  paid?: Record<number, (player: Player, product: RechargeTemplateInfo, giftIndex: number) => void>
  /** By panel id: sends what the log-in held back with `hasReached`, since it would light dots or icons of a locked system. */
  opens?: Record<number, (player: Player) => void>
  /** Once a second for everybody who plays. */
  tick?(player: Player): void
  /** What neighbours do now and then while the player is online, by name; see `neighbourActs`. */
  acts?: Record<string, Act>
  /** What developers can do with a player: `POST /dev/<name>?account=...` with the arguments as a JSON object. */
  commands?: Record<string, (player: Player, args: Record<string, unknown>) => unknown>
}

/** A request with its handler. The handler gets the parsed values; malformed ones never reach it. */
export const on = <T>(message: Message<T>, handle: (player: Player, request: T) => void): RequestHandler => ({
  id: message.id,
  handle: (player, payload) => handle(player, message.read(payload)),
})

/** For requests that need no answer, always or with some values: a screen was closed, a position is kept. */
export const onNotice = <T>(message: Message<T>, handle: (player: Player, request: T) => void = () => {}): RequestHandler => ({
  ...on(message, handle),
  isNotice: true,
})

/** The value of a red-dot pair: one bit for each, from the lowest. */
export const bits = (...flags: readonly boolean[]): number => flags.reduce((sum, flag, i) => sum + (flag ? 2 ** i : 0), 0)

/** For requests whose id alone says everything. */
export const onEmpty = (id: number, handle: (player: Player) => void): RequestHandler => ({ id, handle })

/**
 * A feature's part of a player, made when it is first asked for. It must survive JSON: plain objects and lists, no Map.
 *
 *     const mails = playerState('mail', () => ({ list: [] as Mail[] }))
 *     mails(player).list.push(...)
 */
export const playerState =
  <T extends object>(name: string, create: (player: Player) => T) =>
  (player: Player): T => {
    let part = player.parts[name] as T | undefined
    if (part === undefined) {
      part = create(player)
      player.parts[name] = part
    }
    return part
  }
