// Which letters the game's font holds.

/** All characters from one code to another. */
export const between = (from: number, to: number) =>
  String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i))
/** Latin letters, digits and signs. */
export const PLAIN = between(0x20, 0x7e)

/** The 3,755 common characters of Chinese, the signs that texts use, Latin and digits. */
export function commonCharacters(): string {
  const decoder = new TextDecoder('gbk')
  const rows = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, row) =>
      decoder.decode(Uint8Array.from({ length: 94 * 2 }, (_, i) => (i % 2 ? 0xa1 + (i >> 1) : from + row))),
    ).join('')
  return PLAIN + between(0xa0, 0x17f) + rows(0xa1, 0xa3) + rows(0xb0, 0xd7)
}
