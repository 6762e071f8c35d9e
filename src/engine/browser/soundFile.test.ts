import { expect, test } from 'vitest'
import { readSound } from './soundFile'

/** 64 kbit/s at 44,100 Hz are 209 bytes a frame, and one more frame says how many there are. */
const MONO = [0xff, 0xfb, 0x50, 0xc4]
/** 360 bytes a frame. */
const STEREO = [0xff, 0xfb, 0x68, 0x04]

const told = (head: number[], sideBytes: number, frames: number, tag = 'Info') => [
  ...head,
  ...Array(sideBytes).fill(0),
  ...new TextEncoder().encode(tag),
  ...[0, 0, 0, 1, 0, 0, frames >> 8, frames & 255],
]

test.each([
  ['a whole sound', told(MONO, 17, 11), 2506, true],
  ['a sound without its end', told(MONO, 17, 11), 2000, false],
  ['whole music', told(STEREO, 32, 5001), 1_800_720, true],
  ['half of the music', told(STEREO, 32, 5001), 900_360, false],
  ['a file that tells nothing', MONO, 1000, true],
  ['one of a variable bit rate', told(MONO, 17, 11, 'Xing'), 1000, true],
  ['nearly nothing', [], 3, true],
])('%s', async (_, start, size, isWhole) => {
  const bytes = new Uint8Array(size)
  bytes.set(start)
  const read = readSound(new Response(bytes))
  if (isWhole) expect((await read).size).toBe(size)
  else await expect(read).rejects.toThrow('cut short')
})
