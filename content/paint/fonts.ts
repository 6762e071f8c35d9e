import { existsSync, mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import subsetFont from 'subset-font'

const FILES = 'node_modules/@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-'
const CACHE = '.cache/fonts'

/** The 3,755 common characters of Chinese, the signs that texts use, Latin and digits. */
export function commonCharacters(): string {
  const decoder = new TextDecoder('gbk')
  const rows = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, row) =>
      decoder.decode(Uint8Array.from({ length: 94 * 2 }, (_, i) => (i % 2 ? 0xa1 + (i >> 1) : from + row))),
    ).join('')
  const latin = Array.from({ length: 0x17f - 0x20 }, (_, i) => String.fromCharCode(0x20 + i)).join('')
  return latin + rows(0xa1, 0xa3) + rows(0xb0, 0xd7)
}

export const chineseFont = (weight: 700 | 900) => readFileSync(`${FILES}${weight}-normal.woff2`)

/** The heavy font as a file that the rasteriser can read. */
export async function paintingFont(): Promise<string> {
  const file = `${CACHE}/painting.ttf`
  if (!existsSync(file)) {
    mkdirSync(CACHE, { recursive: true })
    const font = await subsetFont(chineseFont(900), commonCharacters(), { targetFormat: 'truetype' })
    // Several processes may get here at once: each writes its own file, and the last one stays.
    writeFileSync(`${file}.${process.pid}`, font)
    renameSync(`${file}.${process.pid}`, file)
  }
  return file
}
