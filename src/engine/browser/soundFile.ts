/** Kilobits a second by their number in the head of a frame (MPEG 1, layer 3), and samples a second. */
const BIT_RATES = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320]
const SAMPLE_RATES = [44100, 48000, 32000]
const SAMPLES = 1152
const MONO = 3
const HEADER = 64
/** "Info" marks a file of constant bit rate. */
const INFO = 0x496e666f
const HAS_COUNT = 1

/**
 * Returns the bytes that a whole file has at least, from the number of frames that a file of constant bit rate names. 0 if it
 * names none.
 */
function leastSize(header: DataView): number {
  if (header.byteLength < HEADER) return 0
  const sideBytes = header.getUint8(3) >> 6 === MONO ? 17 : 32
  const at = 4 + sideBytes
  if (header.getUint32(at) !== INFO || !(header.getUint32(at + 4) & HAS_COUNT)) return 0
  const rates = header.getUint8(2)
  const bytes = ((SAMPLES / 8) * 1000 * BIT_RATES[rates >> 4]) / SAMPLE_RATES[(rates >> 2) & 3]
  return header.getUint32(at + 8) * bytes
}

/** Fails for a file that was cut short: a browser would play what is there, and say nothing. */
export async function readSound(file: Response): Promise<Blob> {
  const sound = await file.blob()
  const header = new DataView(await sound.slice(0, HEADER).arrayBuffer())
  if (sound.size < leastSize(header)) throw new Error('cut short')
  return sound
}
