import { type Brush, chance } from './brush'

/** What flies towards +x, without end; its tail follows. */

export function fireball(b: Brush, t: number, color: number): void {
  b.air('glow', 0, 0, 2.3, 2.3, 0, color, 0.6, 1)
  for (let i = 16; i >= 0; i--) {
    const back = i / 16
    const size = 0.7 * (1 - back * 0.78)
    const y = (chance(i, 3) - 0.5) * 0.34 * back + Math.sin(t * 22 - i * 0.9) * 0.05 * back
    const turn = Math.PI / 2 + (chance(i, 1) - 0.5) * 0.5
    const tint = [0xff3a1a, 0xff6a12, 0xff8a1a][i % 3]
    b.air('flame', -back * 1.7, y, size * 1.05, size * 1.45, turn, tint, 0.95 * (1 - back * 0.7), 0.12)
  }
  b.air('glow', 0, 0, 1, 1, 0, 0xffc030, 1, 0.3)
  b.air('glow', 0.06, 0, 0.58, 0.58, 0, 0xfff0a0, 1, 0.1)
  for (let i = 0; i < 10; i++) {
    const back = (chance(i, 8) + t * 1.7) % 1
    const size = 0.17 * (1 - back)
    b.air('glow', -0.2 - back * 2.1, (chance(i, 9) - 0.5) * 0.8 * back, size, size, 0, 0xffb040, 1 - back, 0.8)
  }
}

export function ice(b: Brush, t: number, color: number): void {
  b.air('glow', 0, 0, 2, 2, 0, color, 0.6, 1)
  for (let i = 0; i < 10; i++) {
    const back = (chance(i) + t * 2) % 1
    const size = 0.3 * (1 - back)
    b.air('sparkle', -0.3 - back * 1.6, (chance(i, 3) - 0.5) * 0.6, size, size, back * 3, 0x8fe0ff, 1 - back, 0.5)
  }
  b.air('streak', -0.75, 0, 1.7, 0.42, 0, 0x58c8ff, 0.8, 0.5)
  b.air('shard', -0.34, 0.24, 0.26, 0.6, -Math.PI / 2, 0x2f9af0, 1, 0)
  b.air('shard', -0.34, -0.24, 0.26, 0.6, -Math.PI / 2, 0x2f9af0, 1, 0)
  b.air('shard', 0, 0, 0.5, 1.15, -Math.PI / 2, 0x2f9af0, 1, 0)
}

export function arrow(b: Brush, _t: number, color: number): void {
  b.air('streak', -0.75, 0, 1.7, 0.24, 0, color, 0.75, 0.6)
  b.air('arrow', 0, 0, 0.95, 0.8, 0, 0xffffff, 1, 0)
}

export function star(b: Brush, t: number, color: number): void {
  b.air('glow', 0, 0, 1.8, 1.8, 0, color, 0.6, 1)
  for (let i = 0; i < 7; i++) {
    const back = i / 7
    const size = 0.34 * (1 - back) + 0.06
    const tint = [0xff8ad0, 0xffe060, 0x80e0ff][i % 3]
    const y = Math.sin(back * 7 + t * 9) * 0.13
    b.air(i % 2 ? 'sparkle' : 'star', -0.35 - back * 1.2, y, size, size, back * 5, tint, 1 - back, 0.4)
  }
  b.air('star', 0, 0, 0.72, 0.72, t * 9, color, 1, 0)
}
