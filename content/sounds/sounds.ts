import { SOUND_EFFECTS } from './effects'
import type { Stereo } from './mix'
import { depths } from './songs/depths'
import { journey } from './songs/journey'

/** The pieces of music, which are played in a loop. */
export const MUSIC: Record<number, () => Stereo> = { 2001: journey, 2002: depths }

/** Loudness in LUFS. Players hear effects over the music, and some of them every second. */
const MUSIC_LEVEL = -19
const EFFECT_LEVEL = -17
/** Battles go on for hours, with several sounds a second: the music stays above them. */
const BATTLE_LEVEL = -24
const QUIETER: Record<number, number> = {
  1001: -22,
  1011: -21,
  3001: -28,
  3002: -27,
  3003: -27,
  3004: -26,
  3005: -28,
  3008: -29,
  3011: -30,
}

export interface Sound {
  make(): Stereo
  level: number
  channels: 1 | 2
  kilobits: number
}

const isOfBattle = (id: number) => id > 3000

export const SOUNDS: Record<number, Sound> = {}
for (const [key, effect] of Object.entries(SOUND_EFFECTS)) {
  const id = Number(key)
  const level = QUIETER[id] ?? (isOfBattle(id) ? BATTLE_LEVEL : EFFECT_LEVEL)
  SOUNDS[id] = { make: () => effect().finish(0.7), level, channels: 1, kilobits: 64 }
}
for (const [id, make] of Object.entries(MUSIC)) SOUNDS[Number(id)] = { make, level: MUSIC_LEVEL, channels: 2, kilobits: 80 }
