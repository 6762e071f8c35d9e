import { type ByteBuffer, MalformedError } from './byteBuffer'

/** How one value lies in bytes: read and written from the same declaration. */
export interface Codec<T> {
  /** `before` holds the fields of the same record that are read already; only `choose` looks at it. */
  read(from: ByteBuffer, before?: unknown): T
  write(to: ByteBuffer, value: T, before?: unknown): void
  /** The fewest bytes a value can take: a count that promises more than is there is refused before anything is built. */
  readonly min: number
}

export type Fields = Record<string, Codec<unknown>>
type Value<C> = C extends Codec<infer T> ? T : never
/** Fields that need not be there may be left out when writing. */
type Loose<F> = { [K in keyof F]: undefined extends Value<F[K]> ? K : never }[keyof F]
export type Values<F> = { -readonly [K in Exclude<keyof F, Loose<F>>]: Value<F[K]> } & {
  -readonly [K in Loose<F>]?: Value<F[K]>
}
/** The TypeScript type of a declared layout. */
export type Infer<C> = C extends Codec<infer T> ? T : never

// Loosely typed inside, since a table of codecs holds them all side by side; the declared types above stay exact.
// biome-ignore lint/suspicious/noExplicitAny: a codec of any value
type Any = any

const plain = <T>(min: number, read: (b: ByteBuffer) => T, write: (b: ByteBuffer, v: T) => void): Codec<T> => ({
  min,
  read,
  write,
})

export const int8 = plain(
  1,
  b => b.readByte(),
  (b, v: number) => b.writeByte(v),
)
export const uint8 = plain(
  1,
  b => b.readUint8(),
  (b, v: number) => b.writeUint8(v),
)
export const int16 = plain(
  2,
  b => b.readInt16(),
  (b, v: number) => b.writeInt16(v),
)
export const uint16 = plain(
  2,
  b => b.readUint16(),
  (b, v: number) => b.writeUint16(v),
)
export const int32 = plain(
  4,
  b => b.readInt32(),
  (b, v: number) => b.writeInt32(v),
)
export const uint32 = plain(
  4,
  b => b.readUint32(),
  (b, v: number) => b.writeUint32(v),
)
const FOR_EVER = 2 ** 32 - 1
/** A time in seconds since 1970, until 2106; -1 = for ever. */
export const moment = plain(
  4,
  b => {
    const seconds = b.readUint32()
    return seconds === FOR_EVER ? -1 : seconds
  },
  (b, v: number) => b.writeUint32(v === -1 ? FOR_EVER : v),
)
/** 64 bits as a plain number, exact up to 2^53. */
export const int64 = plain(
  8,
  b => b.readNumber(),
  (b, v: number) => b.writeNumber(v),
)
export const bool = plain(
  1,
  b => b.readBoolean(),
  (b, v: boolean) => b.writeBoolean(v),
)
/** UTF-8 behind a 16-bit byte count. */
export const string = plain(
  2,
  b => b.readString(),
  (b, v: string) => b.writeString(v),
)

/** A part that no combination below can express: two functions written by hand. */
export const custom = <T>(read: (from: ByteBuffer) => T, write: (to: ByteBuffer, value: T) => void, min = 0): Codec<T> => ({
  min,
  read,
  write,
})

const condition = Symbol('condition')

/** A field that is there only when the fields before it say so; otherwise it reads as undefined. */
export function when<T>(test: (before: Any) => boolean, codec: Codec<T>): Codec<T | undefined> {
  return { ...codec, min: 0, [condition]: test } as Codec<T | undefined>
}

/** A field whose own layout follows from the fields before it. */
export function choose<T>(by: (before: Any) => Codec<T>, min = 0): Codec<T> {
  return {
    min,
    read: (from, before?: unknown) => by(before).read(from),
    write: (to, value, before?: unknown) => by(before).write(to, value),
  }
}

/** Reads the most common kinds directly: a call of `codec.read`, which can be any function, takes longer than the reading. */
function readField(codec: Codec<unknown>, from: ByteBuffer, before: unknown): unknown {
  switch (codec) {
    case int32:
      return from.readInt32()
    case int8:
      return from.readByte()
    case int16:
      return from.readInt16()
    case int64:
      return from.readNumber()
    case bool:
      return from.readBoolean()
    default:
      return codec.read(from, before)
  }
}

/**
 * Adds the fields in a way that lets the engine use one compact layout for all objects of this kind. Otherwise an object with
 * more than a dozen fields becomes a hash table, several times as large and slow to read.
 */
export function shape(object: object, names: Iterable<string>): void {
  for (const name of names)
    Object.defineProperty(object, name, { value: undefined, writable: true, enumerable: true, configurable: true })
}

