/**
 * Loudness from which peaks are rounded off, which a single sound does not reach, and that which all sounds together never
 * exceed.
 */
const SOFT_FROM = 0.6
const CEILING = 0.84
/** The highest peak that is expected: five of the loudest sounds at once reach no more. */
const HIGHEST = 4
const STEPS = 1024

const CURVE = Float32Array.from({ length: 2 * STEPS + 1 }, (_, i) => {
  const sample = (i / STEPS - 1) * HIGHEST
  const room = CEILING - SOFT_FROM
  const over = Math.max(Math.abs(sample) - SOFT_FROM, 0)
  return Math.sign(sample) * (Math.min(Math.abs(sample), SOFT_FROM) + room * Math.tanh(over / room))
})

/** Connects all sounds, mixed, with the speakers. A volley would clip: its peaks are rounded off, without a delay. */
export function connectSpeakers(mixed: AudioNode): void {
  const { context } = mixed
  mixed.disconnect()
  mixed
    .connect(new GainNode(context, { gain: 1 / HIGHEST }))
    .connect(new WaveShaperNode(context, { curve: CURVE }))
    .connect(context.destination)
}
