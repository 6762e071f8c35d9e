import { bass, celesta, clarinet, drum, flute, harp, pizzicato, shaker, strings, tambourine } from '../instruments'
import type { Stereo } from '../mix'
import { chords, Song } from '../song'

const A = 'G D/F# Em Bm C G/B Am D G D/F# Em Bm C D G G'
const B = 'C D Bm Em C D G D7'
const C = 'G D/F# Em Bm C D G:2 C:2 G'

const FIRST = `
  B4 D5 G5:1.5 F#5:.5 | F#5 E5:.5 D5:.5 A4 D5 | G5 B5 G5:.5 F#5:.5 E5 | F#5:1.5 E5:.5 D5:2 |
  E5 G5 C6:1.5 B5:.5 | B5 A5:.5 G5:.5 D5:2 | E5 A5 C6:.5 B5:.5 A5 | A5 F#5 D5:2 |`
const AGAIN = `
  B4 D5 G5:1.5 F#5:.5 | F#5 E5:.5 D5:.5 A5 F#5 | G5 B5 G5:.5 F#5:.5 E5 | F#5:1.5 A5:.5 B5:2 |
  C6 B5:.5 A5:.5 G5 E5 | F#5 A5 C6 A5 | B5 G5 D5 B4 | G5:3 -:1 |`
const MIDDLE = `
  E5:2 G5 E5 | F#5:2 A5 F#5 | D5:1.5 F#5:.5 B5:2 | G5 F#5 E5:2 |
  E5 F#5:.5 G5:.5 A5 C6 | B5:.5 A5:.5 F#5 D5 A5 | G5:1.5 A5:.5 B5 D6 | C6 A5 F#5:1 -:1 |`
const LAST = `
  B4 D5 G5:1.5 F#5:.5 | F#5 E5:.5 D5:.5 A5 F#5 | G5 B5 D6:.5 B5:.5 G5 | F#5:1.5 A5:.5 B5:2 |
  C6 B5:.5 A5:.5 G5 E5 | F#5 A5 D6 C6 | B5:2 C6 E6 | D6:.5 B5:.5 G5:3 |`

/** A sunny morning on the road: the main screen and the way through the stages. */
export function journey(): Stereo {
  const song = new Song(104, 128)
  const all = chords(`${A} ${B} ${C}`)
  const lead = { play: flute, loud: 0.31, side: 0.12, room: 0.4 }
  song.melody(lead, FIRST)
  song.melody(lead, AGAIN, 32)
  song.melody({ play: clarinet, loud: 0.3, side: -0.15, room: 0.4 }, MIDDLE, 64, -12)
  song.melody({ play: celesta, loud: 0.2, side: 0.35, room: 0.5 }, MIDDLE, 64)
  song.melody(lead, LAST, 96)
  song.melody({ play: celesta, loud: 0.13, side: 0.35, room: 0.5 }, LAST, 96)

  for (const { keys, low, at, beats } of all) {
    const quiet = at >= 64 && at < 96
    const [root, third, fifth] = keys
    for (const [i, tone] of [root, third + 12, fifth].entries())
      song.note({ play: strings, loud: quiet ? 0.17 : 0.14, side: i * 0.5 - 0.5, room: 0.45 }, tone, at, beats - 0.1)
    // Up and down the chord, two notes a beat.
    const steps = [root, fifth, root + 12, third + 12, fifth + 12, third + 12, root + 12, fifth]
    for (let i = 0; i < beats * 2; i++)
      song.note(
        { play: harp, loud: 0.21, side: -0.35, room: 0.35 },
        steps[i % 8] + (quiet ? 12 : 0),
        at + i / 2,
        0.5,
        i % 4 ? 0.8 : 1,
      )
    for (let i = 0; i < beats; i += 2) {
      song.note({ play: bass, loud: 0.26, room: 0.08 }, low, at + i, 1.6)
      if (!quiet) song.note({ play: pizzicato, loud: 0.26, side: 0.25, room: 0.25 }, fifth, at + i + 1, 0.5)
    }
  }
  for (let beat = 0; beat < 124; beat++) {
    if (beat < 8 || (beat >= 64 && beat < 80)) continue
    if (beat % 4 === 0) song.hit(drum(120, 52, 0.08), beat, 0.34)
    if (beat % 4 === 2) song.hit(drum(190, 96, 0.045), beat, 0.2, 0.2)
    song.hit(shaker(), beat + 0.5, 0.1, 0.4)
    if (beat % 2 === 1) song.hit(shaker(), beat, 0.07, 0.4)
    if (beat % 8 === 7) song.hit(tambourine(), beat, 0.13, -0.4)
  }
  return song.mix.finish(0.8)
}
