import { SOUND_EFFECTS } from './effects'
import type { Stereo } from './mix'
import { contest } from './songs/contest'
import { depths } from './songs/depths'
import { journey } from './songs/journey'

/** Music goes round; it ends on a long chord, which hides the short silence that files have at their ends. */
export const MUSIC: Record<number, () => Stereo> = { 2001: journey, 2002: depths, 2003: contest }

/** Loudness in LUFS. Players hear effects over the music, and some of them every second. */
const MUSIC_LEVEL = -19
const EFFECT_LEVEL = -17
const QUIETER: Record<number, number> = { 1001: -22, 1011: -21, 3001: -22, 3002: -20, 3003: -20, 3005: -21 }

export interface Sound {
  make(): Stereo
  level: number
  channels: 1 | 2
  kilobits: number
}

export const SOUNDS: Record<number, Sound> = {
  ...Object.fromEntries(
    Object.entries(SOUND_EFFECTS).map(([id, effect]) => {
      return [id, { make: () => effect().finish(0.7), level: QUIETER[Number(id)] ?? EFFECT_LEVEL, channels: 1, kilobits: 64 }]
    }),
  ),
  ...Object.fromEntries(Object.entries(MUSIC).map(([id, make]) => [id, { make, level: MUSIC_LEVEL, channels: 2, kilobits: 96 }])),
}
