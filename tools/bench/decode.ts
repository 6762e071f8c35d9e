import { ByteBuffer } from '#core/binary/byteBuffer'
import { bool, fromServer, int8, int16, int32, int64, list, string } from '#core/binary/layout'
import { reference } from './reference'
import { median, type Result } from './result'

const HEROES = 30
const ROUNDS = 21

const heroes = fromServer(1, {
  heroes: list(int8, {
    id: int32,
    skin: int32,
    star: int8,
    stage: int16,
    level: int16,
    fight: int64,
    linked: bool,
    artifact: int32,
    ring: int64,
  }),
})

/** Reads the same message with hand-written code without checks. */
function byHand(view: DataView) {
  let at = 0
  const byte = () => view.getInt8(at++)
  const short = () => {
    at += 2
    return view.getInt16(at - 2, true)
  }
  const int = () => {
    at += 4
    return view.getInt32(at - 4, true)
  }
  const long = () => {
    at += 8
    return view.getUint32(at - 8, true) + view.getInt32(at - 4, true) * 4294967296
  }
  const count = byte()
  const found = new Array(count)
  for (let i = 0; i < count; i++) {
    found[i] = {
      id: int(),
      skin: int(),
      star: byte(),
      stage: short(),
      level: short(),
      fight: long(),
      linked: byte() === 1,
      artifact: int(),
      ring: long(),
    }
  }
  return { heroes: found }
}

/** Messages with a list read per second, by declared layout and by hand. They alternate, so that other load affects both. */
export async function decodeSpeed(): Promise<Result[]> {
  const buffer = new ByteBuffer()
  heroes.write(buffer, {
    heroes: Array.from({ length: HEROES }, (_, i) => ({
      id: 1000 + i,
      skin: i * 7,
      star: i % 10,
      stage: i,
      level: 100 + i,
      fight: 5_000_000_000 + i,
      linked: i % 2 === 0,
      artifact: i * 11,
      ring: 9_000_000_000 + i,
    })),
  })
  // Reads other layouts first, as the client also uses many of them.
  warmUp()
  const bytes = buffer.toBytes()
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const declared: number[] = []
  const written: number[] = []
  for (let i = 0; i < ROUNDS; i++) {
    declared.push(
      time(() => {
        buffer.pos = 0
        return heroes.read(buffer)
      }),
    )
    written.push(time(() => byHand(view)))
  }
  const unit = await reference()
  const share = median(written) / median(declared)
  return [
    { name: 'list message of 30 heroes, declared', value: (median(declared) / unit) * 1000, unit: 'ref/k' },
    { name: 'the same, read by hand', value: (median(written) / unit) * 1000, unit: 'ref/k' },
    { name: 'speed of the declared one', value: share * 100, unit: '%', least: 33 },
  ]
}

function time(read: () => unknown): number {
  const start = performance.now()
  for (let i = 0; i < 2000; i++) read()
  return (performance.now() - start) / 2000
}

function warmUp(): void {
  const buffer = new ByteBuffer()
  const others = [
    fromServer(2, { name: string, count: int32 }),
    fromServer(3, { items: list(int16, { id: int64, name: string, place: int8 }) }),
    fromServer(4, { state: int8, times: list(int8, int32) }),
    fromServer(5, { open: bool, left: int32, right: int32, level: int16 }),
    fromServer(6, { id: int32, heads: list(int8, { head: int32, until: int64, fresh: bool }) }),
  ] as const
  const values = [
    { name: 'a', count: 1 },
    { items: [{ id: 1, name: 'b', place: 2 }] },
    { state: 1, times: [1, 2] },
    { open: true, left: 1, right: 2, level: 3 },
    { id: 1, heads: [{ head: 1, until: 2, fresh: false }] },
  ]
  for (let round = 0; round < 3000; round++) {
    others.forEach((other, i) => {
      buffer.clear()
      other.write(buffer, values[i] as never)
      buffer.pos = 0
      other.read(buffer)
    })
  }
}
