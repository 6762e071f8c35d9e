import { describe, expect, it } from 'vitest'
import { SOUND_EFFECTS } from './effects'
import { CEILING, leveled, loudness } from './level'
import { mp3 } from './mp3'
import { chords, notes } from './song'
import { SOUNDS } from './sounds'
import { key, pitchOf, wave } from './wave'

describe('sounds', () => {
  it('are as loud as told, without clipping, clicks at their ends or silence', () => {
    for (const id of Object.keys(SOUND_EFFECTS).map(Number)) {
      const { make, level } = SOUNDS[id]
      const { left, right } = leveled(make(), level)
      const samples = [...left, ...right]
      expect(
        samples.every(v => Math.abs(v) <= CEILING),
        `peak of ${id}`,
      ).toBe(true)
      expect(Math.abs(left[left.length - 1]), `end of ${id}`).toBeLessThan(0.001)
      // Where peaks were rounded off, a little is missing.
      expect(Math.abs(loudness({ left, right }) - level), `loudness of ${id}`).toBeLessThan(1.5)
    }
  })

  it('measure a plain tone as the standard does', () => {
    const tone = wave(2, t => Math.sin(t * 997 * Math.PI * 2))
    expect(loudness({ left: tone, right: new Float32Array(tone.length) })).toBeCloseTo(-3.01, 1)
  })

  it.each([
    [1001, 88_200],
    [2001, 64_000],
  ])('become files that tell players how long they are, as %i', (id, samples) => {
    const { channels, kilobits } = SOUNDS[id]
    const silence = new Float32Array(88_200)
    const file = Buffer.from(mp3({ left: silence, right: silence }, channels, kilobits))
    expect([file[0], file[1] & 0xe0]).toEqual([0xff, 0xe0])
    const info = file.indexOf('Info')
    const frames = file.readUInt32BE(info + 8)
    const added = file.readUIntBE(info + 33, 3)
    const [before, behind] = [added >> 12, added & 0xfff]
    expect(frames * 1152 - before - behind).toBe(samples)
    // Decoders themselves are late by 529 samples, and leave out no more than a frame.
    expect(behind).toBeGreaterThanOrEqual(529)
    expect(behind).toBeLessThan(529 + 1152)
  })
})

describe('written music', () => {
  it('reads notes, rests and chords', () => {
    expect(notes('G5 | -:2 A#4:.5')).toEqual([
      { name: 'G5', at: 0, beats: 1 },
      { name: null, at: 1, beats: 2 },
      { name: 'A#4', at: 3, beats: 0.5 },
    ])
    expect(chords('D/F# Am:2')).toEqual([
      { keys: [50, 54, 57], low: key('F#2'), at: 0, beats: 4 },
      { keys: [57, 60, 64], low: key('A2'), at: 4, beats: 2 },
    ])
    expect(pitchOf('A4')).toBe(440)
  })
})
