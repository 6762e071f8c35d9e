import { pathToFileURL } from 'node:url'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { textPack } from '#core/text/textPack'
import type { Maker, Output } from '../pack/step'

/** Ids from this number on belong to skills. Their texts are in the second pack. */
const DESCRIPTIONS = 100_000_000

export default (async (files, out) => {
  const texts = new Map<number, string>()
  const origins = new Map<string, string>()
  for (const file of files) {
    const table: Record<number, string> = (await import(pathToFileURL(file).href)).default
    for (const [id, text] of Object.entries(table)) {
      if (origins.has(id)) out.warn(`text ${id} stands in ${origins.get(id)} and in ${file}`)
      origins.set(id, file)
      texts.set(Number(id), text)
    }
  }
  out.give('text', ...origins.keys())
  const sorted = [...texts].sort(([a], [b]) => a - b)
  write(
    out,
    'resources/languageC.txt',
    sorted.filter(([id]) => id < DESCRIPTIONS),
  )
  write(
    out,
    'resources/descriptC.txt',
    sorted.filter(([id]) => id >= DESCRIPTIONS),
  )
}) satisfies Maker<string[]>

function write(out: Output, address: string, texts: [number, string][]) {
  const file = new ByteBuffer()
  // A line break is stored as a backslash and an n.
  textPack.write(
    file,
    texts.map(([id, text]) => ({ id: String(id), text: text.replaceAll('\n', '\\n') })),
  )
  out.write(address, file.toBytes())
}
