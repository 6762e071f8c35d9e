import { ByteBuffer } from '#core/binary/byteBuffer'

const fields = {
  writeByte: [-128, 127],
  writeUint8: [0, 255],
  writeInt16: [-32_768, 32_767],
  writeUint16: [0, 65_535],
  writeInt32: [-(2 ** 31), 2 ** 31 - 1],
  writeUint32: [0, 2 ** 32 - 1],
} as const

/** Numbers that were written to a field which is too small for them, and who wrote them. They arrive as other numbers. */
export const misfits: string[] = []

for (const name of Object.keys(fields) as (keyof typeof fields)[]) {
  const [least, most] = fields[name]
  const write = ByteBuffer.prototype[name]
  ByteBuffer.prototype[name] = function (value) {
    if (value < least || value > most) misfits.push(new Error(`${name}(${value})`).stack!)
    write.call(this, value)
  }
}
