import { bass, block, choir, drum, horn, lute, shaker, strings, tambourine } from '../instruments'
import type { Stereo } from '../mix'
import { chords, Song } from '../song'

const CALL = 'Dm C Bb C Dm F C C Dm C Bb C Gm A Dm Dm'
const ANSWER = 'Bb C Dm Dm Bb C F A'

const FIRST = `
  D5 A4:.5 D5:.5 F5 E5 | E5:.5 D5:.5 C5 G4:2 | D5 Bb4:.5 D5:.5 F5 G5 | E5:2 C5:1 -:1 |
  F5 D5:.5 F5:.5 A5 G5 | A5:1.5 G5:.5 F5:2 | G5 E5:.5 G5:.5 C5 E5 | G5:3 -:1 |
  D5 A4:.5 D5:.5 F5 E5 | E5:.5 D5:.5 C5 G4:2 | D5 F5:.5 G5:.5 Bb5 A5 | G5:2 E5:1 -:1 |
  Bb5 A5:.5 G5:.5 D5 G5 | A5 E5 C#5 E5 | D5:.5 E5:.5 F5 A5 F5 | D5:3 -:1 |`
const SECOND = `
  F5:2 D5 F5 | G5:2 E5 G5 | A5:1.5 G5:.5 F5 E5 | D5:2 A4:2 |
  F5:2 Bb5 A5 | G5:2 C6 Bb5 | A5 C6 A5 F5 | E5:2 A5:1 -:1 |`

/** Duels and bosses: brisk, with drums. */
export function contest(): Stereo {
  const song = new Song(126, 128)
  const all = chords(`${CALL} ${ANSWER} Dm C Bb C Gm A Dm Dm`)
  const lead = { play: horn, loud: 0.3, side: 0.1, room: 0.35 }
  song.melody(lead, FIRST)
  song.melody({ play: choir, loud: 0.3, side: -0.1, room: 0.5 }, SECOND, 64, -12)
  song.melody({ ...lead, loud: 0.24 }, SECOND, 64)
  song.melody(
    lead,
    'D5 A4:.5 D5:.5 F5 E5 | E5:.5 D5:.5 C5 G4:2 | D5 F5:.5 G5:.5 Bb5 A5 | G5:2 E5:1 -:1 | Bb5 A5:.5 G5:.5 D5 G5 | A5 E5 C#5 E5 | D5:.5 E5:.5 F5 A5 F5 | D5:3',
    96,
  )

  for (const { keys, low, at, beats } of all) {
    const [root, third, fifth] = keys
    for (const [i, tone] of [root, third + 12, fifth].entries())
      song.note({ play: strings, loud: 0.13, side: i * 0.5 - 0.5, room: 0.4 }, tone, at, beats - 0.1)
    const riff = [root, root, fifth, root, root + 12, root, fifth, third]
    for (let i = 0; i < beats * 2; i++)
      song.note({ play: lute, loud: 0.2, side: -0.35, room: 0.2 }, riff[i % 8] + 12, at + i / 2, 0.4, i % 2 ? 0.75 : 1)
    for (let i = 0; i < beats; i++) song.note({ play: bass, loud: 0.28, room: 0.06 }, low, at + i, 0.7, i % 2 ? 0.8 : 1)
  }
  for (let beat = 0; beat < 124; beat++) {
    if (beat % 4 === 0 || beat % 4 === 2.5) song.hit(drum(130, 50, 0.1), beat, 0.34, -0.1, 0.2)
    if (beat % 4 === 3) song.hit(drum(130, 50, 0.08), beat - 0.5, 0.22, -0.1, 0.2)
    if (beat % 2 === 1) song.hit(drum(220, 110, 0.05), beat, 0.32, 0.15, 0.2)
    song.hit(shaker(), beat, 0.08, 0.4)
    song.hit(shaker(), beat + 0.5, 0.11, 0.4)
    if (beat % 8 === 7) {
      song.hit(block(740), beat + 0.5, 0.2, -0.4)
      song.hit(block(990), beat + 0.75, 0.2, -0.4)
    }
    if (beat % 16 === 0) song.hit(tambourine(), beat, 0.2, 0.4, 0.3)
  }
  return song.mix.finish(0.78)
}
