import { type Brush, chance, clamp, ROUND } from './brush'

/** Effects that fly towards +x, without end. Their tail follows. */

/** Seconds in which a tail grows to its length. It never reaches back behind the shooter. */
const GROWTH = 0.14
const grown = (t: number) => clamp(t / GROWTH)

const FLAMES = [0xff3a1a, 0xff6a12, 0xff8a1a]
const STARS = [0xff8ad0, 0xffe060, 0x80e0ff]

export function fireball(b: Brush, color: number): void {
  const t = b.seconds
  const long = grown(t)
  b.air('glow', 0, 0, 1.7, 1.7, 0, color, 0.5, 1)
  for (let i = 12; i >= 0; i--) {
    const back = i / 12
    const size = 0.62 * (1 - back * 0.8)
    const y = (chance(i, 3) - 0.5) * 0.26 * back + Math.sin(t * 22 - i * 0.9) * 0.05 * back
    const turn = Math.PI / 2 + (chance(i, 1) - 0.5) * 0.5
    b.air('flame', -back * 1.25 * long, y, size * 1.05, size * 1.4, turn, FLAMES[i % 3], 0.95 * (1 - back * 0.7), 0.12)
  }
  b.air('glow', 0, 0, 0.86, 0.86, 0, 0xffc030, 1, 0.3)
  b.air('glow', 0.05, 0, 0.5, 0.5, 0, 0xfff0a0, 1, 0.1)
  for (let i = 0; i < 8; i++) {
    const back = (chance(i, 8) + t * 1.7) % 1
    const size = 0.16 * (1 - back)
    b.air('glow', (-0.2 - back * 1.6) * long, (chance(i, 9) - 0.5) * 0.7 * back, size, size, 0, 0xffb040, 1 - back, 0.8)
  }
}

/** A ball of magic, circled by sparks; two strands of light wind about its path. */
export function orb(b: Brush, color: number): void {
  const t = b.seconds
  const long = grown(t)
  b.air('glow', 0, 0, 1.6, 1.6, 0, color, 0.5, 1)
  for (let i = 15; i > 0; i--) {
    const back = i / 16
    const size = 0.5 * (1 - back * 0.75)
    const y = Math.sin(back * 9 + t * 18 + (i % 2) * Math.PI) * 0.2
    b.air('glow', (-0.1 - back * 1.3) * long, y * long, size, size, 0, color, 1 - back, 0.1)
  }
  b.air('bubble', 0, 0, 0.6, 0.6, 0, color, 1, 0)
  b.air('glow', 0, 0, 0.8, 0.8, 0, color, 1, 0.1)
  b.air('glow', 0, 0, 0.34, 0.34, 0, 0xf4e0ff, 1, 0)
  for (let i = 0; i < 3; i++) {
    const angle = t * 15 + (i / 3) * ROUND
    b.air('sparkle', Math.cos(angle) * 0.42, Math.sin(angle) * 0.42, 0.36, 0.36, angle, color, 1, 0.2)
  }
}

export function ice(b: Brush, color: number): void {
  const t = b.seconds
  const long = grown(t)
  b.air('glow', 0, 0, 1.7, 1.7, 0, color, 0.5, 1)
  for (let i = 0; i < 10; i++) {
    const back = (chance(i) + t * 2) % 1
    const size = 0.3 * (1 - back)
    b.air('sparkle', (-0.3 - back * 1.6) * long, (chance(i, 3) - 0.5) * 0.6, size, size, back * 3, 0x8fe0ff, 1 - back, 0.5)
  }
  b.air('streak', -0.75 * long, 0, 1.7 * long, 0.42, 0, 0x58c8ff, 0.8, 0.5)
  b.air('shard', -0.34, 0.24, 0.26, 0.6, -Math.PI / 2, 0x2f9af0, 1, 0)
  b.air('shard', -0.34, -0.24, 0.26, 0.6, -Math.PI / 2, 0x2f9af0, 1, 0)
  b.air('shard', 0, 0, 0.5, 1.15, -Math.PI / 2, 0x2f9af0, 1, 0)
}

export function arrow(b: Brush, color: number): void {
  const long = grown(b.seconds)
  b.air('streak', -0.75 * long, 0, 1.7 * long, 0.24, 0, color, 0.75, 0.6)
  b.air('arrow', 0, 0, 0.95, 0.8, 0, 0xffffff, 1, 0)
}

export function star(b: Brush, color: number): void {
  const t = b.seconds
  const long = grown(t)
  b.air('glow', 0, 0, 1.5, 1.5, 0, color, 0.5, 1)
  for (let i = 0; i < 7; i++) {
    const back = i / 7
    const size = 0.34 * (1 - back) + 0.06
    const y = Math.sin(back * 7 + t * 9) * 0.13
    b.air(i % 2 ? 'sparkle' : 'star', (-0.35 - back * 1.2) * long, y, size, size, back * 5, STARS[i % 3], 1 - back, 0.4)
  }
  b.air('star', 0, 0, 0.72, 0.72, t * 9, color, 1, 0)
}
