/** The input does not fit its layout. Code that reads bytes throws no other error. */
export class MalformedError extends Error {
  override name = 'MalformedError'
}

/** Puts replacement signs for bytes that are not UTF-8: names may be cut inside a character. */
const decoder = new TextDecoder('utf-8', { ignoreBOM: true })
const encoder = new TextEncoder()
const WORD = 4294967296

/** Growable bytes with one read and write position; little-endian throughout. */
export class ByteBuffer {
  private static readonly pool: ByteBuffer[] = []

  /** A cleared buffer for socket traffic; give it back with `destroy`. */
  static take(): ByteBuffer {
    return ByteBuffer.pool.pop() ?? new ByteBuffer()
  }

  pos = 0
  length = 0
  private bytes: Uint8Array
  private view: DataView

  constructor(data?: ArrayBuffer | Uint8Array) {
    this.bytes = data === undefined ? new Uint8Array(256) : data instanceof Uint8Array ? data : new Uint8Array(data)
    this.view = new DataView(this.bytes.buffer, this.bytes.byteOffset, this.bytes.byteLength)
    if (data) this.length = this.bytes.length
  }

  get bytesAvailable(): number {
    return this.length - this.pos
  }

  clear(): void {
    this.pos = 0
    this.length = 0
  }

  destroy(): void {
    this.clear()
    // A buffer that once carried a huge message must not hold that memory for good.
    if (this.bytes.length <= 65536 && ByteBuffer.pool.length < 64) ByteBuffer.pool.push(this)
  }

  /** The written bytes, not copied: valid until the next write or `destroy`. */
  toBytes(): Uint8Array {
    return this.bytes.subarray(0, this.length)
  }

  writeBytes(data: Uint8Array): void {
    const at = this.grow(data.length)
    this.bytes.set(data, at)
  }

  readBytes(count: number): Uint8Array {
    const at = this.step(count)
    return this.bytes.slice(at, at + count)
  }

  readByte(): number {
    return this.view.getInt8(this.step(1))
  }
  readUint8(): number {
    return this.view.getUint8(this.step(1))
  }
  readInt16(): number {
    return this.view.getInt16(this.step(2), true)
  }
  readUint16(): number {
    return this.view.getUint16(this.step(2), true)
  }
  readInt32(): number {
    return this.view.getInt32(this.step(4), true)
  }
  readUint32(): number {
    return this.view.getUint32(this.step(4), true)
  }
  /** 64 bits: low word unsigned, high word signed; exact up to 2^53. */
  readNumber(): number {
    const at = this.step(8)
    return this.view.getUint32(at, true) + this.view.getInt32(at + 4, true) * WORD
  }
  readBoolean(): boolean {
    return this.readUint8() === 1
  }
  readString(): string {
    return this.text(this.readInt16())
  }
  readIntString(): string {
    return this.text(this.readInt32())
  }

  writeByte(value: number): void {
    const at = this.grow(1)
    this.view.setInt8(at, value)
  }
  writeUint8(value: number): void {
    const at = this.grow(1)
    this.view.setUint8(at, value)
  }
  writeInt16(value: number): void {
    const at = this.grow(2)
    this.view.setInt16(at, value, true)
  }
  writeUint16(value: number): void {
    const at = this.grow(2)
    this.view.setUint16(at, value, true)
  }
  writeInt32(value: number): void {
    const at = this.grow(4)
    this.view.setInt32(at, value, true)
  }
  writeUint32(value: number): void {
    const at = this.grow(4)
    this.view.setUint32(at, value, true)
  }
  writeNumber(value: number): void {
    const at = this.grow(8)
    this.view.setUint32(at, value % WORD, true)
    this.view.setInt32(at + 4, Math.floor(value / WORD), true)
  }
  writeBoolean(value: boolean): void {
    this.writeUint8(value ? 1 : 0)
  }
  writeString(text: string): void {
    const bytes = encoder.encode(text)
    if (bytes.length > 32767) throw new RangeError(`text of ${bytes.length} bytes does not fit its 16-bit length`)
    this.writeUint16(bytes.length)
    this.writeBytes(bytes)
  }
  writeIntString(text: string): void {
    const bytes = encoder.encode(text)
    this.writeUint32(bytes.length)
    this.writeBytes(bytes)
  }

  private text(count: number): string {
    const start = this.step(count)
    const end = start + count
    if (count <= 24) {
      // Most texts are short and plain; this loop reads them faster than a call of the decoder.
      let text = ''
      let at = start
      for (; at < end && this.bytes[at] < 128; at++) text += String.fromCharCode(this.bytes[at])
      if (at === end) return text
    }
    return decoder.decode(this.bytes.subarray(start, end))
  }

  private step(count: number): number {
    const at = this.pos
    if (count < 0 || at + count > this.length) throw new MalformedError(`${count} bytes asked, ${this.length - at} left`)
    this.pos = at + count
    return at
  }

  /** Makes room first: it may replace `bytes` and `view`, so read those only afterwards. */
  private grow(count: number): number {
    const at = this.pos
    const end = at + count
    if (end > this.bytes.length) {
      const bytes = new Uint8Array(Math.max(end, this.bytes.length * 2))
      bytes.set(this.bytes.subarray(0, this.length))
      this.bytes = bytes
      this.view = new DataView(bytes.buffer)
    }
    this.pos = end
    if (end > this.length) this.length = end
    return at
  }
}