/** Named fields, one after the other. */
export function record<F extends Fields>(fields: F): Codec<Values<F>> {
  const names = Object.keys(fields)
  const codecs = names.map(name => fields[name])
  const tests = codecs.map(codec => (codec as Any)[condition] as ((before: Any) => boolean) | undefined)
  const min = codecs.reduce((sum, codec) => sum + codec.min, 0)
  // Makes plain objects, but each record has its own constructor: engines find the fields faster then.
  const Row = function Row() {} as unknown as new () => Any
  Row.prototype = Object.prototype
  let isShaped = false
  return {
    min,
    read(from) {
      const value = new Row()
      if (!isShaped) shape(value, names)
      isShaped = true
      for (let i = 0; i < names.length; i++) {
        const test = tests[i]
        value[names[i]] = test === undefined || test(value) ? readField(codecs[i], from, value) : undefined
      }
      return value
    },
    write(to, value: Any) {
      for (let i = 0; i < names.length; i++) {
        const test = tests[i]
        if (test === undefined || test(value)) codecs[i].write(to, value[names[i]], value)
      }
    },
  }
}

/** A count of the given width, then that many items. */
export function list<F extends Fields>(count: Codec<number>, item: F): Codec<Values<F>[]>
export function list<T>(count: Codec<number>, item: Codec<T>): Codec<T[]>
export function list(count: Codec<number>, item: Fields | Codec<unknown>): Codec<Any> {
  const codec = isCodec(item) ? item : record(item)
  const least = Math.max(codec.min, 1)
  return {
    min: count.min,
    read(from) {
      const size = count.read(from)
      if (size < 0 || size * least > from.bytesAvailable)
        throw new MalformedError(`a list of ${size} in ${from.bytesAvailable} bytes`)
      const items = new Array(size)
      for (let i = 0; i < size; i++) items[i] = codec.read(from)
      return items
    },
    write(to, items: unknown[]) {
      const most =
        count.min === 1 ? (count === int8 ? 127 : 255) : count.min === 2 ? (count === int16 ? 32767 : 65535) : 2147483647
      if (items.length > most) throw new RangeError(`${items.length} items do not fit a count of at most ${most}`)
      count.write(to, items.length)
      for (const value of items) codec.write(to, value)
    },
  }
}

/** A list of fixed size, without a count. */
export function times<T>(size: number, item: Codec<T>): Codec<T[]> {
  return {
    min: size * item.min,
    read: from => Array.from({ length: size }, () => item.read(from)),
    write(to, items) {
      if (items.length !== size) throw new RangeError(`${items.length} items where ${size} belong`)
      for (const value of items) item.write(to, value)
    },
  }
}

const isCodec = (value: Fields | Codec<unknown>): value is Codec<unknown> => typeof (value as Codec<unknown>).read === 'function'

/** The payload of one message id, in one direction. */
export interface Message<T> extends Codec<T> {
  readonly id: number
  /** The kind of a request. One without a kind changes something, at a known price. */
  readonly kind?: 'notice' | 'question' | 'purchase'
  /** The id of the answer to a request, if it is not that of the request. */
  readonly answer?: number
}

const message = (id: number, fields: Fields | Codec<unknown>): Message<Any> => ({
  ...(isCodec(fields) ? fields : record(fields)),
  id,
})

export function fromServer<F extends Fields>(id: number, fields: F): Message<Values<F>>
export function fromServer<T>(id: number, codec: Codec<T>): Message<T>
export function fromServer(id: number, fields: Fields | Codec<unknown>): Message<Any> {
  return message(id, fields)
}

export function toServer<F extends Fields>(id: number, fields: F): Message<Values<F>>
export function toServer<T>(id: number, codec: Codec<T>): Message<T>
export function toServer(id: number, fields: Fields | Codec<unknown>): Message<Any> {
  return message(id, fields)
}

/** Whether a request changes something that the player has. */
export const isDeed = ({ kind }: Pick<Message<unknown>, 'kind'>): boolean => kind !== 'notice' && kind !== 'question'

const requestOf =
  (kind: Message<Any>['kind']) =>
  <F extends Fields>(id: number, fields: F, answer?: number): Message<Values<F>> => ({ ...toServer(id, fields), kind, answer })

/** A request that may stay unanswered, such as a report that the game makes by itself, or the closing of a screen. */
export const notice = requestOf('notice')
/** Asks for what a screen shows, and changes nothing that the player has. The game may ask again at any time. */
export const question = requestOf('question')
/**
 * A fight, or a request whose price may have changed the next time, or whose result may replace one that nobody has seen yet.
 * None is sent before the last is answered. If the answer has another id than the request, name it.
 */
export const purchase = requestOf('purchase')
