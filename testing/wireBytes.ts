import { expect } from 'vitest'
import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Codec } from '#core/binary/layout'

/**
 * Holds a layout against bytes that were put together by hand, as hexadecimal digits with any spacing. Client and
 * server share each declaration, so they would agree on a wrong one.
 */
export function expectBytes<T>(layout: Codec<T>, value: T, digits: string): void {
  const hex = digits.replace(/\s/g, '')
  const written = new ByteBuffer()
  layout.write(written, value)
  expect(Buffer.from(written.toBytes()).toString('hex')).toBe(hex)
  expect(layout.read(new ByteBuffer(Uint8Array.from(Buffer.from(hex, 'hex'))))).toEqual(value)
}
