const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 4294967296))

/** RFC 1321 over the low 8 bits of each character. */
export class MD5 {
  hash(text: string): string {
    const words = padded(text)
    const state = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476)
    for (let block = 0; block < words.length; block += 16) {
      let [a, b, c, d] = state
      for (let i = 0; i < 64; i++) {
        const round = i >> 4
        const mix = round === 0 ? (b & c) | (~b & d) : round === 1 ? (d & b) | (~d & c) : round === 2 ? b ^ c ^ d : c ^ (b | ~d)
        const word = round === 0 ? i : round === 1 ? (5 * i + 1) & 15 : round === 2 ? (3 * i + 5) & 15 : (7 * i) & 15
        const sum = (a + mix + SINES[i] + words[block + word]) | 0
        const shift = SHIFTS[round * 4 + (i & 3)]
        a = d
        d = c
        c = b
        b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0
      }
      state[0] += a
      state[1] += b
      state[2] += c
      state[3] += d
    }
    return Array.from(new Uint8Array(state.buffer), byte => byte.toString(16).padStart(2, '0')).join('')
  }
}

/** The bytes as 32-bit words, a closing 1 bit, zeros, and the length in bits. */
function padded(text: string): Int32Array {
  const words = new Int32Array((((text.length + 8) >> 6) + 1) * 16)
  for (let i = 0; i < text.length; i++) words[i >> 2] |= (text.charCodeAt(i) & 255) << ((i & 3) * 8)
  words[text.length >> 2] |= 128 << ((text.length & 3) * 8)
  words[words.length - 2] = text.length * 8
  words[words.length - 1] = Math.floor(text.length / 536870912)
  return words
}
