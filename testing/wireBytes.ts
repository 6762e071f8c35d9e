import { expect } from 'vitest'
import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Codec } from '#core/binary/layout'

/**
 * Compares a layout with bytes written by hand, as hexadecimal digits with any spacing. Client and server share each
 * declaration, so a test between them would not notice a mistake in it.
 */
export function expectBytes<T>(layout: Codec<T>, value: T, digits: string): void {
  const hex = digits.replace(/\s/g, '')
  const written = new ByteBuffer()
  layout.write(written, value)
  expect(Buffer.from(written.toBytes()).toString('hex')).toBe(hex)
  expect(layout.read(new ByteBuffer(Uint8Array.from(Buffer.from(hex, 'hex'))))).toEqual(value)
}
