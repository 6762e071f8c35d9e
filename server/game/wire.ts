import { ByteBuffer } from '#core/binary/byteBuffer'
import type { Message } from '#core/binary/layout'

/** Bytes of a frame's header: length and message id, two each. The length counts all bytes after itself. */
const HEAD = 4

export interface Frame {
  id: number
  payload: Uint8Array
}

/** Splits a socket message into its frames. Null if one is incomplete. */
export function cutFrames(data: Uint8Array): Frame[] | null {
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength)
  const frames: Frame[] = []
  for (let at = 0; at < data.length; ) {
    if (at + HEAD > data.length) return null
    const end = at + 2 + view.getUint16(at, true)
    if (end < at + HEAD || end > data.length) return null
    frames.push({ id: view.getUint16(at + 2, true), payload: data.subarray(at + HEAD, end) })
    at = end
  }
  return frames
}

/** Writes one frame at the end of the buffer. */
export function writeFrame<T>(to: ByteBuffer, message: Message<T>, value: T): void {
  const start = to.length
  to.pos = start
  let size: number
  try {
    to.writeUint16(0)
    to.writeUint16(message.id)
    message.write(to, value)
    size = to.length - start - 2
    if (size > 65535) throw new RangeError(`${size} bytes do not fit one frame: split the list`)
  } catch (error) {
    to.length = start
    throw new Error(`message ${message.id} can't be written`, { cause: error })
  }
  to.pos = start
  to.writeUint16(size)
  to.pos = to.length
}

/**
 * Splits a list over several messages whose entries the client adds to those that it has. Many messages count their entries in a
 * signed byte, and a frame holds 64 KB. An empty list gives one empty part, so that the client gets an answer.
 */
export function inParts<T>(entries: readonly T[], most = 100): T[][] {
  const parts = Math.max(Math.ceil(entries.length / most), 1)
  return Array.from({ length: parts }, (_, i) => entries.slice(i * most, (i + 1) * most))
}

export function frameOf<T>(message: Message<T>, value: T): Uint8Array {
  const buffer = new ByteBuffer()
  writeFrame(buffer, message, value)
  return buffer.toBytes()
}
