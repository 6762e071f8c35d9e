import { describe, expect, test } from 'vitest'
import { seeded } from '../math/random'
import { ByteBuffer, MalformedError } from './byteBuffer'
import {
  bool,
  type Codec,
  choose,
  custom,
  fromServer,
  int8,
  int16,
  int32,
  int64,
  list,
  moment,
  record,
  string,
  times,
  uint8,
  when,
} from './layout'

const sample = fromServer(7, {
  id: int64,
  name: string,
  kind: int8,
  extra: when((v: { kind: number }) => v.kind === 1, int32),
  goods: list(uint8, { item: int32, bound: bool }),
  tags: list(int16, string),
})

const bytesOf = <T>(codec: Codec<T>, value: T) => {
  const buffer = new ByteBuffer()
  codec.write(buffer, value)
  return buffer.toBytes()
}

describe('layouts', () => {
  test('lie in the bytes as declared', () => {
    const bytes = bytesOf(sample, {
      id: 4294967297,
      name: '英',
      kind: 1,
      extra: -2,
      goods: [{ item: 3, bound: true }],
      tags: ['a'],
    })
    expect([...bytes]).toEqual([
      ...[1, 0, 0, 0, 1, 0, 0, 0],
      ...[3, 0, 0xe8, 0x8b, 0xb1],
      ...[1, 0xfe, 0xff, 0xff, 0xff],
      ...[1, 3, 0, 0, 0, 1],
      ...[1, 0, 1, 0, 97],
    ])
    expect(sample.read(new ByteBuffer(bytes))).toEqual({
      id: 4294967297,
      name: '英',
      kind: 1,
      extra: -2,
      goods: [{ item: 3, bound: true }],
      tags: ['a'],
    })
  })

  test.each([
    [2_147_483_648, [0, 0, 0, 0x80]],
    [-1, [0xff, 0xff, 0xff, 0xff]],
  ])('the time %d lies in four bytes', (time, bytes) => {
    expect([...bytesOf(moment, time)]).toEqual(bytes)
    expect(moment.read(new ByteBuffer(new Uint8Array(bytes)))).toBe(time)
  })

  test('a field whose condition fails takes no bytes', () => {
    const bytes = bytesOf(sample, { id: 1, name: '', kind: 0, extra: 5, goods: [], tags: [] })
    expect(bytes).toHaveLength(8 + 2 + 1 + 1 + 2)
    expect(sample.read(new ByteBuffer(bytes)).extra).toBeUndefined()
  })

  test('whatever the bytes, reading ends in a value or in the one declared error, and quickly', () => {
    const good = bytesOf(sample, {
      id: 9,
      name: '勇者',
      kind: 1,
      extra: 1,
      goods: Array(9).fill({ item: 1, bound: false }),
      tags: ['x', 'y'],
    })
    const next = seeded(1)
    const random = (n: number) => Math.floor(next() * n)
    const started = performance.now()
    for (let i = 0; i < 5000; i++) {
      const bytes = good.slice(0, random(3) ? good.length : random(good.length))
      for (let k = random(4); k >= 0 && bytes.length; k--) bytes[random(bytes.length)] ^= 1 << random(8)
      try {
        sample.read(new ByteBuffer(bytes))
      } catch (error) {
        expect(error).toBeInstanceOf(MalformedError)
      }
    }
    expect(performance.now() - started).toBeLessThan(5000)
  })

  test('a false count is refused before anything is built', () => {
    const huge = list(int32, { a: int32 })
    expect(() => huge.read(new ByteBuffer(new Uint8Array([255, 255, 255, 127, 0, 0])))).toThrow(MalformedError)
    expect(() => huge.read(new ByteBuffer(new Uint8Array([255, 255, 255, 255, 0, 0, 0, 0])))).toThrow(MalformedError)
  })

  test('writing refuses what the reader could not read back', () => {
    expect(() => bytesOf(list(int8, int8), Array(128).fill(0))).toThrow(RangeError)
    expect(() => bytesOf(string, 'x'.repeat(40000))).toThrow(RangeError)
  })

  test('a field can choose its layout by those before it, and a fixed number needs no count', () => {
    const codec = record({ id: int8, value: choose<number>(v => (v.id === 2 ? int32 : int8)), places: times(2, int8) })
    for (const [value, bytes] of [
      [{ id: 2, value: 3, places: [4, 5] }, [2, 3, 0, 0, 0, 4, 5]],
      [{ id: 1, value: 3, places: [4, 5] }, [1, 3, 4, 5]],
    ] as const) {
      expect([...bytesOf(codec, { ...value, places: [...value.places] })]).toEqual(bytes)
      expect(codec.read(new ByteBuffer(new Uint8Array(bytes)))).toEqual(value)
    }
    expect(() => bytesOf(times(2, int8), [1])).toThrow(RangeError)
  })

  test('a hand-written part stands among declared ones', () => {
    const pair = custom(
      b => [b.readByte(), b.readByte()] as [number, number],
      (b, [x, y]) => {
        b.writeByte(x)
        b.writeByte(y)
      },
      2,
    )
    expect(record({ pair, end: uint8 }).read(new ByteBuffer(new Uint8Array([255, 1, 255])))).toEqual({ pair: [-1, 1], end: 255 })
  })
})

describe('byte buffer', () => {
  test('64-bit numbers, signs and booleans', () => {
    const read = (...bytes: number[]) => new ByteBuffer(new Uint8Array(bytes))
    expect(read(255, 255, 255, 255, 255, 255, 255, 255).readNumber()).toBe(-1)
    expect(read(1, 0, 0, 0, 1, 0, 0, 0).readNumber()).toBe(4294967297)
    expect(read(200).readByte()).toBe(-56)
    expect(read(200).readUint8()).toBe(200)
    expect(read(2).readBoolean()).toBe(false)
  })

  test('a text that is no clean UTF-8 shows replacement signs, and spoils nothing behind it', () => {
    const cutInsideCharacter = [4, 0, 0xe8, 0x8b, 0xb1, 0xe9]
    const emojiInHalves = [7, 0, 0x61, 0xed, 0xa0, 0xbd, 0xed, 0xb8, 0x80]
    const names = list(uint8, { name: string, level: int8 })
    const bytes = [3, ...cutInsideCharacter, 1, ...emojiInHalves, 2, 1, 0, 0x62, 3]
    expect(names.read(new ByteBuffer(new Uint8Array(bytes)))).toEqual([
      { name: '英\ufffd', level: 1 },
      { name: expect.stringMatching(/^a\ufffd+$/), level: 2 },
      { name: 'b', level: 3 },
    ])
  })

  test('writing at an earlier place overwrites without shortening', () => {
    const buffer = new ByteBuffer()
    buffer.writeUint16(0)
    buffer.writeIntString('长'.repeat(200))
    const total = buffer.length
    buffer.pos = 0
    buffer.writeUint16(total - 2)
    expect(buffer.length).toBe(total)
    buffer.pos = 0
    expect(buffer.readUint16()).toBe(604)
    expect(buffer.readIntString()).toBe('长'.repeat(200))
  })
})
